using Area = ScreenArea;

/// <summary>Tells what lies under the pointer when it rests on the board: who stands there, on what ground, and what a click would do.</summary>
public sealed class PointerCard : Component
{
    const float Pause = 0.35f, Below = 56, Above = 90, AboveNumbers = 135, Beside = 62, Margin = 8;

    ResumableTask? rest;

    /// <summary>It stands where it covers none of these, nor what lies in them.</summary>
    public IReadOnlyList<SceneObject> KeepsFree { get; set; } = [];

    /// <param name="about">The tile that it tells of.</param>
    /// <param name="from">Where a blow against it would come from. Then the numbers of the blow have to be read as well.</param>
    /// <param name="targets">Whom else one might strike instead.</param>
    /// <param name="isAnswer">To a click: then nobody has to wait for it.</param>
    public void Tell(string words, BoardTileLogic? about, BoardTileLogic? from, IEnumerable<BoardTileLogic> targets, bool isAnswer)
    {
        rest?.Stop();
        Object.Active = false;
        // The card itself sleeps, so somebody else counts.
        if (words.Length == 0) return;
        BoardTileLogic[] others = [.. targets.Where(tile => tile != about)];
        if (isAnswer) Show(words, about!, from, others);
        else rest = Object.Parent!.GetUpwards<BaseUI>()!.After(Pause, () => Show(words, about!, from, others));
    }

    void Show(string words, BoardTileLogic about, BoardTileLogic? from, BoardTileLogic[] others)
    {
        Object.Active = true;
        Object.Get<Text>("Text").Content = words;
        var (size, point, stand) = (Object.Box!.Size, OnScreen(about), OnScreen(from ?? about));
        Area[] taken = [.. KeepsFree.SelectMany(static part => part.Children.Prepend(part)).Where(static part => part.ActiveInScene && part.Get<Image>() != null).Select(AreaOf), Figures(point), .. from == null ? [] : Numbers(point, stand, Object.Parent!.Box!.Size.Y - (MianCamera.Main?.CoveredAbove ?? 0)).Append(Figures(stand))];
        Area[] lessTaken = [.. others.Select(static other => Figures(OnScreen(other)))];
        // Below it is nearest to what it tells of. Who strikes may stand there, and then it has to go round both.
        Vector2[] places = [.. Around(point, point), .. Around(Vector2.Min(point, stand), Vector2.Max(point, stand))];
        // All of it can be read, between the bars.
        var (canvas, camera) = (Object.Parent!.Box!.Size, MianCamera.Main);
        var lowest = new Vector2(Margin, (camera?.CoveredBelow ?? 0) + Margin);
        var highest = Vector2.Max(lowest, canvas - size - new Vector2(Margin, (camera?.CoveredAbove ?? 0) + Margin));
        Object.Box.Position = places.Select(place => Vector2.Clamp(place, lowest, highest)).MinBy(place => (Covered(taken, place), Covered(lessTaken, place)));

        float Covered(Area[] areas, Vector2 place) => MathF.Round(areas.Sum(new Area(place, place + size).Covers));

        IEnumerable<Vector2> Around(Vector2 low, Vector2 high) =>
        [
            new(point.X - size.X / 2, low.Y - Below - size.Y), new(point.X - size.X / 2, high.Y + (from == null ? Above : AboveNumbers)),
            new(high.X + Beside, point.Y - size.Y / 2), new(low.X - Beside - size.X, point.Y - size.Y / 2),
            new(high.X + Beside, low.Y - Below - size.Y), new(low.X - Beside - size.X, low.Y - Below - size.Y),
        ];
    }

    /// <summary>Who stands there, or will stand there after a click.</summary>
    static Area Figures(Vector2 tile) => new(tile - new Vector2(45, 40), tile + new Vector2(45, 70));

    /// <summary>Where the marks of a blow tell what both would lose. Those of the target stand at its feet where the upper bar would hide them.</summary>
    static Area[] Numbers(Vector2 target, Vector2 from, float top) =>
    [
        target.Y + 130 > top ? new(target + new Vector2(-60, -90), target + new Vector2(60, 5)) : new(target + new Vector2(-60, 40), target + new Vector2(60, 130)),
        from.Y < target.Y - 1 ? new(from + new Vector2(-50, -76), from + new Vector2(50, -34)) : new(from + new Vector2(-50, 40), from + new Vector2(50, 100)),
    ];

    static Vector2 OnScreen(BoardTileLogic tile)
    {
        var point = World.Current.MainCamera!.ToScreen(tile.Place.Position);
        return new(point.X, point.Y);
    }

    Area AreaOf(SceneObject control)
    {
        var (canvas, corners) = (Object.Parent!, control.Box!.WorldCorners());
        return new(In(corners[0]), In(corners[2]));

        Vector2 In(Vector3 corner)
        {
            var local = canvas.Place.ToLocal(corner);
            return new Vector2(local.X, local.Y) - canvas.Box!.Corner;
        }
    }
}
