/// <summary>The buffs that the player chose for a challenge. Outside the challenge mode there are none.</summary>
public static class GlobalBuffManager
{
    public static List<int>? GetGlobalBuff() => null;
    public static List<int>? GetGlobalBuffOnlyPlayer() => null;
    public static List<int>? GetGlobalBuffOnlyEnemy() => null;
    public static List<int>? GetBuffTargetCamp() => null;
    public static int GetFixedLevel(int camp) => 0;
}
