/// <summary>Advice for a beaten player: the one thing that would help him most, and that he can do at once.</summary>
public abstract record Counsel
{
    /// <summary>Advice to heal these legions. They are wounded, and the army would be worth far more without that.</summary>
    public sealed record Heal(IReadOnlyList<int> Legions) : Counsel;

    /// <summary>Advice to take along these legions. There were empty places for them in the battle.</summary>
    public sealed record TakeAlong(IReadOnlyList<int> Legions) : Counsel;

    /// <summary>Advice to attack more often. The player's units hardly did.</summary>
    public sealed record Strike(int Blows, int Rounds) : Counsel;

    /// <summary>Advice to raise the levels of his troops. They are lower than those of the enemies, and can still be raised.</summary>
    public sealed record Train(int Theirs, int Ours) : Counsel;

    /// <summary>Advice to raise the level of one kind of troop, which is far below the player's own level.</summary>
    public sealed record Drill(string Troop, int Level) : Counsel;

    /// <summary>When advice is given: fewer than one attack in two rounds, in a battle of at least four rounds; and at least four levels of difference.</summary>
    const int RoundsForBlow = 2, FewestRounds = 4, LevelsBehind = 4;

    /// <summary>Chooses the advice. This must happen while the player's legions still count as taking part in the lost battle.</summary>
    internal static Counsel? Of(BoardLogic board) => OfLegions(board) ?? OfBlows(board) ?? (Counsel?)OfLevels(board) ?? OfLeast(board);

    static Counsel? OfLegions(BoardLogic board)
    {
        // The endless war has no row in the level table, and takes all legions.
        if (board.Start.Row is not { mMaxLegionNum: > 0 and var places }) return null;
        var legions = LegionManager.Instance.GetCanUseLegion().ToLookup(static legion => LegionManager.Instance.JudgeLegionIsUsed(legion.mId));
        var march = March.Best(legions[false], places, SetupGround.Of(board.Start), legions[true]);
        if (march.NeedsHealing) return new Heal([.. march.Legions.Where(legion => legion.Troops.Any(march.Payable.Contains)).Select(static legion => legion.mId)]);
        int[] athome = [.. march.Legions.Except(legions[true]).Select(static legion => legion.mId)];
        return athome.Length > 0 ? new TakeAlong(athome) : null;
    }

    /// <summary>Advises more attacks if the player made only a few. For a battle that was loaded from its file, the number of attacks is not known.</summary>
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
