/// <summary>
/// Legions on their way into a battle. They are worth the levels of their troops, as far as each has strength and the right ground under it. A legion whose
/// middle troop is dead is worth nothing until that one is healed.
/// </summary>
/// <param name="legions">Each has a middle troop.</param>
sealed class March(IEnumerable<LegionData> legions, SetupGround ground)
{
    /// <summary>With less than this part of what healing would make of it an army should not march.</summary>
    const float Fit = 0.75f;

    public IReadOnlyList<LegionData> Legions { get; } = [.. legions];

    /// <summary>One legion after the other joins, each time the one that adds most for the silver at hand, until the places are full or nobody adds anything.</summary>
    /// <param name="free">Who can join.</param>
    /// <param name="chosen">Who marches in any case.</param>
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

    /// <summary>The best march from the legions at home.</summary>
    public static March Best(BattleStart battle) => Best(LegionManager.Instance.GetCanUseLegion().Where(static legion => !LegionManager.Instance.JudgeLegionIsUsed(legion.mId)),
        battle.Row?.mMaxLegionNum ?? 0, SetupGround.Of(battle));

    /// <summary>The hurt, in the order in which they are healed: first the dead who lead a legion, then the highest levels. Whom the battle has no use for can wait.</summary>
    public IReadOnlyList<SpecialTroop> Hurt => field ??= [.. Legions.SelectMany(static legion => legion.Troops).Where(IsWorthHealing)
        .OrderByDescending(troop => troop.getHpPercent() <= 0 && LeaderOf(troop) == troop).ThenByDescending(static troop => troop.getLevel())];

    bool IsWorthHealing(SpecialTroop troop) => troop.RecoverCost > 0 && (ground.HasUseFor(troop) || LeaderOf(troop) == troop);

    /// <summary>Those of the hurt whom the player can pay for.</summary>
    public IReadOnlyList<SpecialTroop> Payable
    {
        get
        {
            if (field != null) return field;
            var (silver, healed) = (PlayerData.Money, new List<SpecialTroop>());
            foreach (var troop in Hurt)
            {
                // Nobody follows a leader who stays dead.
                if (troop.RecoverCost > silver || LeaderOf(troop) is var leader && leader != troop && leader.getHpPercent() <= 0 && !healed.Contains(leader)) continue;
                silver -= troop.RecoverCost;
                healed.Add(troop);
            }
            return field = healed;
        }
    }

    /// <summary>What the army is worth as it is.</summary>
    public float Now => Worth(static troop => troop.getHpPercent());

    /// <summary>What it would be worth after all healing that the player can pay for.</summary>
    public float Healed => Worth(StrengthHealed);

    /// <summary>What it would be worth at full strength.</summary>
    public float Whole => Worth(static _ => 1);

    public bool NeedsHealing => Now < Fit * Healed;

    /// <summary>Legions of which nobody could fight, even after all healing that the player can pay for.</summary>
    public IEnumerable<LegionData> Unfit => Legions.Except(PostsOf(StrengthHealed).Select(post => LegionOf(post.Troop)));

    /// <summary>Troops that would begin in transports after that healing.</summary>
    public int InTransports => PostsOf(StrengthHealed).Count(static post => post.IsInTransport);

    LegionData LegionOf(SpecialTroop troop) => Legions.First(legion => legion.Troops.Contains(troop));

    SpecialTroop LeaderOf(SpecialTroop troop) => LegionOf(troop).Troops[0];

    float StrengthHealed(SpecialTroop troop) => Payable.Contains(troop) ? 1 : troop.getHpPercent();

    float Worth(Func<SpecialTroop, float> strength) => PostsOf(strength).Sum(static post => post.Worth);

    List<SetupGround.Post> PostsOf(Func<SpecialTroop, float> strength) => ground.Fill(Legions.Where(legion => strength(legion.Troops[0]) > 0).SelectMany(static legion => legion.Troops), strength);
}
