/// <summary>Shows a general or a troop that is offered as a reward: as it joins, and what becomes of it.</summary>
public sealed class ui_troopgeneralDetail : BaseUI
{
    [Control("Canvas/Panel/Box/title/Text")] CustomText title = null!;
    [Control("Canvas/Panel/Box/General")] GeneralSheet generalSheet = null!;
    [Control("Canvas/Panel/Box/Troop")] TroopSheet troopSheet = null!;
    [Control("Canvas/Panel/Box/Maxtip")] Text tip = null!;

    public static BaseUI? showDialog(uiParam param, View_Id id = View_Id.ui_troopgeneralDetail) => UIManager.LoadDialg(id, param);

    public static BaseUI? showDialog(Somebody shown) => showDialog(uiParam.Of(shown));

    /// <summary>Called when the player clicks a general or a troop that is offered.</summary>
    /// <param name="id">The number of the general or troop, as the tables write it.</param>
    public static void TellOf(RewardType type, string id)
    {
        AudioManager.playAudio("click_button");
        showDialog(Somebody.Of(type, id));
    }

    protected override void StartStep()
    {
        base.StartStep();
        var (type, id, _) = uiParam.Read(ParamSession, static words => Somebody.Of(words.getValue("rewardType", RewardType.TYPE_NONE), words.getValue("rewardId", "-1")));
        generalSheet.Object.Active = type == RewardType.TYPE_GENERAL && GameConfigData.mGeneralDatas.ContainsKey(id);
        troopSheet.Object.Active = type == RewardType.TYPE_TROOP && GameConfigData.mPiecesConfig.ContainsKey(id);
        if (generalSheet.Object.Active) generalSheet.Show(id, withProspect: true);
        else if (troopSheet.Object.Active)
        {
            title.flushTextKey("key_title_troop");
            troopSheet.Show(GameConfigData.mPiecesConfig[id], Prospect.Level - 1);
            tip.Content = Prospect.WordsFor(Prospect.LevelOfTroops);
        }
        // There is no such general or troop, so the page closes.
        else UIManager.DestoryView(this);
    }
}
