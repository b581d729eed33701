/// <summary>Tells what lies under the pointer when it rests on the board: who stands there, on what ground, and what a click would do.</summary>
public sealed class PointerCard : Component
{
    const float Pause = 0.35f, Below = 56, Above = 90, Margin = 8;

    ResumableTask? rest;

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
        var (around, size) = (Object.Parent!.Box!, Object.Box!.Size);
        var point = World.Current.MainCamera!.ToScreen(about.Place.Position);
        var y = point.Y - Below - size.Y;
        Object.Box!.Position = new(Math.Clamp(point.X - size.X / 2, Margin, Math.Max(Margin, around.Width - size.X - Margin)), y < Margin ? point.Y + Above : y);
    }
}
