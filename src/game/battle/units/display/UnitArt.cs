/// <summary>Chooses the pictures for units and buildings on the board.</summary>
static class UnitArt
{
    /// <summary>The colour that a country's units and buildings wear. It matches its flag.</summary>
    public static string ClothOf(int country) => country switch
    {
        1 or 10 or 12 or 31 => "red",
        3 or 7 or 17 or 20 or 32 => "blue",
        6 or 13 or 18 or 21 or 27 or 28 or 35 => "green",
        4 or 9 or 11 or 25 or 33 => "purple",
        5 or 8 or 14 or 16 or 23 or 30 or 34 => "gold",
        2 or 15 or 22 or 26 or 36 => "white",
        _ => "grey",
    };

    /// <summary>The picture for this kind of building; empty for other units.</summary>
    public static string BuildingOf(pieces_type kind) => kind switch
    {
        pieces_type.pieces_type_town => "buildings/town",
        pieces_type.pieces_type_village => "buildings/village",
        pieces_type.pieces_type_barrack => "buildings/barracks",
        pieces_type.pieces_type_stable => "buildings/stable",
        pieces_type.pieces_type_range => "buildings/range",
        pieces_type.pieces_type_loggingCamp => "buildings/logging-camp",
        pieces_type.pieces_type_ironMine => "buildings/iron-mine",
        pieces_type.pieces_type_barricade => "buildings/barricade",
        pieces_type.pieces_type_watchtower => "buildings/watch-tower",
        pieces_type.pieces_type_camp => "buildings/camp",
        pieces_type.pieces_type_wall => "buildings/wall",
        pieces_type.pieces_type_fort => "buildings/fortress",
        _ => "",
    };

    /// <summary>Shows a kind of unit or building in a window.</summary>
    /// <param name="picture">The object that shows it. It has one graphic for figures and one for buildings.</param>
    public static void Show(SceneObject picture, PiecesConfig kind, int country)
    {
        var side = ClothOf(country);
        if (picture.Get<FigureGraphic>() is { } figure) (figure.Side, figure.Troop) = (side, kind.mIdx);
        if (picture.Get<ThingGraphic>() is { } building) (building.Side, building.Thing) = (side, BuildingOf(kind.mType));
    }
}
