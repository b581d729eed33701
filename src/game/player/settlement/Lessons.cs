/// <summary>What a general or a troop of the player has learnt in a battle.</summary>
/// <param name="Id">The id of the general or of the troop.</param>
/// <param name="Levels">By how many levels the general or the troop has risen.</param>
public sealed record Lesson(bool IsGeneral, int Id, int Experience, int Levels);

/// <summary>How much a general or a troop knew at a certain time: all experience since the beginning, and the level.</summary>
readonly record struct Known(bool IsGeneral, int Id, int Experience, int Level)
{
    public const int Bytes = sizeof(bool) + 3 * sizeof(int);
}

/// <summary>Remembers how much the player's generals and troops knew when a battle began, and tells at its end what each has learnt.</summary>
sealed class Lessons
{
    readonly Dictionary<(bool IsGeneral, int Id), Known> before;

    /// <param name="record">The data of the battle. They keep this knowledge, so that it is there when the battle is saved and goes on later.</param>
    public Lessons(BoardData record)
    {
        if (record.mKnownBefore.Count == 0) record.mKnownBefore.AddRange(People());
        before = record.mKnownBefore.Select(AsToday).DistinctBy(static known => (known.IsGeneral, known.Id)).ToDictionary(static known => (known.IsGeneral, known.Id));
    }

    /// <summary>What each general and troop has learnt. Those who have risen by a level come first, then those who have learnt most.</summary>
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

    /// <summary>What a general or troop knew before a battle that an older version of the game has saved. If the game has raised the general since, he has not learnt that in the battle.</summary>
    static Known AsToday(Known known) =>
        known.IsGeneral && GameConfigData.mGeneralDatas.GetValueOrDefault(known.Id)?.JoiningLevel is { } least && known.Level < least
            ? known with { Level = least, Experience = known.Experience + NeededFor(least) - NeededFor(known.Level) } : known;

    /// <summary>All experience of a general since the beginning. He himself only stores what he has gathered since his last level.</summary>
    static int ExperienceOf(General general) => general.Exp + NeededFor(general.Level);

    /// <summary>The experience that takes a general from the first level to this one.</summary>
    static int NeededFor(int level) => GameConfigData.mGeneralExpData.Values.Where(row => row.m_id >= 1 && row.m_id < level).Sum(static row => Math.Max(row.m_nextExp, 0));

    /// <summary>All experience of a troop since the beginning. A troop whose level was bought may have less than its level normally needs; that is added.</summary>
    static int ExperienceOf(SpecialTroop troop)
    {
        var reached = PiecesLogic.expByJunJieLevel(troop.getLevel());
        return troop.getExp() < reached ? troop.getExp() + reached : troop.getExp();
    }
}
