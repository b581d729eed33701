/// <summary>Marks on tiles and short effects on units. They are taken from the object pool and returned to it.</summary>
static class Markers
{
    /// <summary>Shows a mark on a tile or unit; null if there is no such template.</summary>
    public static SceneObject? Show(string template, SceneObject on)
    {
        if (GameobjectPool.getIntance().getObject(template) is not { } mark) return null;
        mark.SetParent(on);
        mark.Place.LocalPosition = Vector3.Zero;
        mark.Active = true;
        return mark;
    }

    /// <summary>Shows a mark on a tile and adds it to a list, so that the whole list can be removed later.</summary>
    public static SceneObject? Show(string template, BoardTileLogic tile, List<SceneObject> shown)
    {
        if (Show(template, tile.Object) is not { } mark) return null;
        LayOn(tile, mark);
        shown.Add(mark);
        return mark;
    }

    /// <summary>
    /// Places a mark on the ground, below the units. On a tile in the fog it is placed above the fog, because it could not be seen otherwise.
    /// </summary>
    public static void LayOn(BoardTileLogic tile, SceneObject mark)
    {
        const string ground = "Default", mist = "Unit";
        const int aboveMist = 8;
        foreach (var view in mark.GetAllBelow<ThingView>())
        {
            var isOnMist = view.Layer == mist;
            if (isOnMist == tile.isInFog() || view.Layer is not (ground or mist)) continue;
            (view.Layer, view.Order) = isOnMist ? (ground, view.Order - aboveMist) : (mist, view.Order + aboveMist);
        }
    }

    /// <summary>Shows a path: arrows from tile to tile, and a ring at the end.</summary>
    /// <param name="way">The tiles of the path in reverse: the end first, and the unit's own tile last.</param>
    public static void ShowWay(IReadOnlyList<BoardTileLogic> way, List<SceneObject> shown)
    {
        for (var i = 0; i < way.Count - 1; i++)
        {
            if (Show(ConstantData.m_AloneMoveFlag, way[i], shown) is not { } mark) return;
            if (mark.Get<ThingView>() is { } view) view.Thing = i == 0 ? "markers/path-end" : "markers/path-step";
            var on = way[Math.Max(i - 1, 0)].Place.Position - way[i].Place.Position;
            mark.Place.LocalTurn = new(90, 0, MathF.Atan2(on.Z, on.X) * (180 / MathF.PI));
        }
    }

    public static void TakeBack(string template, List<SceneObject> shown)
    {
        foreach (var mark in shown) GameobjectPool.getIntance().recleObject(template, mark);
        shown.Clear();
    }

    public static void TakeBack(string template, ref SceneObject? mark)
    {
        GameobjectPool.getIntance().recleObject(template, mark);
        mark = null;
    }

    /// <summary>Starts an animation of the mark, if it has a figure.</summary>
    public static void Play(SceneObject mark, string clip, bool loop)
    {
        if (mark.GetBelow<FigureView>() is not { } figure) return;
        figure.Player.StartingClip = clip;
        figure.Player.StartingLoop = loop;
        figure.Player.Initialise();
    }
}
