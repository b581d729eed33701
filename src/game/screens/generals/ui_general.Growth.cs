/// <summary>Levels for gold medals, an awakening for awakening medals. What cannot be had yet says why.</summary>
public sealed partial class ui_general
{
    /// <summary>The gold button does what leads on with this general.</summary>
    void ShowGrowth()
    {
        var button = ButtonOf("btn_upgrade");
        if (Own is not { } general) GeneralPurchase.Offer(button, this, GameConfigData.mGeneralDatas[mCurSelectGeneralId2], JumpToChallengeModeLevelNine);
        else if (IsAway) RefuseWhileAway(button, "key_inUsed");
        else if (general.NextExp == -1) button.Refuse(this, "key_levelMax", "key_levelMax");
        else if (general.Level == PlayerData.mPromoteLevel) button.Offer(Msg.getMsgByKey("key_promote"), RewardType.TYPE_PROMEDAL, GeneralPromotion.Price, () => GeneralPromotion.Ask(this, general, () => sheet.Cheer("menu/star")), GeneralPromotion.About);
        else if (general.Level >= PlayerData.getPlayerLevel()) button.RefuseAtLimit(this);
        else button.Offer(Msg.getMsgByKey("key_Upgrade"), RewardType.TYPE_MEDAL, general.nextLevelPrice(), () => keyGeneralUpGrade(general));
        AwakeningMedals.Show(sheet.Object.Find("medals")!, Own?.Level >= PlayerData.mPromoteLevel, "key_generalPromote_explain", ScatterParamType.general_promotion_cost);
    }

    void keyGeneralUpGrade(General general)
    {
        var price = general.nextLevelPrice();
        if (!Selling.Take(this, RewardType.TYPE_MEDAL, price)) return;
        TAEvents.CurrcencyChange("gold_change", $"ui_general:{general.m_idx}将领升级", price, PlayerData.Medal);
        general.RaiseLevel();
        AudioManager.playAudio("general_levelup");
        Treasury.Settle(RewardType.TYPE_MEDAL);
        sheet.Cheer("value/rank");
    }

    void JumpToChallengeModeLevelNine()
    {
        AudioManager.playAudio("click_button");
        Global.isNeedToJumpChallengeModeLevelNine = true;
        UIManager.loadViewWithFade(View_Id.bigMap, View_Id.ui_general, this, FadeSeconds);
    }
}
