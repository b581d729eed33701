/// <summary>The page about the player: his level, what he has achieved, and his portrait.</summary>
public sealed partial class UI_PlayerInfoPanel : BaseUI
{
    [Control("Canvas/Panel/bg/leftPanel/window/playerIcon")] Image mPlayerIcon = null!;
    [Control("Canvas/Panel/bg/leftPanel/playerLevelDes/level")] Text mLevel = null!;
    [Control("Canvas/Panel/bg/leftPanel/starContainer")] SceneObject mStars = null!;
    [Control("Canvas/Panel/bg/leftPanel/nextLevelDes")] Text mNextLevel = null!;
    [Control("Canvas/Panel/bg/rightPanel/record")] SceneObject mRecord = null!;

    /// <summary>Opens the page above the screens that are open.</summary>
    [Outside] public static UI_PlayerInfoPanel? showDialog(View_Id id = View_Id.UI_PlayerInfoPanel) => UIManager.LoadDialg(id) as UI_PlayerInfoPanel;

    protected override void initView(uiParam? param)
    {
        initPanel();
        InitPortraits();
        // DestroyStep must remove this listener, or the event would still reach a page that is
        // gone.
        BroadcastCenter.addListener(ConstantData.CHANGE_PLAYERHEADICON, ShowPortrait);
    }

    /// <summary>The map also shows the portrait, so it is told of the change.</summary>
    protected override void DestroyStep()
    {
        // The listener goes before the broadcast, so that this page does not answer its own
        // message while it is being destroyed. The message is sent at each closing, even if the
        // portrait is the same, because Wear does not send it.
        BroadcastCenter.removeAllListenersByActions(ShowPortrait);
        BroadcastCenter.BoradCast(ConstantData.CHANGE_PLAYERHEADICON);
        base.DestroyStep();
    }

    void initPanel()
    {
        ShowPortrait();
        mLevel.Content = Msg.getMsgByKey("key_playerLevel", PlayerData.getPlayerLevel());
        // What is won in this level and what is still missing add up to the length of the row.
        // With 3 won and 2 missing, places 0 to 4 are shown, and places 0 to 2 get the "menu/star"
        // picture. The others keep the picture they have.
        var (won, needed) = (PlayerData.getPlayCurExp(), PlayerData.getPlayCurExp() + PlayerData.getStarsToNextLevel());
        foreach (var (place, star) in mStars.Children.Index())
        {
            star.Active = place < needed;
            if (place < won) star.Get<Image>()!.Sprite = "menu/star";
        }
        mNextLevel.Content = Msg.getMsgByKey("key_level_up", PlayerData.getStarsToNextLevel());
        foreach (var (place, number) in new[]
        {
            ("stars", NumberText.Of(PlayerData.getStarNum())), ("generals", NumberText.Of(GeneralManager.Instance.getGeneralCount())),
            ("troops", NumberText.Of(SpecialTroopManager.Instance.GetTroopDataCount())), ("time", NumberText.Hours(PlayerData.m_playTime)),
        }) mRecord.Get<Text>(place + "/Number").Content = number;
    }

    /// <summary>
    /// The optional parameters let the method serve as a listener and also be called without
    /// arguments. An unknown portrait id falls back to the general that everybody may use, so his
    /// entry must exist in the configuration.
    /// </summary>
    void ShowPortrait(string? name = null, DataBundle? bundle = null) =>
        mPlayerIcon.Sprite = GameConfigData.mGeneralDatas.TryGetValue(PlayerData.mPlayerHeadIconId, out var general) ? general.m_icon : GameConfigData.mGeneralDatas[generalid].m_icon;
}
