/// <summary>Tells what lies under the pointer when it rests on the board: who stands there, on what ground, and what a click would do.</summary>
public sealed class PointerCard : Component
{
    const float Pause = 0.35f, Below = 56, Above = 90, AboveNumbers = 135, Beside = 62, Margin = 8;

    ResumableTask? rest;

    /// <summary>It stands where it covers none of these, nor what lies in them.</summary>
    public IReadOnlyList<SceneObject> KeepsFree { get; set; } = [];

    /// <param name="about">The tile that it tells of.</param>
    /// <param name="from">Where a blow against it would come from. Then the numbers of the blow have to be read as well.</param>
    public void Tell(string words, BoardTileLogic? about, BoardTileLogic? from = null)
    {
        rest?.Stop();
        Object.Active = false;
        // The card itself sleeps, so somebody else counts.
        if (words.Length > 0) rest = Object.Parent!.GetUpwards<BaseUI>()!.After(Pause, () => Show(words, about!, from));
    }

    void Show(string words, BoardTileLogic about, BoardTileLogic? from)
    {
        Object.Active = true;
        Object.Get<Text>("Text").Content = words;
        var (size, point) = (Object.Box!.Size, OnScreen(about));
        Area[] taken = [.. KeepsFree.SelectMany(static part => part.Children.Prepend(part)).Where(static part => part.ActiveInScene && part.Get<Image>() != null).Select(AreaOf), .. from == null ? [] : Numbers(point, OnScreen(from))];
        // Below it is nearest to what it tells of.
        Vector2[] places =
        [
            new(point.X - size.X / 2, point.Y - Below - size.Y), new(point.X - size.X / 2, point.Y + (from == null ? Above : AboveNumbers)),
            new(point.X + Beside, point.Y - size.Y / 2), new(point.X - Beside - size.X, point.Y - size.Y / 2),
        ];
        for (var i = 0; i < places.Length; i++) places[i].X = Math.Clamp(places[i].X, Margin, Math.Max(Margin, Object.Parent!.Box!.Width - size.X - Margin));
        var free = Array.FindIndex(places, place => IsFree(new(place, place + size), taken));
        Object.Box.Position = places[Math.Max(free, 0)];
    }

    bool IsFree(Area area, Area[] taken) =>
        area.Low.Y >= Margin && area.High.Y <= Object.Parent!.Box!.Height - Margin && !Array.Exists(taken, area.Meets);

    /// <summary>Where the marks of a blow tell what both would lose.</summary>
    static Area[] Numbers(Vector2 target, Vector2 from) =>
    [
        new(target + new Vector2(-60, 40), target + new Vector2(60, 130)),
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

    /// <summary>A part of the screen, from its lower left corner to its upper right.</summary>
    readonly record struct Area(Vector2 Low, Vector2 High)
    {
        public bool Meets(Area other) => Low.X < other.High.X && High.X > other.Low.X && Low.Y < other.High.Y && High.Y > other.Low.Y;
    }
}
