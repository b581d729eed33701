/// <summary>Marks on tiles and passing effects on units. They come from the object pool and go back to it.</summary>
static class Markers
{
    /// <summary>A mark on a tile or unit, switched on; none where there is no such template.</summary>
    public static SceneObject? Show(string template, SceneObject on)
    {
        if (GameobjectPool.getIntance().getObject(template) is not { } mark) return null;
        mark.SetParent(on);
        mark.Place.LocalPosition = Vector3.Zero;
        mark.Active = true;
        return mark;
    }

    /// <summary>A mark on a tile that belongs to a list, so that the whole list can be taken back.</summary>
    public static SceneObject? Show(string template, BoardTileLogic tile, List<SceneObject> shown)
    {
        var mark = Show(template, tile.Object);
        if (mark != null) shown.Add(mark);
        return mark;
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

    /// <summary>Starts a clip of the figure that the mark is or has, if it has one.</summary>
    public static void Play(SceneObject mark, string clip, bool loop)
    {
        if (mark.GetBelow<FigureView>() is not { } figure) return;
        figure.Player.StartingClip = clip;
        figure.Player.StartingLoop = loop;
        figure.Player.Initialise();
    }
}
