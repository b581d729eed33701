/// <summary>The card at the pointer. When the pointer rests on the board, it tells about the unit and the ground there, and what a click would do.</summary>
public sealed class PointerCard : Component
{
    const float Pause = 0.35f, Gap = 10, Margin = 8;

    /// <summary>Where the card stands beside the tile, the best place first. Below the tile it is nearest to the unit.</summary>
    static readonly Vector2[] ways = [new(0, -1), new(0, 1), new(1, 0), new(-1, 0), new(1, -1), new(-1, -1)];

    ResumableTask? rest;
    double nextLook;

    /// <param name="about">The tile that the card tells about.</param>
    /// <param name="from">The tile from which the chosen unit would attack; null if it would not.</param>
    /// <param name="isAnswer">True when the card answers a click. Then it appears at once.</param>
    public void Tell(string words, BoardTileLogic? about, BoardTileLogic? from, bool isAnswer)
    {
        rest?.Stop();
        Object.Active = false;
        // The screen measures the pause, because the card itself is switched off meanwhile.
        if (words.Length == 0) return;
        if (isAnswer) Show(words, about!, from);
        else rest = Object.Parent!.GetUpwards<BaseUI>()!.After(Pause, () => Show(words, about!, from));
    }

    void Show(string words, BoardTileLogic about, BoardTileLogic? from)
    {
        Object.Active = true;
        // Above the dark of a lesson, which covers everything that was on the screen before.
        Object.SiblingIndex = int.MaxValue;
        Object.Get<Text>("Text").Content = words;
        var (size, tile) = (Object.Box!.Size, ScreenArea.OfUnit(about.Object));
        // The attacking unit may stand below the tile. The card must then cover neither of them.
        var both = from == null ? tile : tile.With(ScreenArea.OfUnit(from.Object));
        FindRoom([.. ways.Select(way => tile.Beside(way, size, Gap)), .. ways.Select(way => both.Beside(way, size, Gap))]);
    }

    void FindRoom(params IEnumerable<ScreenArea> wishes) => Object.Box!.Position = Room.Find(Object, Rank.Passing, wishes, Room.BetweenBars(Margin)).Low;

    /// <summary>Moves the card away if something more important opens at its place.</summary>
    protected override void FrameStep()
    {
        if (Room.IsTimeToLook(ref nextLook)) FindRoom(ScreenArea.Of(Object));
    }
}
