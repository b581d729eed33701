/// <summary>Who waits on the field, in a note below the battle's place on the map.</summary>
public sealed partial class ui_missionDetail
{
    const int Figures = 5;

    /// <summary>Enemies are counted by fives: nobody has counted them.</summary>
    const int Rough = 5;

    /// <summary>So many levels more or less than the player's best troops are worth a warning, or none.</summary>
    const int Even = 3;

    static readonly Colour above = Colour.Parse("#F0806A"), below = Colour.Parse("#9CC867"), even = Colour.Parse("#E2BE74");

    [Control("Canvas/Panel/outlook")] SceneObject mOutlook = null!;

    /// <summary>None until the level's file is read.</summary>
    Outlook? outlook;

    /// <summary>What the player's best troops know, on an average.</summary>
    static int BestLevel => (int)Math.Round(SpecialTroopManager.Instance.getAllTroopList().Select(static troop => troop.getLevel() + 1).OrderDescending().Take(9).DefaultIfEmpty(1).Average());

    static Colour ColourOf(int level) => level > BestLevel + Even ? above : level < BestLevel - Even ? below : even;

    /// <summary>The challenge has a page of its own for that, and a battle that goes on looks different by now.</summary>
    void ShowOutlook()
    {
        mOutlook.Active = outlook != null && !IsChallenge && !IsSaved;
        ShowWaterSign();
        if (outlook == null || !mOutlook.Active) return;
        Show("ours", outlook.Ours, Msg.getMsgByKey("key_outlookOurs", outlook.Ours.Units.Length));
        Show("enemies", outlook.Enemies, Msg.getMsgByKey("key_outlookEnemies", Math.Max(1, (outlook.Enemies.Units.Length + Rough / 2) / Rough) * Rough));
        mOutlook.Get<Text>("enemies/txt_level").Colour = ColourOf(outlook.Enemies.Level);
        mOutlook.Get<HoverHint>("enemies").m_words = Msg.getMsgByKey("key_challengeOwnLevel", BestLevel);
        var water = mOutlook.Find("water")!;
        water.Active = TellsOfShips;
        (water.Get<Image>("Icon").Colour, water.Get<Text>("Text").Colour, water.Get<Text>("Text").Content) = (ColourOfWater, ColourOfWater, WordsOfWater);
        water.Get<HoverHint>()!.m_msgTextKey = HasRoomForShips ? "key_outlookTransports" : "";
        mOutlook.Box!.Height = water.Active ? 172 : 140;

        void Show(string name, OutlookSide side, string title)
        {
            var shown = mOutlook.Find(name)!;
            shown.Get<Text>("txt_title").Content = title;
            shown.Get<Text>("txt_level").Content = $"{Msg.getMsgByKey("key_LV")} {side.LevelRange}";
            PiecesData[] picked = [.. side.Pick(Figures)];
            for (var i = 0; i < Figures; i++)
            {
                var figure = shown.Find($"figures/figure{i}")!;
                figure.Active = i < picked.Length;
                figure.Get<FigureGraphic>()!.Mirror = side == outlook.Enemies;
                if (i < picked.Length) UnitArt.Show(figure, GameConfigData.mPiecesConfig[picked[i].mPiecesIdx], picked[i].countryIdx);
            }
        }
    }

    bool HasRoomForShips => outlook?.ShipPlaces > 0;

    /// <summary>Whoever has no ships and could send none need not read of water.</summary>
    bool TellsOfShips => outlook != null && mMaxLegionNum > 0 && (HasRoomForShips || mLegion.Exists(static legion => legion.Troops.Any(Deployment.IsShip)));

    Colour ColourOfWater => HasRoomForShips ? sails : above;

    string WordsOfWater => HasRoomForShips ? Msg.getMsgByKey("key_outlookShips", outlook!.ShipPlaces) : Msg.getMsgByKey("key_outlookNoShips");

    /// <summary>The challenge has room for a sign alone.</summary>
    void ShowWaterSign()
    {
        var sign = mSlots.Find("water")!;
        sign.Active = IsChallenge && TellsOfShips;
        sign.Get<Image>()!.Colour = ColourOfWater;
        sign.Get<HoverHint>()!.m_words = WordsOfWater;
    }
}
