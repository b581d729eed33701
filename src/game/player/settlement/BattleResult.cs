/// <summary>The result of a battle, for the screen that shows it. Everything in here has already been given to the player and saved.</summary>
public sealed record BattleResult
{
    public bool IsWon { get; init; }
    public GameMode Mode { get; init; }
    public game_ChapterState Chapter { get; init; }

    /// <summary>The index of the level in its chapter.</summary>
    public int Level { get; init; }

    public int Rounds { get; init; }
    public int Kills { get; init; }
    public int Losses { get; init; }

    /// <summary>The level's tasks for stars, at most three, and whether each was fulfilled in this battle. In a defeat none is.</summary>
    public IReadOnlyList<(int Task, bool IsMet)> Tasks { get; init; } = [];

    /// <summary>The number of stars that were won in this battle.</summary>
    public int Stars => Tasks.Count(static task => task.IsMet);

    /// <summary>The reason for a defeat, with the objective that failed and the unit that fell; null after a victory.</summary>
    public Defeat? Defeat { get; init; }

    /// <summary>The reason for a defeat in a sentence; empty if there is none.</summary>
    public string Reason => Defeat?.Reason ?? "";

    /// <summary>After a defeat: the advice that would help the player most next time; null if there is none.</summary>
    public Counsel? Counsel { get; init; }

    /// <summary>The generals and troops that have learnt something in this battle. They do so in a defeat, too.</summary>
    public IReadOnlyList<Lesson> Learnt { get; init; } = [];

    /// <summary>The player's own level during the battle, which limits what his generals and troops can learn. New stars may have raised it since.</summary>
    public int? OwnLevel { get; init; }

    /// <summary>All troops that fought for the player, the fallen ones too.</summary>
    public IReadOnlyList<Combatant> Fighters { get; init; } = [];

    /// <summary>True when the player had no star in this level before.</summary>
    public bool IsFirstPass { get; init; }

    /// <summary>The silver that a level of the campaign has brought. <see cref="Medal"/> is its gold.</summary>
    public int Money { get; init; }
    public int Medal { get; init; }

    /// <summary>How much gold each star of the level has brought in this battle. Every star pays only once.</summary>
    public IReadOnlyList<int> GoldOfStars { get; init; } = [];

    /// <summary>The silver and gold that the monthly card has brought in addition.</summary>
    public IReadOnlyList<RewardItemData> Extra { get; init; } = [];

    /// <summary>After a challenge: all rewards that the player got, each kind once, as they are shown to him.</summary>
    public IReadOnlyList<RewardItemData> Rewards { get; init; } = [];

    /// <summary>After a challenge: what the monthly card adds. A player with the card has got it already; all others can still get it (<see cref="BattleEnd.GrantCardRewards"/>).</summary>
    public IReadOnlyList<RewardItemData> CardRewards { get; init; } = [];

    /// <summary>True when this was the furthest level of its chapter, so that something new may be open.</summary>
    public bool IsFrontier { get; init; }

    /// <summary>True when this was the last level of the campaign.</summary>
    public bool EndsCampaign { get; init; }

    /// <summary>In the endless mode: the level that was won. The player may choose one of its units. Null in all other modes.</summary>
    public EndLessLevelData? Endless { get; init; }

    /// <summary>The id of the troop that joined the player for nothing; -1 if there is none.</summary>
    public int Gift { get; init; } = Global.invalid;

    /// <summary>True when the endless mode goes on with another level.</summary>
    public bool HasNextEndless => Endless is { mNextLevelId: not Global.invalid };
}
