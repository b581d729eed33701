/// <summary>Improving a troop: levels for silver, a better kind for gold, and an awakening for awakening medals. If something is not possible, its button says why.</summary>
public sealed partial class ui_troopPage
{
    const float Reminder = 3;

    /// <summary>Seconds since the button "better kind" last moved to be noticed.</summary>
    float skelTime;

    protected override void FrameStep()
    {
        if ((skelTime += World.Current.Clock.FrameSeconds) <= Reminder) return;
        skelTime = 0;
        // The button moves only if the troop can become a better kind now.
        if (Troop is { } troop && !IsAway && TroopOffers.Advance(troop).CanTake)
            ButtonOf("btn_advance").Object.Tween(0.15f, Ease.SineOut).Scale(1.05f).ThereAndBack(1);
    }

    void ShowUpgradeButton(SpecialTroop troop)
    {
        var button = ButtonOf("btn_upgrade");
        if (GameConfigData.isTroopLevelMax(troop.getLevel())) Refuse(button, "key_levelMax", "key_levelMax", static () => { });
        else if (IsAway) Refuse(button, "key_Upgrade", "key_TroopInService", TellWhereItIs);
        // At this level the troop stops learning until it is awakened.
        else if (troop.getLevel() + 1 == PlayerData.mPromoteLevel) button.Offer(Msg.getMsgByKey("key_promote"), TroopOffers.Awakening(troop), () => AskForAwakening(troop));
        else if (troop.getLevel() + 1 >= PlayerData.getPlayerLevel()) button.RefuseAtLimit(this, troop.getLevel() + 1);
        else button.Offer(Msg.getMsgByKey("key_Upgrade"), TroopOffers.Level(troop), () => keyUpgrade(troop));
        button.Object.Find("red")!.Active = !IsAway && RedMark.Awakening(TroopOffers.Awakening(troop)).IsShown;
    }

    void AskForAwakening(SpecialTroop troop) => TroopAwakening.Ask(this, troop, () => Fanfare.OfTroop(troop, () => sheet.Cheer("menu/star")));

    void keyUpgrade(SpecialTroop troop)
    {
        if (!Selling.Take(this, TroopOffers.Level(troop))) return;
        AudioManager.playAudio("unit_levelup");
        sheet.Cheer("value/rank");
    }

    void ShowAdvanceButton(SpecialTroop troop)
    {
        var button = ButtonOf("btn_advance");
        button.Object.Active = troop.Row.mRankupPieceId != -1;
        button.Object.MovesAlone = true;
        if (IsAway) Refuse(button, "key_MoveForward", "key_TroopInService", TellWhereItIs);
        else button.Offer(Msg.getMsgByKey("key_MoveForward"), TroopOffers.Advance(troop), () => TroopAdvance.showDialog(troop, () => sheet.Cheer("menu/star")), keepsPrice: true);
    }

    /// <summary>Shows the button that draws another trait, if the troop is awakened.</summary>
    void ShowTraitButton(SpecialTroop troop)
    {
        var draw = sheet.Trait.Get<Button>("btn_reroll");
        draw.Object.Active = PlayerData.mTroopPromoteSkillID.ContainsKey(troop.m_idx);
        draw.Interactable = !IsAway;
        draw.Click.Clear();
        draw.Click.Add(() => TroopTraitDraw.showDialog(troop));
    }
}
