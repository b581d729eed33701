/// <summary>Moving, and taking a move back. <see cref="Walk"/> does it.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>Its last move in this turn.</summary>
    Walk? walk;

    Action<PiecesLogic>? m_moveEndCallback;

    /// <summary>How far it went in this turn.</summary>
    public int MovedDistance => walk?.Tiles ?? 0;

    /// <summary>The last move can be taken back: it showed nothing that the player did not know.</summary>
    public bool CanMoveBack
    {
        get => walk is { Kept: null };
        set => walk?.Kept = value ? null : walk.Kept ?? WhyKept.DeedSince;
    }

    /// <summary>Why the last move cannot be taken back; null while it can. Soldiers and their ship are two units, so whoever has just changed has no move of his own.</summary>
    internal WhyKept? MoveKept => walk == null ? WhyKept.ChangedShip : walk.Kept;

    /// <summary>The last move cannot be taken back any more. The first reason stays.</summary>
    internal void KeepMove(WhyKept why) => walk?.Kept ??= why;

    public void addMoveEndCallback(Action<PiecesLogic> callback) => m_moveEndCallback += callback;
    public void removeMoveEndCallback(Action<PiecesLogic> callback) => m_moveEndCallback -= callback;
    public void clearAllMoveEndCallback() => m_moveEndCallback = null;

    /// <summary>Goes to <see cref="mDecisionMoveTarget"/>, or as far as an ambush lets it.</summary>
    public void moveToTarget()
    {
        walk = new(this);
        walk.Begin();
    }

    public void moveBack() => walk?.TakeBack();

    /// <summary>The rest of its way takes no time.</summary>
    internal void Hurry() => walk?.Hurry();

    /// <summary>Whoever ordered the move hears that it is over.</summary>
    internal void TellMoveEnd() => m_moveEndCallback?.Invoke(this);

    protected override void DestroyStep() => walk?.BreakOff();
}
