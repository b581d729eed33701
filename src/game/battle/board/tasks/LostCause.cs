/// <summary>
/// Whether the user's battle is plainly lost, judged by what he knows himself: the enemies whom he has met, who is left to him and his friends, and whom
/// his money buys. He may give up then, and never before: "lab fight" counts how many battles were still won that had come so far.
/// </summary>
static class LostCause
{
    /// <summary>The enemies are so many times stronger. At 1.75 some of the computer's fights were still won.</summary>
    const float Hopeless = 2;

    /// <summary>The same when all have fallen and only his money is left: recruits come one by one, and each meets the whole army.</summary>
    const float HopelessAlone = 1.2f;

    /// <summary>One alone may still fall.</summary>
    const int FewestEnemies = 2;

    /// <summary>Whoever gets to what he has to take or beat in so many turns may still do it.</summary>
    const int FewTurns = 2;

    public static bool IsPlainlyLost(BoardLogic board) => IsLostAgainst(board, KnownEnemies(board));

    /// <summary>
    /// The same for the computer, who then sends everybody out. What the user remembers is not saved, and a battle that is taken up has to go on as it would have:
    /// so those count whom he sees now, and all of them once only a few are left to him.
    /// </summary>
    internal static bool IsHunted(BoardLogic board) => IsLostAgainst(board, LastEnemies.Soldiers(board) is var enemies && Fighters(board) > LastEnemies.Few ? enemies.FindAll(static unit => unit.isShow()) : enemies);

    static bool IsLostAgainst(BoardLogic board, IReadOnlyList<PiecesLogic> enemies)
    {
        if (board.IsDecided || board.RoundCount == 0 || GameEventManager.mInstance?.WillBring(toUser: true) == true) return false;
        var aims = board.mBoardData.m_GameTask.Where(static task => !task.m_isFailCondition && task.m_TurnNum != GameTaskData.MetInTime);
        if (!aims.All(aim => MainObjective.Of(aim.m_taskType) is { IsFarOff: { } isFarOff } && isFarOff(board, aim))) return false;
        return CanOnlyWait(board) || enemies.Count >= FewestEnemies && (IsNobodyLeft(board) ? HopelessAlone : Hopeless) * (Friends(board).Sum(WorthOf) + WorthOfPurse(board)) < enemies.Sum(WorthOf);
    }

    /// <summary>It is lost, and whoever is left of the user's side has gone to sea.</summary>
    internal static bool IsHuntedAtSea(BoardLogic board) => Friends(board).All(static unit => unit.isBuildPiece() || unit.isNavy()) && IsHunted(board);

    /// <summary>Soldiers and ships that the user has met and not seen fall.</summary>
    internal static IReadOnlyList<PiecesLogic> KnownEnemies(BoardLogic board) => LastEnemies.Soldiers(board).FindAll(static unit => unit.IsKnown);

    /// <summary>How many soldiers and ships still fight for the user, his friends' among them.</summary>
    internal static int Fighters(BoardLogic board) => Friends(board).Count(static unit => !unit.isBuildPiece());

    /// <summary>All have fallen. Some battles begin without anybody.</summary>
    static bool IsNobodyLeft(BoardLogic board) => board.mBoardData.mAllLost > 0 && Fighters(board) == 0;

    /// <summary>Nobody is left who could act, and nobody can be recruited now.</summary>
    static bool CanOnlyWait(BoardLogic board) => !HasAnybody(board) && !PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Exists(board.CanRecruitNow);

    /// <summary>Somebody of the user could strike: a soldier, a ship or a tower.</summary>
    internal static bool HasAnybody(BoardLogic board) =>
        PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Exists(static unit => unit.State != pieces_state.die && (unit.Shoots || !unit.isBuildPiece()));

    /// <summary>What a unit can take, by what it is worth in attack and defence.</summary>
    internal static float WorthOf(PiecesLogic unit) =>
        unit.getCurHp() * (PiecesExtendWarValueCalc.getActualCombatAtk(unit, null, Fight.None) + PiecesExtendWarValueCalc.getActualCombatDef(unit, null, Fight.None));

    /// <summary>Everybody who strikes for the user, towers among them.</summary>
    static IEnumerable<PiecesLogic> Friends(BoardLogic board) => PieceManager.mInstance!.Pieces.Values.SelectMany(static units => units)
        .Where(unit => unit.PlayerId >= 0 && unit.State != pieces_state.die && board.IsOurs(unit) && (unit.Shoots || !unit.isBuildPiece()));

    /// <summary>Of all whom his towns recruit the best, as many as he can pay for and feed.</summary>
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
            var rank = board.RankOfRecruit(row);
            return many * SpecialTroop.getHpOfConfigData(row, user) * (SpecialTroop.getAtkOfConfigData(row, rank, user) + SpecialTroop.getDefOnConfig(row, rank, user));

            void Limit(int each, int has)
            {
                if (each > 0) many = Math.Min(many, Math.Max(has, 0) / each);
            }
        }).DefaultIfEmpty().Max();
    }

    /// <summary>Nobody of the user gets to one of these places or enemies soon.</summary>
    internal static bool IsFar(BoardLogic board, GameTaskData aim) =>
        !aim.m_objList.Any(target => target.Alive() && !board.IsOurs(target) && target.mBoardTileLogic is { } place
            && PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Exists(unit => !unit.isBuildPiece() && unit.State != pieces_state.die
                && unit.mBoardTileLogic is { } here && board.getDistanceByTile(here.mTile, place.mTile) <= ReachOf(unit)));

    /// <summary>How many tiles away it can strike in a few turns, over open ground.</summary>
    static int ReachOf(PiecesLogic unit) => FewTurns * unit.getMoveDistance() / Global.mDefaultMoveCost + unit.getAttackDistance();
}
