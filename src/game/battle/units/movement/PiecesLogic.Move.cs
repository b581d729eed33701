/// <summary>Lets the unit move, and takes a move back. <see cref="Walk"/> carries it out.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>The unit's last move in this turn; null before the first.</summary>
    Walk? walk;

    Action<PiecesLogic>? m_moveEndCallback;

    /// <summary>How many tiles the unit has moved in this turn.</summary>
    public int MovedDistance => walk?.Tiles ?? 0;

    /// <summary>True when the last move can be taken back, because it showed the player nothing new.</summary>
    public bool CanMoveBack
    {
        get => walk is { Kept: null };
        set => walk?.Kept = value ? null : walk.Kept ?? WhyKept.DeedSince;
    }

    /// <summary>
    /// Why the last move cannot be taken back; null if it can. A unit that has just boarded a ship or landed is a new unit without a move of its own.
    /// </summary>
    internal WhyKept? MoveKept => walk == null ? WhyKept.ChangedShip : walk.Kept;

    /// <summary>Makes the last move final. If there was a reason already, that one is kept.</summary>
    internal void KeepMove(WhyKept why) => walk?.Kept ??= why;

    public void addMoveEndCallback(Action<PiecesLogic> callback) => m_moveEndCallback += callback;
    public void removeMoveEndCallback(Action<PiecesLogic> callback) => m_moveEndCallback -= callback;
    public void clearAllMoveEndCallback() => m_moveEndCallback = null;

    /// <summary>Moves the unit to <see cref="mDecisionMoveTarget"/>, or up to an ambush on the way.</summary>
    public void moveToTarget()
    {
        walk = new(this);
        walk.Begin();
    }

    public void moveBack() => walk?.TakeBack();

    /// <summary>Completes the rest of the move at once.</summary>
    internal void Hurry() => walk?.Hurry();

    /// <summary>Calls the callbacks that wait for the end of the move.</summary>
    internal void TellMoveEnd() => m_moveEndCallback?.Invoke(this);

    protected override void DestroyStep() => walk?.BreakOff();
}
