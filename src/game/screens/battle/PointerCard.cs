/// <summary>Tells what lies under the pointer when it rests on the board: who stands there, on what ground, and what a click would do.</summary>
public sealed class PointerCard : Component
{
    const float Pause = 0.35f, Beside = 22, Margin = 8;

    ResumableTask? rest;

    public void Tell(string words)
    {
        rest?.Stop();
        Object.Active = false;
        // The card itself sleeps, so somebody else counts.
        if (words.Length > 0) rest = Object.Parent!.GetUpwards<BaseUI>()!.After(Pause, () => Show(words));
    }

    void Show(string words)
    {
        Object.Active = true;
        Object.Get<Text>("Text").Content = words;
        var (around, size) = (Object.Parent!.Box!, Object.Box!.Size);
        var point = World.Current.Input.Pointer;
        var x = point.X + Beside + size.X > around.Width - Margin ? point.X - Beside - size.X : point.X + Beside;
        Object.Box!.Position = new(x, Math.Clamp(point.Y + Beside, Margin, around.Height - size.Y - Margin));
    }
}
