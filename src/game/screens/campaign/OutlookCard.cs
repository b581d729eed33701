/// <summary>The card that shows both armies before a battle, with a line about room for ships. All battles use it.</summary>
static class OutlookCard
{
    const int Figures = 5;
    const float SplitSeconds = 0.3f;

    /// <summary>Up to which balance each line of words holds, from "They are stronger" to "We are a little stronger".</summary>
    static readonly float[] limits = [0.7f, Outlook.Even, 1.1f, 1.4f];

    public static readonly Colour Warning = Colour.Parse("#F0806A");

    static readonly Colour sails = Colour.Parse("#7FB2D9");

    /// <param name="canHeal">True when the player's army is badly hurt and he can heal it.</param>
    public static void ShowSides(SceneObject card, Outlook outlook, bool canHeal = false)
    {
        Show(card.Find("ours")!, outlook.Ours, Msg.getMsgByKey("key_outlookOurs", outlook.Ours.Units.Count));
        Show(card.Find("enemies")!, outlook.Enemies, Msg.getMsgByKey(outlook.IsRough ? "key_outlookEnemiesAbout" : "key_outlookEnemies", outlook.EnemiesNamed), mirror: true);
        card.Get<Text>("balance/Text").Content = Msg.getMsgByKey(WordsFor(outlook.Balance, canHeal));
        Split(card.Find("balance/bar/Fill")!, outlook.Balance / (1 + outlook.Balance));
    }

    /// <summary>Moves the place at which the bar is split. A new bar begins in the middle.</summary>
    static void Split(SceneObject ours, float share)
    {
        var box = ours.Box!;
        ours.StopTweens();
        ours.Tween(SplitSeconds).Number(box.AnchorMax.X is < 1 and var present ? present : 0.5f, share, now => box.AnchorMax = new(now, 1));
    }

    /// <summary>The key of the words for this balance. They promise nothing, because most battles against stronger enemies are won at the first try.</summary>
    static string WordsFor(float balance, bool canHeal)
    {
        var place = limits.Count(limit => balance >= limit);
        return place == 0 && canHeal ? "key_balanceHurt" : $"key_balance{place}";
    }

    /// <param name="shown">One half of the card. If it has room for figures, some units of the army are drawn there.</param>
    static void Show(SceneObject shown, OutlookSide side, string title, bool mirror = false)
    {
        shown.Get<Text>("txt_title").Content = title;
        if (shown.Find("figures") is not { } figures) return;
        OutlookUnit[] picked = [.. side.Pick(Figures)];
        for (var i = 0; i < Figures; i++)
        {
            var figure = figures.Find($"figure{i}")!;
            figure.Active = i < picked.Length;
            figure.Get<FigureGraphic>()!.Mirror = mirror;
            if (i < picked.Length) UnitArt.Show(figure, picked[i].Kind, picked[i].Country);
        }
    }

    /// <summary>
    /// Tells for how many ships there is room, how many are chosen, and in red how many land troops will begin on board because there is no room for them on
    /// land.
    /// </summary>
    /// <param name="chosen">Null if the player chooses his troops only on the field.</param>
    /// <param name="isAfterHealing">True when some of these troops need a place only after they have been healed.</param>
    /// <param name="way">Where a player gets ships who has none to choose: the key of the words for it, and what a click does. Null if he has some.</param>
    /// <returns>The height of the line.</returns>
    public static float ShowWater(SceneObject line, Outlook outlook, IEnumerable<SpecialTroop>? chosen, int inTransports, bool isAfterHealing = false,
        (string TextKey, Action Go)? way = null)
    {
        var places = outlook.Ground.ShipPlaces;
        var (colour, words) = (Warning, Msg.getMsgByKey("key_outlookNoShips"));
        if (places == 0) way = null;
        var key = way?.TextKey ?? (chosen == null ? "key_outlookShipPlaces" : "key_outlookShips");
        if (places > 0) (colour, words) = (sails, Msg.getMsgByKey(key, places, chosen?.Count(Deployment.IsShip) ?? 0));
        if (outlook.IsAtSea) words = $"{Msg.getMsgByKey("key_outlookAtSea")} · {words}";
        LeadTo(line, way?.Go);
        var text = line.Get<Text>("Text");
        // A text that is only a little too long stays on one line, in smaller letters.
        const float shrunk = 1.25f, least = 24;
        line.Get<Image>("Icon").Colour = text.Colour = colour;
        text.Content = inTransports > 0 ? $"{words}\n<color=#F0806A>{Msg.getMsgByKey(isAfterHealing ? "key_outlookAboardHealed" : "key_outlookAboard", inTransports)}</color>" : words;
        text.Lines = inTransports == 0 && text.PreferredWidth < text.Object.Box!.Width * shrunk ? 1 : 4;
        line.Get<HoverHint>()!.m_msgTextKey = places > 0 ? "key_outlookTransports" : "";
        return line.Box!.Height = Math.Max(least, text.PreferredHeight);
    }

    /// <summary>Makes the line a way to somewhere, with an arrow at its end, or with null only words.</summary>
    static void LeadTo(SceneObject line, Action? go)
    {
        const float forIcon = 28, forArrow = 22;
        var (button, words, end) = (line.Get<Button>()!, line.Find("Text")!.Box!, go == null ? 0 : forArrow);
        (words.SizeDelta, words.Position) = (words.SizeDelta with { X = -forIcon - end }, words.Position with { X = (forIcon - end) / 2 });
        line.Find("arrow")!.Active = button.Enabled = go != null;
        button.Click.Clear();
        if (go != null) button.Click.Add(go);
    }
}
