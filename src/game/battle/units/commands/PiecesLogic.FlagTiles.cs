/// <summary>Lets the player choose one of several marked tiles for a skill.</summary>
public sealed partial class PiecesLogic
{
    readonly List<BoardTileLogic> mFlagList = [];
    Action<PiecesLogic, BoardTileLogic>? mFlagTileSelectCallback;

    [Outside] public void showFlagsTiles(List<PiecesLogic> units, string template, Action<PiecesLogic, BoardTileLogic> chosen) =>
        showFlagsTiles([.. units.Select(static unit => unit.mBoardTileLogic).OfType<BoardTileLogic>()], template, chosen);

    /// <summary>The factor for the damage of a skill's blow while the player chooses its target; null at other times.</summary>
    internal float? CommandedBlow { get; set; }

    public void showFlagsTiles(List<BoardTileLogic> tiles, string template, Action<PiecesLogic, BoardTileLogic> chosen)
    {
        unSelected(mBoardTileLogic);
        mState = pieces_state.flag_choose;
        mFlagList.AddRange(tiles);
        foreach (var tile in mFlagList) tile.ShowMark(template);
        mFlagTileSelectCallback = chosen;
    }

    /// <summary>The marked tiles of which the player has to choose one, for a building, a skill or a forced march.</summary>
    internal IReadOnlyList<BoardTileLogic> AwaitedTiles => mState switch
    {
        pieces_state.readyBuild => BuildPlaces.Tiles,
        pieces_state.help_build or pieces_state.flag_choose => mFlagList,
        _ => moveAblePath,
    };

    public bool flagListContainsTile(BoardTileLogic tile) => mFlagList.Contains(tile);

    public void flagTileSelected(BoardTileLogic tile) => mFlagTileSelectCallback?.Invoke(this, tile);

    public void clearFlagList()
    {
        foreach (var tile in mFlagList) tile.clearBufffer();
        mFlagList.Clear();
        CommandedBlow = null;
    }
}
