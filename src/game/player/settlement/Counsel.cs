/// <summary>The one thing that would help a beaten player most, out of those that he can do at once.</summary>
public abstract record Counsel
{
    /// <summary>These are hurt, and the army would be worth far more if they were healed.</summary>
    public sealed record Heal(IReadOnlyList<int> Legions) : Counsel;

    /// <summary>These could have filled empty places.</summary>
    public sealed record TakeAlong(IReadOnlyList<int> Legions) : Counsel;

    /// <summary>His units hardly struck.</summary>
    public sealed record Strike(int Blows, int Rounds) : Counsel;

    /// <summary>His troops have learnt too little for these enemies, and could learn more.</summary>
    public sealed record Train(int Theirs, int Ours) : Counsel;

    /// <summary>One kind of his troops knows far less than he could teach it.</summary>
    public sealed record Drill(string Troop, int Level) : Counsel;

    /// <summary>Fewer blows in so many rounds, and more levels between both sides, are worth a word.</summary>
    const int RoundsForBlow = 2, FewestRounds = 4, LevelsBehind = 4;

    /// <summary>Asked while his legions are still away in the lost battle.</summary>
    internal static Counsel? Of(BoardLogic board) => OfLegions(board) ?? OfBlows(board) ?? (Counsel?)OfLevels(board) ?? OfLeast(board);

    static Counsel? OfLegions(BoardLogic board)
    {
        // The endless war has no row, and takes everybody along.
        if (board.Start.Row is not { mMaxLegionNum: > 0 and var places }) return null;
        var legions = LegionManager.Instance.GetCanUseLegion().ToLookup(static legion => LegionManager.Instance.JudgeLegionIsUsed(legion.mId));
        var march = March.Best(legions[false], places, SetupGround.Of(board.Start), legions[true]);
        if (march.NeedsHealing) return new Heal([.. march.Legions.Where(legion => legion.Troops.Any(march.Payable.Contains)).Select(static legion => legion.mId)]);
        int[] athome = [.. march.Legions.Except(legions[true]).Select(static legion => legion.mId)];
        return athome.Length > 0 ? new TakeAlong(athome) : null;
    }

    /// <summary>Of a battle that was taken up nobody knows how it began.</summary>
    static Strike? OfBlows(BoardLogic board) => !board.Start.GoesOn && board.RoundsFought >= FewestRounds && board.BlowsOfUser * RoundsForBlow < board.RoundsFought
        ? new Strike(board.BlowsOfUser, board.RoundsFought) : null;

    static Drill? OfLeast(BoardLogic board) => board.mBoardData.OwnTroops.Where(static troop => TroopOffers.Level(troop).CanTake).MinBy(static troop => troop.getLevel()) is { } least
        && PlayerData.getPlayerLevel() - (least.getLevel() + 1) >= LevelsBehind ? new Drill(least.Row.mName, least.getLevel() + 1) : null;

    static Train? OfLevels(BoardLogic board)
    {
        SpecialTroop[] troops = [.. board.mBoardData.OwnTroops];
        int[] enemies = [.. LostCause.KnownEnemies(board).Select(static unit => unit.ShownLevel).Order()];
        if (enemies.Length == 0 || !Array.Exists(troops, static troop => TroopOffers.Level(troop).WhyNot() == null)) return null;
        var (theirs, ours) = (enemies[enemies.Length / 2], (int)Math.Round(troops.Average(static troop => troop.getLevel() + 1)));
        return theirs - ours >= LevelsBehind ? new Train(theirs, ours) : null;
    }
}
