/// <summary>
/// Who runs the battle besides its board. A new one joins the list: it is made with the board, in this order, and ended with it, in the opposite one;
/// tests on boards that are laid by hand do the same.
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

    /// <summary>The record is there by then.</summary>
    internal void BeginManagers()
    {
        foreach (var (begin, _) in managers) begin(this);
    }

    static void EndManagers()
    {
        foreach (var (_, end) in managers.Reverse()) end();
    }
}
