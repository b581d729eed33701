/// <summary>What becomes of a general or a troop on offer. Pages show the values with which somebody joins, and in green beside them those of a high level.</summary>
static class Prospect
{
    /// <summary>The high level, as players count it, from 1. Troops count theirs from 0, so they get one less.</summary>
    public const int Level = 25;

    /// <summary>The level at which every troop on offer joins. Only units that are taken into service after a battle have learnt something before.</summary>
    public const int LevelOfTroops = 1;

    /// <summary>Says at which level somebody joins, and which one the green values are for.</summary>
    public static string WordsFor(int joining) => $"{Msg.getMsgByKey("key_joinsAtLevel", joining)}  ·  {Msg.getMsgByKey("key_valuesAtLevel", Level)}";
}
