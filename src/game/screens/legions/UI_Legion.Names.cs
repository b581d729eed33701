/// <summary>Changing the names and badges of legions, and switching between line-ups.</summary>
public sealed partial class UI_Legion
{
    [Control("Canvas/Panel/legions/tools/scheme")] ChoiceButton scheme = null!;
    [Control("Canvas/Panel/legions/tools/btn_renameScheme")] Button renameLineUp = null!;

    void InitScheme()
    {
        scheme.MayOpen = () => !RefuseLineUp(asks: true);
        renameLineUp.Click.Add(ChangeSchemeName);
        InitSelectSchemeUI();
    }

    void InitSelectSchemeUI() => scheme.Offer([.. Legions.GetAllLegionSchemeData().Values.Select(static scheme => scheme.schemeName)], Legions.GetCurUseSchemeId(), ChangeScheme);

    void ChangeScheme(int id)
    {
        Legions.ChangeCurUseSchemeId(id);
        RefreshLeftContent();
        PlayerData.saveToFile();
    }

    /// <summary>A line-up cannot be changed while one of its legions is in a saved battle. The player is told so. True when it is refused.</summary>
    bool RefuseLineUp(bool asks)
    {
        if (Legions.GetLegions().FirstOrDefault(static legion => Legions.JudgeLegionIsUsed(legion.mId)) is not { } away) return false;
        Toast(Msg.getMsgByKey("key_TroopInService"));
        if (asks) LevelTrace.AskForLegion(this, away.mId, View_Id.UI_Legion);
        return true;
    }

    void ChangeSchemeName()
    {
        AudioManager.playAudio("click_button");
        if (RefuseLineUp(asks: false)) return;
        NamingDialog.showDialog(Legions.GetCurUseSchemeData().schemeName, -1, (name, _) =>
        {
            Legions.ChangeSchemeName(name);
            InitSelectSchemeUI();
            PlayerData.saveToFile();
        });
    }

    /// <summary>Changes the name and badge of a legion. If another legion has this badge, the two exchange theirs.</summary>
    void ChangeName()
    {
        AudioManager.playAudio("click_button");
        var legion = Legion;
        if (RefuseWhileAway(legion.mId)) return;
        NamingDialog.showDialog(legion.mName, legion.mFlag, (name, flag) =>
        {
            legion.mName = name;
            if (Legions.ChangeFalgInfo(flag) is { LegionId: >= 0 } other) Legions.GetLegionByIdx(other.LegionId).mFlag = legion.mFlag;
            legion.mFlag = flag;
            Changed();
        });
    }
}
