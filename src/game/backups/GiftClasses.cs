/// <summary>What gift codes bring, by the class with which the service answers.</summary>
public static class GiftClasses
{
    static readonly int[] medals = [20, 50, 100, 500, 3000];

    public const int Least = 3, Most = 7;

    /// <summary>Gold medals; none for a class that there isn't.</summary>
    public static int? MedalsOf(int rewardClass) => rewardClass is >= Least and <= Most ? medals[rewardClass - Least] : null;
}
