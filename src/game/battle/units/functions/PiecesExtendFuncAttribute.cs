/// <summary>Changes the morale and strength of units after events near them.</summary>
public static class PiecesExtendFuncAttribute
{
    public static void dealKillEnemyMoralUp(PiecesLogic killer) => killer.addShiqi(Global.GetScatterParamWhole(ScatterParamType.morale_add_by_kill_value), true);

    /// <summary>Raises the morale of friends near a captured building.</summary>
    public static void dealOccupyMoralUp(PiecesLogic occupier) =>
        AddMorale(occupier, ScatterParamType.morale_add_by_occupy_range, Global.GetScatterParamWhole(ScatterParamType.morale_add_by_occupy_value));

    /// <summary>Lowers the morale of friends near a unit that has died.</summary>
    public static void dealFriendDieMoralDown(PiecesLogic dead) =>
        AddMorale(dead, ScatterParamType.morale_lose_by_friend_die_range, -Global.GetScatterParamWhole(ScatterParamType.morale_lose_by_friend_die_value));

    /// <summary>Lets a town heal the units in and around it and raise their morale, at the start of its player's turn.</summary>
    public static void dealCureOnNewTurnStart(PiecesLogic? building, bool canAddRes)
    {
        if (building == null || !canAddRes || !building.hasFunction(Pfunction.Pfunction_cure)) return;
        var cured = building.getSurroundFriend(Global.GetScatterParamWhole(ScatterParamType.city_supply_range));
        // With a range of 2 tiles or more, the unit inside the town is in the list already. It must not be healed twice.
        if (building.mBoardTileLogic?.getTopPieces() is { } inside && inside.PieceCampId == building.PieceCampId && !cured.Contains(inside)) cured.Add(inside);

        var strength = Global.GetScatterParamValue(ScatterParamType.city_supply_hp_value);
        var (morale, limit) = (Global.GetScatterParamWhole(ScatterParamType.city_supply_morale_value), Global.GetScatterParamWhole(ScatterParamType.city_supply_morale_limit));
        for (var i = cured.Count - 1; i >= 0; i--)
        {
            var unit = cured[i];
            if (unit.getMoveDistance() <= 0) continue;
            unit.addHp(strength);
            if (unit.getShiqi() < limit) unit.addShiqi(Math.Min(morale, limit - unit.getShiqi()), false);
        }
    }

    /// <summary>Changes the morale of all friends nearby that can move. Buildings have no morale.</summary>
    static void AddMorale(PiecesLogic around, ScatterParamType range, int change)
    {
        foreach (var friend in around.getSurroundFriend(Global.GetScatterParamWhole(range)))
            if (friend.getMoveDistance() > 0) friend.addShiqi(change, false);
    }
}
