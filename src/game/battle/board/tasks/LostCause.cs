/// <summary>
/// Decides whether the user's battle is plainly lost, so that the game may offer to give up. It judges only by what the user knows: the enemies he
/// has met, his own and allied units, and what his money can recruit. "lab fight" counts how many such battles were still won.
/// </summary>
static class LostCause
{
    /// <summary>How many times stronger the enemies must be. At 1.75 the computer still won some of these battles.</summary>
    const float Hopeless = 2;

    /// <summary>
    /// How many times stronger the enemies must be when the user has only money left. The number is lower, because recruits come one by one and each
    /// meets the whole army.
    /// </summary>
    const float HopelessAlone = 1.2f;

    /// <summary>The fewest enemies whose strength can make a battle count as lost. A single enemy can still be beaten.</summary>
    const int FewestEnemies = 2;

    /// <summary>The number of turns that still count as near. While a unit can reach its objective in this time, the battle is not lost.</summary>
    const int FewTurns = 2;

    public static bool IsPlainlyLost(BoardLogic board) => IsLostAgainst(board, KnownEnemies(board));

    /// <summary>
    /// True when the computer should hunt the user's last units. What the user remembers is not saved, and a loaded battle must go on as before. So
    /// only the enemies in sight count, or all of them when the user has few units left.
    /// </summary>
    internal static bool IsHunted(BoardLogic board)
    {
        var enemies = LastEnemies.Soldiers(board);
        return IsLostAgainst(board, Fighters(board) > LastEnemies.Few ? enemies.FindAll(static unit => unit.isShow()) : enemies);
    }

    static bool IsLostAgainst(BoardLogic board, IReadOnlyList<PiecesLogic> enemies)
    {
        if (board.IsDecided || board.RoundCount == 0 || GameEventManager.mInstance?.WillBring(toUser: true) == true) return false;
        var aims = board.mBoardData.m_GameTask.Where(static task => !task.m_isFailCondition && task.m_TurnNum != GameTaskData.MetInTime);
        if (!aims.All(aim => MainObjective.Of(aim.m_taskType) is { IsFarOff: { } isFarOff } && isFarOff(board, aim))) return false;
        if (CanOnlyWait(board)) return true;
        if (enemies.Count < FewestEnemies) return false;
        var own = Friends(board).Sum(WorthOf) + WorthOfPurse(board);
        return (IsNobodyLeft(board) ? HopelessAlone : Hopeless) * own < enemies.Sum(WorthOf);
    }

    /// <summary>True when the battle is lost and the user's side has only ships left.</summary>
    internal static bool IsHuntedAtSea(BoardLogic board) => Friends(board).All(static unit => unit.isBuildPiece() || unit.isNavy()) && IsHunted(board);

    /// <summary>The enemy soldiers and ships that the user has met and not seen fall.</summary>
    internal static IReadOnlyList<PiecesLogic> KnownEnemies(BoardLogic board) => LastEnemies.Soldiers(board).FindAll(static unit => unit.IsKnown);

    /// <summary>How many soldiers and ships still fight for the user, allied ones included.</summary>
    internal static int Fighters(BoardLogic board) => Friends(board).Count(static unit => !unit.isBuildPiece());

    /// <summary>True when all units of the user's side have fallen. Battles that begin without units do not count.</summary>
    static bool IsNobodyLeft(BoardLogic board) => board.mBoardData.mAllLost > 0 && Fighters(board) == 0;

    /// <summary>True when the user has no unit that can act and cannot recruit one now.</summary>
    static bool CanOnlyWait(BoardLogic board) => !HasAnybody(board) && !PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Exists(board.CanRecruitNow);

    /// <summary>True when the user has a unit that can attack: a soldier, a ship or a tower.</summary>
    internal static bool HasAnybody(BoardLogic board) =>
        PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Exists(static unit => unit.State != pieces_state.die && (unit.Shoots || !unit.isBuildPiece()));

    /// <summary>The fighting value of a unit: its strength times the sum of its attack and defence.</summary>
    internal static float WorthOf(PiecesLogic unit) =>
        unit.getCurHp() * (PiecesExtendWarValueCalc.getActualCombatAtk(unit, null, Fight.None) + PiecesExtendWarValueCalc.getActualCombatDef(unit, null, Fight.None));

    /// <summary>All units of the user's side that can attack, towers included.</summary>
    static IEnumerable<PiecesLogic> Friends(BoardLogic board) => PieceManager.mInstance!.Pieces.Values.SelectMany(static units => units)
        .Where(unit => unit.PlayerId >= 0 && unit.State != pieces_state.die && board.IsOurs(unit) && (unit.Shoots || !unit.isBuildPiece()));

    /// <summary>The fighting value of the best units that the user could recruit now, limited by money, materials and room.</summary>
    static float WorthOfPurse(BoardLogic board)
    {
        if (!board.IsRoomOfUse) return 0;
        var (user, known) = (board.getUserPlayerId(), ScienceManager.getUnlockPieceIdList().ToHashSet());
        return PieceManager.mInstance!.getPiecesByPlayerId(user).SelectMany(BoardLogic.RecruitsOf).Distinct().Where(known.Contains).Select(id =>
        {
            var (row, many) = (GameConfigData.mPiecesConfig[id], int.MaxValue);
            Limit(row.mCoastMoney, board.getMaterialNum(materials.materials_qian));
            Limit(row.mBuilCostWood, board.getMaterialNum(materials.materials_wood));
            Limit(row.mCostGongSteel, board.getMaterialNum(materials.materials_steel));
            Limit(row.m_populace, board.mPlayerPopulaceNumMax - board.mPlayerPopulaceNum);
            return many * SpecialTroop.WorthOf(row, board.RankOfRecruit(row), user);

            void Limit(int each, int has)
            {
                if (each > 0) many = Math.Min(many, Math.Max(has, 0) / each);
            }
        }).DefaultIfEmpty().Max();
    }

    /// <summary>True when no unit of the user can soon reach any target of this objective.</summary>
    internal static bool IsFar(BoardLogic board, GameTaskData aim) =>
        !aim.m_objList.Any(target => target.Alive() && !board.IsOurs(target) && target.mBoardTileLogic is { } place
            && PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Exists(unit => !unit.isBuildPiece() && unit.State != pieces_state.die
                && unit.mBoardTileLogic is { } here && board.getDistanceByTile(here.mTile, place.mTile) <= ReachOf(unit, FewTurns)));

    /// <summary>How many tiles away a unit can attack within so many turns, over open ground.</summary>
    internal static int ReachOf(PiecesLogic unit, int turns) => turns * unit.getMoveDistance() / Global.mDefaultMoveCost + unit.getAttackDistance();
}
