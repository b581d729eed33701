/// <summary>The one thing that would help a beaten player most, out of those that he can do at once.</summary>
public abstract record Counsel
{
    /// <summary>Legions with too little strength: these should be healed before they march again.</summary>
    /// <param name="March">With whom he would march then.</param>
    public sealed record Heal(IReadOnlyList<int> Legions, IReadOnlyList<int> March) : Counsel;

    /// <summary>There was room for these, or they are much better than those who went.</summary>
    public sealed record TakeAlong(IReadOnlyList<int> Legions, IReadOnlyList<int> March) : Counsel;

    /// <summary>His units hardly struck.</summary>
    public sealed record Strike(int Blows, int Rounds) : Counsel;

    /// <summary>His troops have learnt too little for these enemies, and could learn more.</summary>
    public sealed record Train(int Theirs, int Ours) : Counsel;

    /// <summary>Fewer blows in so many rounds, and more levels between both sides, are worth a word.</summary>
    const int RoundsForBlow = 2, FewestRounds = 4, LevelsBehind = 4;

    /// <summary>Asked while his legions are still away in the lost battle.</summary>
    internal static Counsel? Of(BoardLogic board) => OfLegions(board.Start) ?? (Counsel?)OfBlows(board) ?? OfLevels(board);

    static Counsel? OfLegions(BattleStart battle)
    {
        if (battle.Row is not { mMaxLegionNum: > 0 and var places } || battle.Mode == GameMode.GAME_MODE_ENDLESS) return null;
        var legions = LegionManager.Instance;
        var (away, home) = (legions.GetCanUseLegion().Where(static legion => LegionManager.Instance.JudgeLegionIsUsed(legion.mId)).ToList(), legions.GetCanUseLegion().Where(static legion => !LegionManager.Instance.JudgeLegionIsUsed(legion.mId)));
        // Whether ships are of use is only known where they were.
        var advice = new MarchAdvice([.. away.Concat(Enumerable.Repeat<LegionData?>(null, Math.Max(places - away.Count, 0)))], home, static troop => !Deployment.IsShip(troop));
        int[] march = [.. advice.March.Select(static legion => legion.mId)];
        return advice.Hurt.Count > 0 ? new Heal([.. advice.Hurt.Select(static legion => legion.mId)], march)
            : advice.Forgotten.Count > 0 ? new TakeAlong([.. advice.Forgotten.Select(static legion => legion.mId)], march) : null;
    }

    /// <summary>Of a battle that was taken up nobody knows how it began.</summary>
    static Strike? OfBlows(BoardLogic board) => !board.Start.GoesOn && board.RoundsFought >= FewestRounds && board.BlowsOfUser * RoundsForBlow < board.RoundsFought ? new(board.BlowsOfUser, board.RoundsFought) : null;

    static Train? OfLevels(BoardLogic board)
    {
        SpecialTroop[] troops = [.. board.mBoardData.m_troopIdxInGame.Where(static troop => troop >= 0).Select(SpecialTroopManager.Instance.getTroopData).OfType<SpecialTroop>()];
        int[] enemies = [.. LostCause.KnownEnemies(board).Select(static unit => unit.ShownLevel).Order()];
        if (enemies.Length == 0 || !Array.Exists(troops, static troop => TroopOffers.Level(troop).WhyNot() == null)) return null;
        var (theirs, ours) = (enemies[enemies.Length / 2], (int)Math.Round(troops.Average(static troop => troop.getLevel() + 1)));
        return theirs - ours >= LevelsBehind ? new(theirs, ours) : null;
    }
}
