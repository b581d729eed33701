/// <summary>Tells a tap on the board from a drag of the map and from the press of a button. Asked in each frame.</summary>
sealed class BoardTap
{
    Vector2? begun;

    /// <summary>True in the frame in which the player lets go.</summary>
    public bool IsMade()
    {
        if (World.Current.Input.Touches is not [var touch]) return false;
        if (touch.Phase == TouchPhase.Began) begun = BoardLogic.IsTouchedUI() ? null : touch.Position;
        return touch.Phase == TouchPhase.Ended && begun is { } place && Vector2.Distance(place, touch.Position) < BoardPointer.DragDistance;
    }
}
