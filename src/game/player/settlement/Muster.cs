/// <summary>A troop that fought for the player: one of his own, or units that the battle lent him.</summary>
/// <param name="Unit">The id of the unit in the unit table.</param>
public sealed record Combatant(int Unit)
{
    /// <summary>The id of the player's own troop; -1 for units that the battle lent him.</summary>
    public int Troop { get; init; } = Global.invalid;

    /// <summary>The id of the general who led the troop; -1 if there was none.</summary>
    public int General { get; init; } = Global.invalid;

    /// <summary>How many equal units the battle lent. For a troop of the player it is 1.</summary>
    public int Count { get; init; } = 1;

    public bool HasFallen { get; init; }

    /// <summary>True for a unit that the battle lent, and that the player has paid for, so that it stays with him.</summary>
    public bool HasJoined { get; init; }
}

/// <summary>Lists all troops that fought for the player in a battle, the fallen ones too.</summary>
static class Muster
{
    /// <summary>The player's own troops come first, then the units that the battle lent him. Equal ones are counted together.</summary>
    public static IReadOnlyList<Combatant> Of(BoardLogic board)
    {
        var units = PieceManager.mInstance?.getPiecesByPlayerId(board.getUserPlayerId()).Where(static unit => unit.State != pieces_state.die).ToArray() ?? [];
        var own = board.mBoardData.OwnTroops
            .Select(troop => new Combatant(troop.PiecesId)
            {
                Troop = troop.m_idx, General = LegionManager.Instance.GetGeneralIdByTroopId(troop.m_idx), HasFallen = !Array.Exists(units, unit => unit.TroopId == troop.m_idx),
            });
        var lent = units.Where(IsLentSoldier)
            .Select(unit => new Combatant(unit.PiecesIdx) { General = unit.GeneralIdx, HasJoined = board.mBoardData.mKept.Contains(unit.m_guid) })
            .Concat(board.mBoardData.mLentFallen.Select(static fallen => new Combatant(fallen.Kind) { General = fallen.General, HasFallen = true }))
            .GroupBy(static unit => unit).Select(static same => same.Key with { Count = same.Count() })
            .OrderByDescending(static fighter => fighter.General >= 0).ThenBy(static fighter => fighter.HasFallen);
        return [.. own, .. lent];
    }

    /// <summary>The key of the text that says what follows for a unit of the player that fell in battle; null for what was only lent.</summary>
    /// <param name="isOwn">True for one of the player's own troops.</param>
    /// <param name="general">The id of the general who led the unit; -1 if there was none.</param>
    /// <param name="leavesWounds">False if the player's troops are unhurt after the battle.</param>
    public static string? AfterFall(bool isOwn, int general, bool leavesWounds) =>
        isOwn && leavesWounds ? "key_needsHealing" : isOwn || GeneralManager.Instance.getGeneralById(general) != null ? "key_willBeBack" : null;

    /// <summary>True for a soldier of the player who is lent by the battle, and not one of his own troops. Buildings do not count.</summary>
    static bool IsLentSoldier(PiecesLogic unit) => unit.TroopId < 0 && !unit.isBuildPiece() && unit.getMoveDistance() > 0 && unit.canBattleAble();
}
