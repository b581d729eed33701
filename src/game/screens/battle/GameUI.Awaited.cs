using static vorn.Common.pieces_state;

/// <summary>The bar that says for which tile a skill or a command is waiting, and how to cancel it. Meanwhile it replaces the commands of the chosen unit.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/Panel/awaited")] SceneObject awaited = null!;

    /// <summary>The skill that the player used last. It may still need a tile as its target.</summary>
    SkillConfig? usedSkill;

    /// <summary>The unit whose tile is awaited, and for what.</summary>
    (PiecesLogic? Unit, string? Name) waiting;

    /// <summary>Brings back the picture in which the player was before the map showed him one of the marked tiles; null if it did not have to move.</summary>
    Action? leaveMarkedTiles;

    void TellWhatIsAwaited()
    {
        var unit = IsPlayersTurn && mBoardLogic.CurSelectedTile?.Chosen is { } chosen && !chosen.IsAi() ? chosen : null;
        var (name, words) = unit == null ? default : AwaitedBy(unit);
        if (words == null && !awaited.Active) return;
        awaited.Active = words != null;
        mBottom.Active = words == null && mBottom.Children.Count > 0;
        if (words == null)
        {
            (waiting, leaveMarkedTiles) = (default, null);
            return;
        }
        awaited.Get<Text>("name").Content = name ?? "";
        awaited.Get<Text>("words").Content = Msg.getMsgByKey(words);
        if (waiting == (unit, name)) return;
        waiting = (unit, name);
        leaveMarkedTiles = mBoardLogic.View.LeadTo(unit!.AwaitedTiles);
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
