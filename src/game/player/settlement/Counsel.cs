/// <summary>Advice for a beaten player: the one thing that would help him most, and that he can do at once.</summary>
public abstract record Counsel
{
    /// <summary>Advice to heal these legions. They are wounded, and the army would be worth far more without that.</summary>
    public sealed record Heal(IReadOnlyList<int> Legions) : Counsel;

    /// <summary>Advice to take along these legions. There were empty places for them in the battle.</summary>
    public sealed record TakeAlong(IReadOnlyList<int> Legions) : Counsel;

    /// <summary>Advice to attack more often. The player's units hardly did.</summary>
    public sealed record Strike(int Blows, int Rounds) : Counsel;

    /// <summary>Advice to raise the levels of his troops. The enemies were stronger from the beginning.</summary>
    public sealed record Train : Counsel;

    /// <summary>Advice to raise the level of one kind of troop, which is far below the player's own level.</summary>
    public sealed record Drill(string Troop, int Level) : Counsel;

    /// <summary>When advice is given: fewer than one attack in two rounds, in a battle of at least four rounds; and at least four levels of difference.</summary>
    const int RoundsForBlow = 2, FewestRounds = 4, LevelsBehind = 4;

    /// <summary>Chooses the advice. This must happen while the player's legions still count as taking part in the lost battle.</summary>
    internal static Counsel? Of(BoardLogic board) => OfLegions(board) ?? OfBlows(board) ?? (Counsel?)OfBalance(board) ?? OfLeast(board);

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

    /// <summary>Advises training if the enemies were stronger even than the unhurt army, and a troop that fought can still be trained.</summary>
    static Train? OfBalance(BoardLogic board)
    {
        SpecialTroop[] troops = [.. board.mBoardData.OwnTroops];
        if (!Array.Exists(troops, static troop => TroopOffers.Level(troop).WhyNot() == null) || Battles.Rehearse(World.Current, board.Start.Board) is not { } level) return null;
        return Outlook.Of(level, board.Start).With(troops, static _ => 1).Balance < Outlook.Even ? new Train() : null;
    }
}
