/// <summary>What a battle taught one of the player's people.</summary>
/// <param name="Id">The general, or the troop's place in the roster.</param>
/// <param name="Levels">The levels that he rose.</param>
public sealed record Lesson(bool IsGeneral, int Id, int Experience, int Levels);

/// <summary>How much the player's people knew when a battle began. At its end it tells who has learnt what.</summary>
sealed class Lessons
{
    readonly Dictionary<(bool IsGeneral, int Id), (int Experience, int Level)> before = People().ToDictionary(static known => (known.IsGeneral, known.Id), static known => (known.Experience, known.Level));

    /// <summary>Whoever rose a level comes first, then whoever learnt most.</summary>
    public IReadOnlyList<Lesson> Learnt() =>
    [
        .. from now in People()
        let then = before.GetValueOrDefault((now.IsGeneral, now.Id), (now.Experience, now.Level))
        where now.Experience > then.Item1
        orderby now.Level > then.Item2 descending, now.IsGeneral descending, now.Experience - then.Item1 descending
        select new Lesson(now.IsGeneral, now.Id, now.Experience - then.Item1, now.Level - then.Item2),
    ];

    static IEnumerable<(bool IsGeneral, int Id, int Experience, int Level)> People() =>
        GeneralManager.Instance.getGeneralLsit().Select(static id => (true, id, ExperienceOf(GeneralManager.Instance.getGeneralById(id)!), GeneralManager.Instance.getGeneralById(id)!.Level))
            .Concat(SpecialTroopManager.Instance.getAllTroopList().Select(static troop => (false, troop.m_idx, ExperienceOf(troop), troop.getLevel())));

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
