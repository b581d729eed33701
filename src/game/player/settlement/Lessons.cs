/// <summary>What a battle taught one of the player's people.</summary>
/// <param name="Id">The general, or the troop's place in the roster.</param>
/// <param name="Levels">The levels that he rose.</param>
public sealed record Lesson(bool IsGeneral, int Id, int Experience, int Levels);

/// <summary>What one of the player's people knew at some time: in a whole life, and his level.</summary>
readonly record struct Known(bool IsGeneral, int Id, int Experience, int Level)
{
    public const int Bytes = sizeof(bool) + 3 * sizeof(int);
}

/// <summary>How much the player's people knew when a battle began. At its end it tells who has learnt what.</summary>
sealed class Lessons
{
    readonly Dictionary<(bool IsGeneral, int Id), Known> before;

    /// <param name="record">Keeps what they knew, for who leaves the battle and takes it up again.</param>
    public Lessons(BoardData record)
    {
        if (record.mKnownBefore.Count == 0) record.mKnownBefore.AddRange(People());
        before = record.mKnownBefore.DistinctBy(static known => (known.IsGeneral, known.Id)).ToDictionary(static known => (known.IsGeneral, known.Id));
    }

    /// <summary>Whoever rose a level comes first, then whoever learnt most.</summary>
    public IReadOnlyList<Lesson> Learnt() =>
    [
        .. from now in People()
        let then = before.GetValueOrDefault((now.IsGeneral, now.Id), now)
        where now.Experience > then.Experience
        orderby now.Level > then.Level descending, now.IsGeneral descending, now.Experience - then.Experience descending
        select new Lesson(now.IsGeneral, now.Id, now.Experience - then.Experience, now.Level - then.Level),
    ];

    static IEnumerable<Known> People() =>
        GeneralManager.Instance.getGeneralLsit().Select(static id => new Known(true, id, ExperienceOf(GeneralManager.Instance.getGeneralById(id)!), GeneralManager.Instance.getGeneralById(id)!.Level))
            .Concat(SpecialTroopManager.Instance.getAllTroopList().Select(static troop => new Known(false, troop.m_idx, ExperienceOf(troop), troop.getLevel())));

    /// <summary>Of a whole life. His record only holds the way to the next level.</summary>
    static int ExperienceOf(General general) =>
        general.Exp + GameConfigData.mGeneralExpData.Values.Where(row => row.m_id >= 1 && row.m_id < general.Level).Sum(static row => Math.Max(row.m_nextExp, 0));

    /// <summary>One that was raised for silver may know less than its level begins with.</summary>
    static int ExperienceOf(SpecialTroop troop)
    {
        var reached = PiecesLogic.expByJunJieLevel(troop.getLevel());
        return troop.getExp() < reached ? troop.getExp() + reached : troop.getExp();
    }
}
