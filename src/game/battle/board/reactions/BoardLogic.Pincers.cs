/// <summary>Finds pincers: a unit that stands between two enemies on opposite sides.</summary>
public sealed partial class BoardLogic
{
    /// <summary>Notes which units on and around a tile stand in pincers between the attacker and one of his friends. No morale changes.</summary>
    public void NotePincers(PiecesLogic attacker, BoardTileLogic? target)
    {
        if (target == null) return;
        foreach (var tile in getSurroundTiles(target.mTile)) updateCrossMorale(attacker, tile);
        updateCrossMorale(attacker, target);
    }
    [Outside] public void calcuCrossMorale(PiecesLogic attacker, BoardTileLogic? target) => NotePincers(attacker, target);

    static void updateCrossMorale(PiecesLogic attacker, BoardTileLogic tile)
    {
        if (tile.getTopPieces() is not { } caught || !caught.canBattleAble()) return;
        var partner = PartnerOpposite(attacker, tile, Fight.None);
        for (var axis = 0; axis < caught.CrossState.Length; axis++) caught.CrossState[axis] = partner >= 0 && partner % caught.CrossState.Length == axis;
    }

    /// <summary>
    /// The direction in which a friend stands opposite the attacker, so that the unit on the tile is in pincers between them: 0 to 5, clockwise from
    /// the upper right. -1 if there is no such friend.
    /// </summary>
    internal static int PartnerOpposite(PiecesLogic attacker, BoardTileLogic tile, in Fight fight)
    {
        if (fight.TopOn(tile) is not { } caught || !caught.canBattleAble()) return -1;
        var around = tile.Around;
        var own = fight.Of(attacker).Tile is { } place ? Array.IndexOf(around, place) : -1;
        if (own < 0 || fight.TopOn(around[own]!) != attacker) return -1;
        var opposite = (own + around.Length / 2) % around.Length;
        return Pinches(attacker) && around[opposite] is { } behind && fight.TopOn(behind) is { } friend && Pinches(friend) ? opposite : -1;

        bool Pinches(PiecesLogic unit) =>
            unit.PieceCampId != caught.PieceCampId && unit.getMoveDistance() > 0 && unit.hasFunction(Pfunction.Pfunction_provideCrossAttackAddition);
    }
}
