/// <summary>Methods for units that have to do with their functions.</summary>
public static partial class PiecesExtendMethod
{
    /// <summary>True when the unit is on the board and has not fallen. A unit that is just dying still exists, but does not count.</summary>
    public static bool Lives([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] this PiecesLogic? unit) => unit.Alive() && unit.State != pieces_state.die;

    public static bool hasFunction(this PiecesLogic unit, Pfunction function) =>
        Global.haveBit((int)function, unit.ConfigData.mFunction) || Global.haveBit((int)function, unit.mDynamicFunction);

    public static void addDynamicFunction(this PiecesLogic unit, Pfunction function) => Global.setBit((int)function, unit.mDynamicFunction);

    /// <summary>Removes a function that skills or buffs have given. Functions of the unit's kind cannot be removed.</summary>
    public static void clearDynamicFunction(this PiecesLogic unit, Pfunction function) => Global.clearBit((int)function, unit.mDynamicFunction);

    public static void copyDynamicFunction(this PiecesLogic newUnit, PiecesLogic oldUnit) => oldUnit.mDynamicFunction.CopyTo(newUnit.mDynamicFunction, 0);

    /// <summary>True when the unit stands on a sea tile.</summary>
    [Outside] public static bool isInSea(this PiecesLogic unit) => unit.mBoardTileLogic?.IsSea() == true;

    public static void clearInZocTag(this PiecesLogic unit)
    {
        foreach (var tile in unit.canmoveTile) tile.mIsTargetInZoc = false;
    }

    public static void clearCanmoveTile(this PiecesLogic unit)
    {
        unit.clearInZocTag();
        unit.canmoveTile.Clear();
    }

    /// <summary>
    /// Sets the unit to full strength, which depends on its kind and its player's discoveries. The level can make all units outside the user's side
    /// stronger or weaker.
    /// </summary>
    public static void dealScienceHpAdd(this PiecesLogic unit, PiecesConfig row)
    {
        var full = SpecialTroop.getHpOfConfigData(row, unit.PlayerId);
        if (unit.PieceCampId != unit.mBoardLogic.getUserCamp()) full *= unit.mBoardLogic.mBoardData.mEnemyHpPecent;
        unit.mPiecesData.m_allHp = unit.mPiecesData.m_curHp = full;
    }

    public static void hangBuff(this PiecesLogic unit, int buffId, float turns)
    {
        unit.bufflogic.AddBuff(GameConfigData.mBuffConfig[buffId], 0, turns, Global.invalid);
        unit.bufflogic.HandleBuff(unit);
    }

    public static void copyUsedMainSkill(this PiecesLogic newUnit, PiecesLogic oldUnit)
    {
        newUnit.mPiecesData.clearUsedMianSkill();
        foreach (var (skill, round) in oldUnit.mPiecesData.mUsedMainSkill) newUnit.mPiecesData.mUsedMainSkill.Add(skill, round);
    }

    public static void replacePiecesObjInArray(PiecesLogic?[]? units, PiecesLogic newUnit, PiecesLogic oldUnit)
    {
        var place = units == null ? -1 : Array.IndexOf(units, oldUnit);
        if (place >= 0) units![place] = newUnit;
    }

    /// <summary>Moves the soldiers of a unit to their places for a direction. Their speeds differ a little, to look natural.</summary>
    public static void changeFormation(this PiecesLogic unit, PieceDirType facing)
    {
        if (GameConfigData.mPieceFormationPosConfig.GetValueOrDefault(unit.PiecesIdx)?.mFormationPosData.GetValueOrDefault(facing) is not { PosX: { } x, PosY: { } y } places) return;
        var length = Global.GetScatterParamValue(ScatterParamType.change_formation_base_time);
        var step = Global.GetScatterParamValue(ScatterParamType.change_formation_time_interval);
        var most = Global.GetScatterParamWhole(ScatterParamType.change_formation_time_random_value);
        for (var i = 0; i < x.Count && i < y.Count && i < unit.Object.ChildCount; i++)
        {
            var soldier = unit.Object.Child(i);
            if (places.mOrderInLayer?.Count > i && soldier.Get<BoardView>() is { } view) view.Order = places.mOrderInLayer[i];
            soldier.Tween(length + step * World.Current.LookDice.Below(1, most)).LocalPosition(new(x[i], y[i], soldier.Place.LocalPosition.Z));
        }
    }
}
