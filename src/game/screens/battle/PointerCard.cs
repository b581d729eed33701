/// <summary>Tells what lies under the pointer when it rests on the board: who stands there, on what ground, and what a click would do.</summary>
public sealed class PointerCard : Component
{
    const float Pause = 0.35f, Gap = 10, Margin = 8;

    /// <summary>Below a tile the card is nearest to what it tells of.</summary>
    static readonly Vector2[] ways = [new(0, -1), new(0, 1), new(1, 0), new(-1, 0), new(1, -1), new(-1, -1)];

    ResumableTask? rest;
    double nextLook;

    /// <param name="about">The tile that it tells of.</param>
    /// <param name="from">Where a blow against it would come from.</param>
    /// <param name="isAnswer">To a click: then nobody has to wait for it.</param>
    public void Tell(string words, BoardTileLogic? about, BoardTileLogic? from, bool isAnswer)
    {
        rest?.Stop();
        Object.Active = false;
        // The card itself sleeps, so somebody else counts.
        if (words.Length == 0) return;
        if (isAnswer) Show(words, about!, from);
        else rest = Object.Parent!.GetUpwards<BaseUI>()!.After(Pause, () => Show(words, about!, from));
    }

    void Show(string words, BoardTileLogic about, BoardTileLogic? from)
    {
        Object.Active = true;
        Object.Get<Text>("Text").Content = words;
        var (size, tile) = (Object.Box!.Size, ScreenArea.OfUnit(about.Object));
        // Who strikes may stand below it, and then the card has to go round both.
        var both = from == null ? tile : tile.With(ScreenArea.OfUnit(from.Object));
        FindRoom([.. ways.Select(way => tile.Beside(way, size, Gap)), .. ways.Select(way => both.Beside(way, size, Gap))]);
    }

    void FindRoom(params IEnumerable<ScreenArea> wishes) => Object.Box!.Position = Room.Find(Object, Rank.Passing, wishes, Room.BetweenBars(Margin)).Low;

    /// <summary>What comes up later has the right of way.</summary>
    protected override void FrameStep()
    {
        if (Room.IsTimeToLook(ref nextLook)) FindRoom(ScreenArea.Of(Object));
    }
}
