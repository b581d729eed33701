/// <summary>
/// The managers of a battle. All are created with the board, in the order of this list, and ended in reverse order. A new manager belongs into the
/// list, which tests on boards built by hand use, too.
/// </summary>
public sealed partial class BoardLogic
{
    static readonly (Action<BoardLogic> Begin, Action End)[] managers =
    [
        (static _ => PiecesEventManager.checkAndCreateInstance(), PiecesEventManager.clearListeners),
        (PieceManager.init, PieceManager.Destory),
        (GeneralSkillManager.init, GeneralSkillManager.OnDestroy),
        (SkillManager.init, SkillManager.OnDestroy),
        (ScienceManager.init, ScienceManager.LeaveBattle),
        (static _ => PiecesFuncManage.init(), PiecesFuncManage.OnDestroy),
        (GameEventManager.init, GameEventManager.Destroy),
    ];

    /// <summary>Creates all managers. The battle's data must have been read already.</summary>
    internal void BeginManagers()
    {
        foreach (var (begin, _) in managers) begin(this);
    }

    static void EndManagers()
    {
        foreach (var (_, end) in managers.Reverse()) end();
    }
}
