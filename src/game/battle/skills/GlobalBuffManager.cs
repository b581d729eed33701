/// <summary>
/// The effects that the player chose for a challenge, and the higher ranks of units in challenges and in the endless war. Battles of the campaign
/// have neither.
/// </summary>
public static class GlobalBuffManager
{
    const int Everybody = 0, User = 1, Others = 2;

    /// <summary>Values for a side when a level raises the ranks of units: 1 for enemies, 2 for units on the user's side.</summary>
    internal const int RanksOfEnemies = 1, RanksOfFriends = 2;

    /// <summary>The ids of the buffs that the challenge gives to all units.</summary>
    public static List<int> GetGlobalBuff(BattleStart start) => ChosenFor(start, Everybody);

    public static List<int> GetGlobalBuffOnlyPlayer(BattleStart start) => ChosenFor(start, User);
    public static List<int> GetGlobalBuffOnlyEnemy(BattleStart start) => ChosenFor(start, Others);

    /// <param name="side">1 for the enemies, 2 for the user's side, 0 for levels that raise all ranks equally.</param>
    /// <returns>The number of ranks by which the level raises the units of this side.</returns>
    public static int GetFixedLevel(BattleStart start, int side)
    {
        if (start.EndlessRow is { } endless) return side == RanksOfEnemies ? endless.mHarder : endless.mLent;
        if (start is not { Mode: GameMode.GAME_MODE_CHALLENGE, Row: { } level } || level.mChallenge_TargetCamp != Everybody && level.mChallenge_TargetCamp != side) return 0;
        return level.mChallenge_FixedLevel?.ElementAtOrDefault(start.Difficulty - 1) ?? 0;
    }

    /// <summary>Gives a unit that comes into a challenge the buffs that were chosen for its side.</summary>
    internal static void AddBuffForTarget(PiecesLogic unit)
    {
        var start = unit.mBoardLogic.Start;
        if (start.Mode != GameMode.GAME_MODE_CHALLENGE || unit.isBuildPiece()) return;
        var side = !unit.IsAi() ? GetGlobalBuffOnlyPlayer(start) : unit.PieceCampId != unit.mBoardLogic.getUserCamp() ? GetGlobalBuffOnlyEnemy(start) : [];
        foreach (var id in GetGlobalBuff(start).Concat(side))
            // Units of a saved battle have these buffs already.
            if (!unit.bufflogic.Entries.Any(entry => entry.Id == id) && GameConfigData.mBuffConfig.TryGetValue(id, out var buff))
                unit.bufflogic.AddBuff(buff, 0, BuffLogic.WholeBattle, Global.invalid);
    }

    /// <summary>
    /// Raises the ranks of units at the start of a battle, as its level demands. In the endless war, the player's own troops keep the rank that they
    /// have earned.
    /// </summary>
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
