/// <summary>What somebody may not have thought of who sets out with these legions: whom to take along besides, and whom to heal before.</summary>
sealed class MarchAdvice
{
    /// <summary>With less than this part of their strength troops and legions are as good as beaten.</summary>
    const float Weak = 0.5f;

    /// <summary>Levels by which each troop of a legion has to be better before it is to take the place of another.</summary>
    const int Better = 3;

    /// <summary>An empty place is for whoever is at least this part as good as the best. Recruits may stay at home.</summary>
    const float GoodEnough = 0.5f;

    readonly Predicate<SpecialTroop> isOfUse;

    /// <summary>Whom the player has forgotten, the strongest first.</summary>
    public IReadOnlyList<LegionData> Forgotten { get; }

    /// <summary>The legions with which he would march then, by their places.</summary>
    public IReadOnlyList<LegionData> March { get; }

    /// <summary>Those of them whom he should heal first.</summary>
    public IReadOnlyList<LegionData> Hurt { get; }

    public bool IsNeeded => Forgotten.Count + Hurt.Count > 0;

    /// <param name="chosen">By their places; null in an empty one.</param>
    /// <param name="free">Those at home, the dead among them.</param>
    /// <param name="isOfUse">Whether the battle has a place for a troop.</param>
    public MarchAdvice(IReadOnlyList<LegionData?> chosen, IEnumerable<LegionData> free, Predicate<SpecialTroop> isOfUse)
    {
        this.isOfUse = isOfUse;
        var (march, forgotten) = (chosen.ToList(), new List<LegionData>());
        foreach (var legion in free.OrderBy(IsBeaten).ThenByDescending(WorthOf))
        {
            if (PlaceFor(legion) is not (>= 0 and var place)) continue;
            march[place] = legion;
            forgotten.Add(legion);
        }
        (Forgotten, March) = (forgotten, [.. march.OfType<LegionData>()]);
        Hurt = [.. March.Where(static legion => legion.Troops.Any(static troop => troop.getHpPercent() < Weak))];

        // An empty one, or that of somebody much weaker.
        int PlaceFor(LegionData legion)
        {
            var others = march.OfType<LegionData>().ToList();
            // The dead come along only where there is nobody else, and as many as the player can pay for.
            if (IsBeaten(legion) && others.Count > 0 && (!others.TrueForAll(IsBeaten) || others.Append(legion).Sum(static one => one.RecoverCost) > PlayerData.Money)) return -1;
            var (worth, best, weakest) = (WorthOf(legion), others.Select(WorthOf).DefaultIfEmpty().Max(), others.Select(WorthOf).DefaultIfEmpty().Min());
            if (march.IndexOf(null) is >= 0 and var empty) return worth > 0 && worth >= best * GoodEnough ? empty : -1;
            return worth >= weakest + Better * legion.Armies.Count ? march.FindIndex(other => WorthOf(other!) == weakest) : -1;
        }
    }

    static bool IsBeaten(LegionData legion) => legion.Troops is { Count: > 0 } troops && (troops[0].getHpPercent() <= 0 || troops.Average(static troop => troop.getHpPercent()) < Weak);

    /// <summary>What its troops have learnt, healed or not.</summary>
    int WorthOf(LegionData legion) => legion.Troops.Where(troop => isOfUse(troop)).Sum(static troop => troop.getLevel() + 1);
}
