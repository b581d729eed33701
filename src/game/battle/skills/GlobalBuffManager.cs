/// <summary>The buffs that the player chose for a challenge, and the ranks that its difficulty, or the endless war, brings. The campaign has neither.</summary>
public static class GlobalBuffManager
{
    const int Everybody = 0, User = 1, Others = 2;

    /// <summary>In the ranks of a level 1 means the enemies, 2 whoever is on the user's side.</summary>
    internal const int RanksOfEnemies = 1, RanksOfFriends = 2;

    /// <summary>The buffs for all units.</summary>
    public static List<int> GetGlobalBuff(BattleStart start) => ChosenFor(start, Everybody);

    public static List<int> GetGlobalBuffOnlyPlayer(BattleStart start) => ChosenFor(start, User);
    public static List<int> GetGlobalBuffOnlyEnemy(BattleStart start) => ChosenFor(start, Others);

    /// <param name="side">1 the enemies, 2 the user, 0 whoever is not asked for by side.</param>
    /// <returns>By how much the level raises the ranks of a side.</returns>
    public static int GetFixedLevel(BattleStart start, int side)
    {
        if (start.EndlessRow is { } endless) return side == RanksOfEnemies ? endless.mHarder : endless.mLent;
        if (start is not { Mode: GameMode.GAME_MODE_CHALLENGE, Row: { } level } || level.mChallenge_TargetCamp != Everybody && level.mChallenge_TargetCamp != side) return 0;
        return level.mChallenge_FixedLevel?.ElementAtOrDefault(start.Difficulty - 1) ?? 0;
    }

    /// <summary>A unit comes into the battle: it gets what was chosen for its side, once.</summary>
    internal static void AddBuffForTarget(PiecesLogic unit)
    {
        var start = unit.mBoardLogic.Start;
        if (start.Mode != GameMode.GAME_MODE_CHALLENGE || unit.isBuildPiece()) return;
        var side = !unit.IsAi() ? GetGlobalBuffOnlyPlayer(start) : unit.PieceCampId != unit.mBoardLogic.getUserCamp() ? GetGlobalBuffOnlyEnemy(start) : [];
        foreach (var id in GetGlobalBuff(start).Concat(side))
            // A saved battle has them already.
            if (!unit.bufflogic.Entries.Any(entry => entry.Id == id) && GameConfigData.mBuffConfig.TryGetValue(id, out var buff))
                unit.bufflogic.AddBuff(buff, 0, BuffLogic.WholeBattle, Global.invalid);
    }

    /// <summary>A new battle begins. The player's own troops keep the rank that they have earned.</summary>
    internal static void AddRank(BattleStart start)
    {
        var side = start.EndlessRow != null ? Everybody : start is { Mode: GameMode.GAME_MODE_CHALLENGE, Row: { } level } ? level.mChallenge_TargetCamp : Global.invalid;
        if (side is not (Everybody or RanksOfEnemies)) return;
        foreach (var unit in PieceManager.mInstance!.getPiecesWithoutBuild())
        {
            var isEnemy = unit.PieceCampId != unit.mBoardLogic.getUserCamp();
            if (side == Everybody ? unit.TroopId < 0 : isEnemy) unit.setRank(GetFixedLevel(start, isEnemy ? RanksOfEnemies : RanksOfFriends));
        }
    }

    static List<int> ChosenFor(BattleStart start, int side)
    {
        if (start.Mode != GameMode.GAME_MODE_CHALLENGE) return [];
        var chosen = start.Buffs.Take(start.Difficulty).Select(static id => GameConfigData.mChallengeBuffData.GetValueOrDefault(id));
        return [.. chosen.Where(buff => buff?.mTargetCamp == side).Select(static buff => buff!.mBuffId)];
    }
}
