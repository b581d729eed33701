/// <summary>Advice after a defeat: what would help the player most, with the button that does it.</summary>
public sealed partial class ui_settlement
{
    /// <summary>How much higher the sheet about the defeat is when it contains advice, and how far it moves up.</summary>
    const float HigherSheet = 12, HigherPlace = 10;

    [Control("Canvas/Panel/root/defeat/counsel")] SceneObject mCounsel = null!;

    /// <summary>Shows the advice instead of the words of comfort.</summary>
    void ShowCounsel()
    {
        mCounsel.Active = result.Counsel != null;
        // Reads the state set just before, so exactly one of the two shows: the advice if there is
        // any, otherwise the solace.
        mDefeat.Find("solace")!.Active = !mCounsel.Active;
        if (result.Counsel == null) return;
        // Both changes add to the present values, so calling this twice on the same page would
        // enlarge and shift the sheet twice.
        mDefeat.Box!.Height += HigherSheet;
        mDefeat.Box.Position += new Vector2(0, HigherPlace);
        switch (result.Counsel)
        {
            case Counsel.Heal(var legions):
                // Ids that yield no legion drop out at OfType. The offer is worked out once, so
                // the price on the button and the one taken on the click come from the same
                // object.
                var healing = TroopOffers.Healing(new March(legions.Select(LegionManager.Instance.GetLegionById).OfType<LegionData>(), SetupGround.Of(Battles.Chosen)).Payable);
                Advise(Msg.getMsgByKey("key_counselHeal", NamesOf(legions)));
                mCounsel.Get<PriceButton>("button").Offer(Msg.getMsgByKey("key_RECOVER"), healing, () =>
                {
                    // If the payment does not go through, the advice and its button stay as they
                    // are and no legion is added.
                    if (!Selling.Take(this, healing)) return;
                    AudioManager.playAudio("add_hp");
                    AddToChoice(legions);
                    Advise(Msg.getMsgByKey("key_counselHealed"));
                    // Hidden after the payment, so that the same healing cannot be bought again.
                    mCounsel.Find("button")!.Active = false;
                });
                break;
            case Counsel.TakeAlong(var legions):
                Advise(Msg.getMsgByKey("key_counselTake", NamesOf(legions)), "key_takeAlong", () =>
                {
                    // Must come before leaving, so that the choice already holds these legions
                    // when the way to the preparation is worked out.
                    AddToChoice(legions);
                    Leave(Battles.WayToPreparation());
                });
                break;
            case Counsel.Strike(var blows, var rounds):
                Advise(Msg.getMsgByKey("key_counselStrike", blows, rounds), "key_ruleBook", () =>
                {
                    const int battle = 1;
                    AudioManager.playAudio("click_button");
                    ui_help.showDialog(new uiParam().setValue("page", battle));
                });
                break;
            case Counsel.Train:
                // LeaveToGrow plays the click itself and marks the battle as tried again, so
                // neither is done here.
                Advise(Msg.getMsgByKey("key_counselTrain"), "key_TROOP", () => LeaveToGrow(View_Id.ui_troop));
                break;
            case Counsel.Drill(var troop, var level):
                Advise(Msg.getMsgByKey("key_counselDrill", troop, level), "key_TROOP", () => LeaveToGrow(View_Id.ui_troop));
                break;
        }
    }

    static void AddToChoice(IReadOnlyList<int> legions)
    {
        // Without a row for the chosen battle nothing is added.
        if (Battles.Chosen.Row is { } battle) ChosenMarch.Add(battle, legions);
    }

    static string NamesOf(IEnumerable<int> legions) => WordList.Names(legions.Select(LegionManager.Instance.GetLegionById).OfType<LegionData>().Select(static legion => legion.mName));

    void Advise(string words, string buttonKey, Action press)
    {
        Advise(words);
        mCounsel.Get<PriceButton>("button").Offer(Msg.getMsgByKey(buttonKey), RewardType.TYPE_MONEY, 0, press);
    }

    void Advise(string words)
    {
        var text = mCounsel.Get<Text>("Text");
        text.Content = words;
        // The content must be set first, as the preferred width follows from it. With a panel of
        // 300, a button of 80 and a spacing of 10, words that want 150 get 150, and words that
        // want 400 get 210.
        text.Object.Box!.Width = Math.Min(text.PreferredWidth, mCounsel.Box!.Width - mCounsel.Find("button")!.Box!.Width - mCounsel.Get<Row>()!.Spacing);
    }
}
