using static GameMianTask;

/// <summary>Whoever an aim is about wears a sign on the board: one for who has to be beaten or taken, another for who must be kept.</summary>
public sealed partial class BoardLogic
{
    /// <summary>Where more are left, everybody is meant and nobody needs a sign.</summary>
    const int MostSigns = 5;

    Dictionary<PiecesLogic, AimSign> aimSigns = [];

    internal AimSign AimSignOf(PiecesLogic unit) => aimSigns.GetValueOrDefault(unit);

    /// <summary>Somebody fell, came, moved or changed sides.</summary>
    void RenewAimSigns()
    {
        if (mGameUI == null) return;
        var before = aimSigns;
        aimSigns = [];
        foreach (var task in mBoardData.m_GameTask) Sign(MeantBy(task), MainObjective.Of(task.m_taskType) is { Lasts: true } || task.m_taskType is GameMianTask_movetToDestination or GameMianTask_ReachToTargetPoint or GameMianTask_KillReachToNum);
        foreach (var task in mBoardData.mBranchTask)
            if (!task.iscomplete) Sign(task.m_objList, task.m_taskType is BranchTask.BranchTask_SaveOneInTurn or BranchTask.BranchTask_SaveAllInTurn or BranchTask.BranchTask_SaveAllBuildInTurn or BranchTask.BranchTask_SaveOneBuildInTurn);
        foreach (var unit in before.Keys.Union(aimSigns.Keys))
            if (unit.Alive() && before.GetValueOrDefault(unit) != AimSignOf(unit)) unit.ShowAimSign();

        void Sign(IEnumerable<PiecesLogic?> units, bool isKept)
        {
            PiecesLogic[] left = [.. units.OfType<PiecesLogic>().Where(unit => unit.Alive() && unit.State != pieces_state.die && IsOurs(unit) == isKept).Distinct()];
            if (left.Length > MostSigns) return;
            foreach (var unit in left) aimSigns.TryAdd(unit, isKept ? AimSign.Keep : AimSign.Beat);
        }
    }

    IEnumerable<PiecesLogic?> MeantBy(GameTaskData task) => task.m_taskType switch
    {
        GameMianTask_clearEnemy => PieceManager.mInstance!.getEnemy(getUserPlayerId()).Where(Fights) as IEnumerable<PiecesLogic?>,
        GameMianTask_occupyAllCity => PieceManager.mInstance!.getEnemy(getUserPlayerId()).Where(static unit => unit.canOccupied() && unit.ConfigData.mHp > 0),
        _ => task.m_objList,
    };
}

/// <summary>What an aim of the battle wants with a unit.</summary>
enum AimSign { None, Beat, Keep }
