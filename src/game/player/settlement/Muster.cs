/// <summary>Somebody who was in the battle for the player: one of his own troops, or units that the battle lent him.</summary>
/// <param name="Unit">The kind of unit.</param>
public sealed record Combatant(int Unit)
{
    /// <summary>The troop's place in the roster, or -1.</summary>
    public int Troop { get; init; } = Global.invalid;

    /// <summary>Who led it, or -1.</summary>
    public int General { get; init; } = Global.invalid;

    /// <summary>So many of the same kind, of those whom the battle lent.</summary>
    public int Count { get; init; } = 1;

    public bool HasFallen { get; init; }
}

/// <summary>Calls everybody together who fought for the player.</summary>
static class Muster
{
    /// <summary>The player's own troops first, then those that the battle lent him, equals together.</summary>
    public static IReadOnlyList<Combatant> Of(BoardLogic board)
    {
        var units = PieceManager.mInstance?.getPiecesByPlayerId(board.getUserPlayerId()).Where(static unit => unit.State != pieces_state.die).ToArray() ?? [];
        var own = board.mBoardData.OwnTroops
            .Select(troop => new Combatant(troop.PiecesId)
            {
                Troop = troop.m_idx, General = LegionManager.Instance.GetGeneralIdByTroopId(troop.m_idx), HasFallen = !Array.Exists(units, unit => unit.TroopId == troop.m_idx),
            });
        var lent = units.Where(IsLentSoldier).Select(static unit => (unit.PiecesIdx, unit.GeneralIdx, HasFallen: false))
            .Concat(board.mBoardData.mLentFallen.Select(static fallen => (fallen.Kind, fallen.General, HasFallen: true)))
            .GroupBy(static unit => unit)
            .Select(static same => new Combatant(same.Key.Item1) { General = same.Key.Item2, Count = same.Count(), HasFallen = same.Key.HasFallen })
            .OrderByDescending(static fighter => fighter.General >= 0).ThenBy(static fighter => fighter.HasFallen);
        return [.. own, .. lent];
    }

    /// <summary>True for a unit of the player that marches and fights, but is no troop of his own.</summary>
    static bool IsLentSoldier(PiecesLogic unit) => unit.TroopId < 0 && !unit.isBuildPiece() && unit.getMoveDistance() > 0 && unit.canBattleAble();
}
