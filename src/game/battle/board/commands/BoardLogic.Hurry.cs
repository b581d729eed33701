/// <summary>The player need not watch every step of his units: a tap or the space bar, and whoever is on its way arrives.</summary>
public sealed partial class BoardLogic
{
    PiecesLogic? walker;
    Vector2? tappedAt;

    void HurryWalker()
    {
        if (walker is not { State: pieces_state.move } unit || isAiContral)
        {
            tappedAt = null;
            return;
        }
        if (World.Current.Input.KeyDown(Key.Space) || IsTapped()) unit.Hurry();
    }

    /// <summary>A press that moves the map is none, nor is one on a button.</summary>
    bool IsTapped()
    {
        if (World.Current.Input.Touches is not [var touch]) return false;
        if (touch.Phase == TouchPhase.Began) tappedAt = IsTouchedUI() ? null : touch.Position;
        return touch.Phase == TouchPhase.Ended && tappedAt is { } begun && Vector2.Distance(begun, touch.Position) < DragDistance;
    }
}
