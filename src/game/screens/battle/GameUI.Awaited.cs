using static vorn.Common.pieces_state;

/// <summary>The bar that says for which tile a skill or a command is waiting, and how to cancel it. Meanwhile it replaces the commands of the chosen unit.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/Panel/awaited")] SceneObject awaited = null!;

    /// <summary>The skill that the player used last. It may still need a tile as its target.</summary>
    SkillConfig? usedSkill;

    void TellWhatIsAwaited()
    {
        var (name, words) = IsPlayersTurn && mBoardLogic.CurSelectedTile?.Chosen is { } unit && !unit.IsAi() ? AwaitedBy(unit) : default;
        if (words == null && !awaited.Active) return;
        awaited.Active = words != null;
        mBottom.Active = words == null && mBottom.Children.Count > 0;
        if (words == null) return;
        awaited.Get<Text>("name").Content = name ?? "";
        awaited.Get<Text>("words").Content = Msg.getMsgByKey(words);
    }

    (string? Name, string? Words) AwaitedBy(PiecesLogic unit) => unit.State switch
    {
        readyBuild => (GameConfigData.mPiecesConfig[unit.mReadyBuildPiecesId].mName, "key_awaitPlace"),
        help_build => (Msg.getMsgByKey("key_help_build"), "key_awaitSite"),
        flag_choose => (usedSkill?.m_name, usedSkill?.mActionType == (int)MainSkillActionType.MainSkillActionType_attack ? "key_awaitTarget" : "key_awaitPlace"),
        selected or decisionMove when unit.IsOnForcedMarch => (usedSkill?.m_name, "key_awaitWay"),
        _ => default,
    };
}
