/// <summary>Tells what lies under the pointer when it rests on the board: who stands there, on what ground, and what a click would do.</summary>
public sealed class PointerCard : Component
{
    const float Pause = 0.35f, Below = 56, Above = 90, Margin = 8;

    ResumableTask? rest;

    /// <summary>It stands where it covers none of these, nor what lies in them.</summary>
    public IReadOnlyList<SceneObject> KeepsFree { get; set; } = [];

    /// <param name="about">The tile that it tells of. It stands below, since the numbers of a blow stand above.</param>
    public void Tell(string words, BoardTileLogic? about)
    {
        rest?.Stop();
        Object.Active = false;
        // The card itself sleeps, so somebody else counts.
        if (words.Length > 0) rest = Object.Parent!.GetUpwards<BaseUI>()!.After(Pause, () => Show(words, about!));
    }

    void Show(string words, BoardTileLogic about)
    {
        Object.Active = true;
        Object.Get<Text>("Text").Content = words;
        var point = World.Current.MainCamera!.ToScreen(about.Place.Position);
        var (below, above) = (At(point.X, point.Y - Below - Object.Box!.Size.Y), At(point.X, point.Y + Above));
        Object.Box.Position = below.Y < Margin || Covers(below) && !Covers(above) ? above : below;
    }

    Vector2 At(float middle, float y)
    {
        var (around, width) = (Object.Parent!.Box!.Width, Object.Box!.Width);
        return new(Math.Clamp(middle - width / 2, Margin, Math.Max(Margin, around - width - Margin)), y);
    }

    bool Covers(Vector2 place)
    {
        var (canvas, size) = (Object.Parent!, Object.Box!.Size);
        return KeepsFree.SelectMany(static part => part.Children.Prepend(part)).Any(part =>
        {
            if (!part.ActiveInScene || part.Get<Image>() == null) return false;
            var corners = part.Box!.WorldCorners();
            var (low, high) = (InCanvas(corners[0]), InCanvas(corners[2]));
            return place.X < high.X && place.X + size.X > low.X && place.Y < high.Y && place.Y + size.Y > low.Y;
        });

        Vector2 InCanvas(Vector3 corner)
        {
            var local = canvas.Place.ToLocal(corner);
            return new Vector2(local.X, local.Y) - canvas.Box!.Corner;
        }
    }
}
