/// <summary>What units do after an attack by their functions.</summary>
public static class PiecesExtendFuncBehavior
{
    /// <summary>Whether the unit may still move after its attack; one that may not is marked as moved.</summary>
    public static bool CheckMoveAbleAfterAttack(PiecesLogic unit) => throw new NotImplementedException();
}
