/// <summary>The card that shows both armies before a battle, with a line about room for ships. All battles use it.</summary>
static class OutlookCard
{
    const int Figures = 5;

    /// <summary>The number of enemies is rounded to fives, because scouts do not count exactly.</summary>
    const int Rough = 5;

    /// <summary>How many levels the enemy may be above or below the player's best troops and still count as equal.</summary>
    const int Even = 3;

    public static readonly Colour Warning = Colour.Parse("#F0806A");

    static readonly Colour below = Colour.Parse("#9CC867"), even = Colour.Parse("#E2BE74"), sails = Colour.Parse("#7FB2D9");

    /// <summary>The average level of the player's three best troops in his legions. If he has no legion yet, all his troops count.</summary>
    public static int BestLevel
    {
        get
        {
            const int inLegion = 3;
            var marching = LegionManager.Instance.GetCanUseLegion().SelectMany(static legion => legion.Troops).ToList();
            var levels = (marching.Count > 0 ? marching : SpecialTroopManager.Instance.getAllTroopList()).Select(static troop => troop.getLevel() + 1);
            return (int)Math.Round(levels.OrderDescending().Take(inLegion).DefaultIfEmpty(1).Average());
        }
    }

    public static Colour ColourOf(int level) => level > BestLevel + Even ? Warning : level < BestLevel - Even ? below : even;

    public static void ShowSides(SceneObject card, Outlook outlook)
    {
        Show(card.Find("ours")!, outlook.Ours, Msg.getMsgByKey("key_outlookOurs", outlook.Ours.Units.Length));
        Show(card.Find("enemies")!, outlook.Enemies, Msg.getMsgByKey("key_outlookEnemies", Math.Max(1, (outlook.Enemies.Units.Length + Rough / 2) / Rough) * Rough), mirror: true);
        card.Get<Text>("enemies/txt_level").Colour = ColourOf(outlook.Enemies.Level);
        card.Get<HoverHint>("enemies").m_words = Msg.getMsgByKey("key_challengeOwnLevel", BestLevel);
    }

    /// <param name="shown">One half of the card. If it has room for figures, some units of the army are drawn there.</param>
    static void Show(SceneObject shown, OutlookSide side, string title, bool mirror = false)
    {
        shown.Get<Text>("txt_title").Content = title;
        shown.Get<Text>("txt_level").Content = side.Units.Length > 0 ? $"{Msg.getMsgByKey("key_LV")} {side.LevelRange}" : "";
        if (shown.Find("figures") is not { } figures) return;
        PiecesData[] picked = [.. side.Pick(Figures)];
        for (var i = 0; i < Figures; i++)
        {
            var figure = figures.Find($"figure{i}")!;
            figure.Active = i < picked.Length;
            figure.Get<FigureGraphic>()!.Mirror = mirror;
            if (i < picked.Length) UnitArt.Show(figure, GameConfigData.mPiecesConfig[picked[i].mPiecesIdx], picked[i].countryIdx);
        }
    }

    /// <summary>
    /// Tells for how many ships there is room, how many are chosen, and in red how many land troops will begin on board because there is no room for them on
    /// land.
    /// </summary>
    /// <param name="chosen">Null if the player chooses his troops only on the field.</param>
    /// <param name="isAfterHealing">True when some of these troops need a place only after they have been healed.</param>
    /// <returns>The height of the line.</returns>
    public static float ShowWater(SceneObject line, Outlook outlook, IEnumerable<SpecialTroop>? chosen, int inTransports, bool isAfterHealing = false)
    {
        var places = outlook.Ground.ShipPlaces;
        var (colour, words) = (Warning, Msg.getMsgByKey("key_outlookNoShips"));
        var key = chosen == null ? "key_outlookShipPlaces" : outlook.IsAtSea ? "key_outlookAtSea" : "key_outlookShips";
        if (places > 0) (colour, words) = (sails, Msg.getMsgByKey(key, places, chosen?.Count(Deployment.IsShip) ?? 0));
        var text = line.Get<Text>("Text");
        // A text that is only a little too long stays on one line, in smaller letters.
        const float shrunk = 1.25f, least = 24;
        line.Get<Image>("Icon").Colour = text.Colour = colour;
        text.Content = inTransports > 0 ? $"{words}\n<color=#F0806A>{Msg.getMsgByKey(isAfterHealing ? "key_outlookAboardHealed" : "key_outlookAboard", inTransports)}</color>" : words;
        text.Lines = inTransports == 0 && text.PreferredWidth < text.Object.Box!.Width * shrunk ? 1 : 4;
        line.Get<HoverHint>()!.m_msgTextKey = places > 0 ? "key_outlookTransports" : "";
        return line.Box!.Height = Math.Max(least, text.PreferredHeight);
    }
}
