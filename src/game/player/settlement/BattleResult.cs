/// <summary>What a battle brought, for the screen that tells it. Everything in here is booked and stored already.</summary>
public sealed record BattleResult
{
    public bool IsWon { get; init; }
    public GameMode Mode { get; init; }
    public game_ChapterState Chapter { get; init; }

    /// <summary>Its place in its chapter.</summary>
    public int Level { get; init; }

    public int Rounds { get; init; }
    public int Kills { get; init; }
    public int Losses { get; init; }

    /// <summary>The level's tasks for stars, at most three, and whether each was met in this battle. A defeat meets none.</summary>
    public IReadOnlyList<(int Task, bool IsMet)> Tasks { get; init; } = [];

    /// <summary>Stars of this battle.</summary>
    public int Stars => Tasks.Count(static task => task.IsMet);

    /// <summary>Of a defeat: why, with the aim that failed and who fell.</summary>
    public Defeat? Defeat { get; init; }

    /// <summary>Of a defeat: why, in a sentence. Empty where nobody knows.</summary>
    public string Reason => Defeat?.Reason ?? "";

    /// <summary>Of a defeat: what would help most next time, if anything is plain to see.</summary>
    public Counsel? Counsel { get; init; }

    /// <summary>Who of the player's people learnt something since the battle began; a defeat teaches, too.</summary>
    public IReadOnlyList<Lesson> Learnt { get; init; } = [];

    /// <summary>The player's own level while it was fought: nobody learnt more than that. The stars may have raised it since.</summary>
    public int? OwnLevel { get; init; }

    /// <summary>Who was there for the player, the fallen too.</summary>
    public IReadOnlyList<Combatant> Fighters { get; init; } = [];

    /// <summary>The level had no star before.</summary>
    public bool IsFirstPass { get; init; }

    /// <summary>Silver and gold of a level of the campaign.</summary>
    public int Money { get; init; }
    public int Medal { get; init; }

    /// <summary>By star the part of the gold that it brought now. Each pays once.</summary>
    public IReadOnlyList<int> GoldOfStars { get; init; } = [];

    /// <summary>Silver and gold that the monthly card brought on top.</summary>
    public IReadOnlyList<RewardItemData> Extra { get; init; } = [];

    /// <summary>Of a challenge: everything that was granted, each type once, as it is shown.</summary>
    public IReadOnlyList<RewardItemData> Rewards { get; init; } = [];

    /// <summary>Of a challenge: what the monthly card adds. Whoever has the card has got it; for all others it waits (<see cref="BattleEnd.GrantCardRewards"/>).</summary>
    public IReadOnlyList<RewardItemData> CardRewards { get; init; } = [];

    /// <summary>The furthest level of its chapter was won: something may have opened.</summary>
    public bool IsFrontier { get; init; }

    /// <summary>It was the last one of the campaign.</summary>
    public bool EndsCampaign { get; init; }

    /// <summary>Of the endless mode: the level that was won. The player may choose one of its units.</summary>
    public EndLessLevelData? Endless { get; init; }

    /// <summary>The troop that joined for nothing, by its place in the roster; -1 without one.</summary>
    public int Gift { get; init; } = Global.invalid;

    /// <summary>The run of the endless mode has another level.</summary>
    public bool HasNextEndless => Endless is { mNextLevelId: not Global.invalid };
}
