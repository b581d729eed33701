/// <summary>The player need not watch every step and blow in his turn: a tap or the space bar, and it is over.</summary>
public sealed partial class BoardLogic
{
    PiecesLogic? walker;
    Vector2? tappedAt;

    /// <summary>The blow that figures play.</summary>
    internal Blow? PlayedBlow;

    void Hurry()
    {
        if (isAiContral || isTouchEnable)
        {
            tappedAt = null;
            return;
        }
        var isTapped = IsTapped();
        if (!isTapped && !World.Current.Input.KeyDown(Key.Space)) return;
        if (walker is { State: pieces_state.move } unit) unit.Hurry();
        // The blow brings its answer.
        while (PlayedBlow is { } blow)
        {
            PlayedBlow = null;
            blow.Land();
        }
        // A quick hand means the next unit by it.
        if (isTapped && isTouchEnable && TileAt(World.Current.Input.Touches[0].Position) is { } tile && tile.getTopPieces() is { } next && mUserUnusedPieces.Contains(next))
            keySelectByTouch(tile);
    }

    /// <summary>A press that moves the map is none, nor is one on a button.</summary>
    bool IsTapped()
    {
        if (World.Current.Input.Touches is not [var touch]) return false;
        if (touch.Phase == TouchPhase.Began) tappedAt = IsTouchedUI() ? null : touch.Position;
        return touch.Phase == TouchPhase.Ended && tappedAt is { } begun && Vector2.Distance(begun, touch.Position) < DragDistance;
    }
}
