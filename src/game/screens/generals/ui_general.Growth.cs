/// <summary>Buying levels and awakenings for a general. If something is not possible, its button says why.</summary>
public sealed partial class ui_general
{
    /// <summary>Shows on the button the next thing that the player can do for this general: get him, awaken him, or buy a level.</summary>
    void ShowGrowth()
    {
        var button = ButtonOf("btn_upgrade");
        if (Own is not { } general) GeneralPurchase.Offer(button, this, GameConfigData.mGeneralDatas[mCurSelectGeneralId2], JumpToChallengeModeLevelNine);
        else if (IsAway) RefuseWhileAway(button, "key_inUsed");
        else if (general.NextExp == -1) button.Refuse(this, "key_levelMax", "key_levelMax");
        else if (general.Level == PlayerData.mPromoteLevel) button.Offer(Msg.getMsgByKey("key_promote"), GeneralOffers.Awakening(general), () => AskForAwakening(general), GeneralAwakening.About);
        else if (general.Level >= PlayerData.getPlayerLevel()) button.RefuseAtLimit(this, general.Level);
        else button.Offer(Msg.getMsgByKey("key_Upgrade"), GeneralOffers.Level(general), () => keyGeneralUpGrade(general));
        button.Object.Find("red")!.Active = !IsAway && Own is { } free && RedMark.Awakening(GeneralOffers.Awakening(free)).IsShown;
        AwakeningMedals.Show(sheet.Object.Find("medals")!, Own?.Level >= PlayerData.mPromoteLevel, "key_generalPromote_explain", ScatterParamType.general_promotion_cost);
    }

    void AskForAwakening(General general) => GeneralAwakening.Ask(this, general, () => Fanfare.OfGeneral(general, () => sheet.Cheer("menu/star")));

    void keyGeneralUpGrade(General general)
    {
        if (!Selling.Take(this, GeneralOffers.Level(general))) return;
        AudioManager.playAudio("general_levelup");
        sheet.Cheer("value/rank");
    }

    void JumpToChallengeModeLevelNine()
    {
        AudioManager.playAudio("click_button");
        Global.isNeedToJumpChallengeModeLevelNine = true;
        UIManager.loadViewWithFade(View_Id.bigMap, View_Id.ui_general, this, FadeSeconds);
    }
}
