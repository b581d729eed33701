/// <summary>
/// Legions that are chosen for a battle, and what they are worth there: the levels of their troops, less for those that are wounded or have the wrong ground. A legion
/// whose main troop is dead is worth nothing until that troop is healed.
/// </summary>
/// <param name="legions">The chosen legions. Each must have a main troop.</param>
sealed class March(IEnumerable<LegionData> legions, SetupGround ground)
{
    /// <summary>An army that is worth less than this part of what it would be worth after healing should be healed first.</summary>
    const float Fit = 0.75f;

    public IReadOnlyList<LegionData> Legions { get; } = [.. legions];

    /// <summary>Chooses the best legions. Each step adds the one that brings most for the player's silver, until the places are full or no legion adds anything.</summary>
    /// <param name="free">The legions from which to choose.</param>
    /// <param name="chosen">Legions that take part in any case.</param>
    public static March Best(IEnumerable<LegionData> free, int places, SetupGround ground, params IEnumerable<LegionData> chosen)
    {
        var (march, left) = (new March(chosen, ground), free.ToList());
        while (march.Legions.Count < places && left.Select(next => new March([.. march.Legions, next], ground)).MaxBy(static larger => larger.Healed) is { } larger && larger.Healed > march.Healed)
        {
            march = larger;
            left.Remove(larger.Legions[^1]);
        }
        return new(march.Legions.OrderBy(static legion => legion.mId), ground);
    }

    /// <summary>The wounded troops, in the order in which they are healed: first dead main troops, then the highest levels. Troops that are of no use in this battle are left out.</summary>
    public IReadOnlyList<SpecialTroop> Hurt => field ??= [.. Legions.SelectMany(static legion => legion.Troops).Where(IsWorthHealing)
        .OrderByDescending(troop => troop.getHpPercent() <= 0 && LeaderOf(troop) == troop).ThenByDescending(static troop => troop.getLevel())];

    bool IsWorthHealing(SpecialTroop troop) => troop.RecoverCost > 0 && (ground.HasUseFor(troop) || LeaderOf(troop) == troop);

    /// <summary>The wounded troops that the player can pay to heal.</summary>
    public IReadOnlyList<SpecialTroop> Payable
    {
        get
        {
            if (field != null) return field;
            var (silver, healed) = (PlayerData.Money, new List<SpecialTroop>());
            foreach (var troop in Hurt)
            {
                // A troop cannot fight when the main troop of its legion stays dead.
                if (troop.RecoverCost > silver || LeaderOf(troop) is var leader && leader != troop && leader.getHpPercent() <= 0 && !healed.Contains(leader)) continue;
                silver -= troop.RecoverCost;
                healed.Add(troop);
            }
            return field = healed;
        }
    }

    /// <summary>The troops that find a place on the field, as they are now.</summary>
    public IEnumerable<SetupGround.Post> Posts => PostsOf(static troop => troop.getHpPercent());

    /// <summary>What the legions are worth as they are.</summary>
    public float Now => Posts.Sum(static post => post.Worth);

    /// <summary>What the legions would be worth after all healing that the player can pay for.</summary>
    public float Healed => Worth(StrengthHealed);

    /// <summary>What the legions would be worth at full strength.</summary>
    public float Whole => Worth(static _ => 1);

    public bool NeedsHealing => Now < Fit * Healed;

    /// <summary>Legions without a troop that could fight, even after all healing that the player can pay for.</summary>
    public IEnumerable<LegionData> Unfit => Legions.Except(PostsOf(StrengthHealed).Select(post => LegionOf(post.Troop)));

    /// <summary>How many troops would begin the battle in transport ships, after the healing that the player can pay for.</summary>
    public int InTransports => InTransportsOf(PostsOf(StrengthHealed));

    /// <summary>How many troops would begin the battle in transport ships without any healing.</summary>
    public int InTransportsNow => InTransportsOf(Posts);

    static int InTransportsOf(IEnumerable<SetupGround.Post> posts) => posts.Count(static post => post.IsInTransport);

    LegionData LegionOf(SpecialTroop troop) => Legions.First(legion => legion.Troops.Contains(troop));

    SpecialTroop LeaderOf(SpecialTroop troop) => LegionOf(troop).Troops[0];

    float StrengthHealed(SpecialTroop troop) => Payable.Contains(troop) ? 1 : troop.getHpPercent();

    float Worth(Func<SpecialTroop, float> strength) => PostsOf(strength).Sum(static post => post.Worth);

    List<SetupGround.Post> PostsOf(Func<SpecialTroop, float> strength) => ground.Fill(Legions.Where(legion => strength(legion.Troops[0]) > 0).SelectMany(static legion => legion.Troops), strength);
}
