/// <summary>Marks of friends that help in an attack, and marks that pass from a unit to the one that replaces it.</summary>
public static class PiecesExtendShow
{
    const int Directions = 6;

    /// <summary>Marks a friend on the far side of the target.</summary>
    public static bool showInCrossFlag(PiecesLogic attacker, BoardTileLogic tile, in Fight fight)
    {
        if (!attacker.hasFunction(Pfunction.Pfunction_enjoyCrossAttackAddition) || BoardLogic.PartnerOpposite(attacker, tile, fight) is not (>= 0 and var direction)) return false;
        showAssistObject(attacker, tile.Around[direction]!, direction);
        return true;
    }

    /// <summary>Marks friends next to both fighters.</summary>
    public static bool showAssistFlag(PiecesLogic attacker, PiecesLogic? target, in Fight fight)
    {
        if (target == null || !attacker.CanBeAssisted(target, fight)) return false;
        var shown = false;
        // Round the tile, as for pincers: the same number is the same direction.
        var around = target.mBoardTileLogic!.Around;
        for (var i = 0; i < Directions; i++)
        {
            if (around[i] is not { } tile || !tile.Assists(attacker, fight)) continue;
            showAssistObject(attacker, tile, i);
            shown = true;
        }
        return shown;
    }

    /// <summary>One mark on a tile shows several directions.</summary>
    public static void showAssistObject(PiecesLogic attacker, BoardTileLogic tile, int direction)
    {
        var known = attacker.mAssistTiles.IndexOf(tile);
        var mark = known >= 0 ? attacker.mAssistFlag[known] : Markers.Show(ConstantData.m_assistFlag, tile, attacker.mAssistFlag);
        if (mark == null) return;
        if (known < 0) attacker.mAssistTiles.Add(tile);
        if (mark.Find("assist" + direction) is { } arrow) arrow.Active = true;
    }

    public static void clearAssistFlag(PiecesLogic attacker)
    {
        foreach (var mark in attacker.mAssistFlag)
            for (var i = 0; i < Directions; i++)
                if (mark.Find("assist" + i) is { } arrow) arrow.Active = false;
        Markers.TakeBack(ConstantData.m_assistFlag, attacker.mAssistFlag);
        attacker.mAssistTiles.Clear();
    }

    public static void clearAttackFlag(PiecesLogic unit) => Markers.TakeBack(ConstantData.m_attackFlag, unit.mAttackFlag);

    public static void transplantTarget(PiecesLogic newUnit, PiecesLogic oldUnit)
    {
        transplantMissionTarget(newUnit, oldUnit);
        transplantOtherTarget(newUnit, oldUnit);
    }

    /// <summary>The mark of an objective.</summary>
    public static void transplantMissionTarget(PiecesLogic newUnit, PiecesLogic oldUnit) => Move(oldUnit.Object.Find(ConstantData.m_missiontarget), newUnit);

    /// <summary>Fire and damage.</summary>
    public static void transplantOtherTarget(PiecesLogic newUnit, PiecesLogic oldUnit)
    {
        Move(oldUnit.Object.Find(oldUnit.mFireEffectName), newUnit);
        Move(oldUnit.mHurtEffect, newUnit);
        (newUnit.mHurtEffect, oldUnit.mHurtEffect) = (oldUnit.mHurtEffect, null);
    }

    static void Move(SceneObject? part, PiecesLogic to)
    {
        if (!part.Alive()) return;
        part.SetParent(to.Object);
        part.Place.LocalPosition = Vector3.Zero;
    }
}
