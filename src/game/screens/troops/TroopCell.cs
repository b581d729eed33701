/// <summary>How troops are shown in lists: their classes, filters, orders and figures.</summary>
static class TroopCell
{
    /// <summary>The classes of troops, with the picture and the key of the name of each.</summary>
    public static readonly (pieces_type Class, string Icon, string TextKey)[] Classes =
    [
        (pieces_type.pieces_type_infantry, "class/infantry", "key_infantry"), (pieces_type.pieces_type_mountedUnit, "class/mounted", "key_horse"),
        (pieces_type.pieces_type_rangedUnit, "class/ranged", "key_air"), (pieces_type.pieces_type_siegeMachine, "class/siege", "key_actillery"),
        (pieces_type.pieces_type_navy, "class/naval", "key_navy"),
    ];

    /// <summary>The class to which a kind of unit belongs.</summary>
    public static pieces_type ClassOf(PiecesConfig row) => (pieces_type)GameConfigData.mTypechian[row.mType].previous;

    public static string IconOf(PiecesConfig row) => Array.Find(Classes, known => known.Class == ClassOf(row)).Icon ?? "class/infantry";

    /// <summary>The background of the troop's large picture: a harbour for ships, a camp for all others.</summary>
    public static string PlaceOf(PiecesConfig row) => ClassOf(row) == pieces_type.pieces_type_navy ? "picture/harbour" : "picture/camp";

    /// <summary>Names the science that the player needs for this kind of unit.</summary>
    public static void TellScience(Text words, PiecesConfig row)
    {
        if (ScienceManager.ScienceOf(row) is not { } science) return;
        words.Content = Msg.getMsgByKey("key_studyFirst", science.m_name);
        words.Colour = Colour.Parse("#F0806A");
    }

    /// <summary>The filters for a list of troops, one for each class.</summary>
    public static IReadOnlyList<CandidateFilter> Filters(Func<int, PiecesConfig> rowOf) =>
        [.. Classes.Select(known => new CandidateFilter(known.Icon, known.TextKey, id => ClassOf(rowOf(id)) == known.Class))];

    public static readonly IReadOnlyList<CandidateOrder> Orders =
    [
        new("key_orderJoined", static id => id, HighestFirst: false),
        new("key_level", static id => Of(id).getLevel()),
        new("key_orderRank", static id => Of(id).Row.mQualityRank),
        new("key_orderWounded", static id => Of(id).getHpPercent(), HighestFirst: false),
    ];

    static SpecialTroop Of(int id) => SpecialTroopManager.Instance.getTroopData(id)!;

    public static void Show(SceneObject cell, int id)
    {
        var troop = Of(id);
        cell.Get<Text>("Text").Content = troop.Row.mName;
        cell.Get<Text>("Level/Text").Content = NumberText.Of(troop.getLevel() + 1);
        cell.Get<Image>("Level").Sprite = troop.getLevel() >= PlayerData.mPromoteLevel ? "badge.promoted" : "badge";
        cell.Get<Image>("Class").Sprite = IconOf(troop.Row);
        ShowStrength(cell.Find("Strength")!, troop.getHpPercent());
        Pose(cell.Get<FigureGraphic>("Likeness"), troop.Row, "troop3");
        LegionBadge.Show(cell.Find("Legion")!, LegionManager.Instance.TroopIsInLegion(id));
        cell.Find("Away")!.Active = SpecialTroopManager.Instance.isTroopUsed(id);
    }

    /// <summary>Fills a bar with the troop's strength. Below half it is red.</summary>
    public static void ShowStrength(SceneObject bar, float share)
    {
        var fill = bar.Find("Fill")!;
        fill.Place.LocalScale = new(Math.Clamp(share, 0, 1), 1, 1);
        fill.Get<Image>()!.Sprite = share < 0.5f ? "bar-terracotta" : "bar-laurel";
    }

    /// <summary>Shows the figure of a troop a moment later than the others beside it. Drawing a figure for the first time takes long, so not all are drawn in one frame.</summary>
    public static void Pose(FigureGraphic figure, PiecesConfig row, string pose, bool moves = false)
    {
        if (figure.Troop == row.mIdx && figure.Player.Clip == pose) return;
        (figure.Side, figure.Troop) = (UnitArt.ClothOf(row.m_country), row.mIdx);
        figure.Player.Play(pose, loop: moves);
        figure.Alpha = 0;
        figure.Object.Tween(0.1f).Delay(World.Current.LookDice.Within(0.06f, 0.2f)).Alpha(1);
    }
}
