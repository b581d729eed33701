/// <summary>Shows marks on friends who help in an attack, and passes marks on when a unit is replaced by another.</summary>
public static class PiecesExtendShow
{
    const int Directions = 6;

    /// <summary>Marks the friends who help the attacker against this target.</summary>
    /// <returns>True when at least one friend helps.</returns>
    public static bool ShowHelpers(PiecesLogic attacker, BoardTileLogic target, in Fight fight)
    {
        var helpers = HelpersOf(attacker, target, fight);
        foreach (var (direction, _) in helpers) showAssistObject(attacker, target.Around[direction]!, direction);
        return helpers.Count > 0;
    }

    /// <summary>
    /// The directions in which helping friends stand around the target: either opposite the attacker, which makes a pincer, or next to both fighters.
    /// </summary>
    internal static List<(int Direction, bool IsPincer)> HelpersOf(PiecesLogic attacker, BoardTileLogic target, in Fight fight)
    {
        var found = new List<(int, bool)>();
        if (attacker.hasFunction(Pfunction.Pfunction_enjoyCrossAttackAddition) && BoardLogic.PartnerOpposite(attacker, target, fight) is >= 0 and var opposite) found.Add((opposite, true));
        if (target.SeenTop is not { } top || !attacker.CanBeAssisted(top, fight)) return found;
        for (var i = 0; i < Directions; i++)
            if (target.Around[i]?.Assists(attacker, fight) == true) found.Add((i, false));
        return found;
    }

    /// <summary>Shows on a friend's tile in which direction he helps. One mark can show several directions.</summary>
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

    /// <summary>Passes the mark of an objective on to the new unit.</summary>
    public static void transplantMissionTarget(PiecesLogic newUnit, PiecesLogic oldUnit) => Move(oldUnit.Object.Find(ConstantData.m_missiontarget), newUnit);

    /// <summary>Passes the signs of fire and damage on to the new unit.</summary>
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
