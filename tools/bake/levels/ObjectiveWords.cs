using vorn.Common;

namespace Bake.Levels;

/// <summary>The words for objectives.</summary>
sealed class ObjectiveWords(UnitNames units)
{
    static readonly Dictionary<string, GameMianTask> kinds = new()
    {
        ["all-towns"] = GameMianTask.GameMianTask_occupyAllCity,
        ["destroy"] = GameMianTask.GameMianTask_clearEnemy,
        ["take"] = GameMianTask.GameMianTask_occupyTargets,
        ["keep-one"] = GameMianTask.GameMianTask_protectedTargets,
        ["beat"] = GameMianTask.GameMianTask_clearTarget,
        ["keep"] = GameMianTask.GameMianTask_protectedTargetsAll,
        ["gather"] = GameMianTask.GameMianTask_resourceReachToNum,
        ["kills"] = GameMianTask.GameMianTask_KillEnemyReachToNum,
        ["reach"] = GameMianTask.GameMianTask_ReachToTargetPoint,
    };

    static readonly Dictionary<string, BranchTask> sideKinds = new()
    {
        ["stand"] = BranchTask.BranchTask_StandOn,
        ["take"] = BranchTask.BranchTask_Occupy,
        ["beat"] = BranchTask.BranchTask_KillTargetInTurn,
        ["kills"] = BranchTask.BranchTask_KillNumInTurn,
        ["keep-one"] = BranchTask.BranchTask_SaveOneInTurn,
        ["keep"] = BranchTask.BranchTask_SaveAllInTurn,
        ["hold"] = BranchTask.BranchTask_SaveAllBuildInTurn,
        ["hold-one"] = BranchTask.BranchTask_SaveOneBuildInTurn,
        ["losses"] = BranchTask.BranchTask_lostLimitInTurn,
    };

    public GameTaskData Main(MapWords words)
    {
        var kind = Kind(kinds, words);
        var task = new GameTaskData { m_taskType = kind };
        switch (kind)
        {
            case GameMianTask.GameMianTask_occupyAllCity or GameMianTask.GameMianTask_clearEnemy: break;
            case GameMianTask.GameMianTask_resourceReachToNum: (task.GoldResourceNum, task.OilResourceNum, task.IronResourceNum) = (words.Number("funds"), words.Number("wood"), words.Number("steel")); break;
            case GameMianTask.GameMianTask_KillEnemyReachToNum: task.KillEnemyValue = words.Number("a number of enemies"); break;
            case GameMianTask.GameMianTask_ReachToTargetPoint:
                var led = OnTop(words);
                if (!words.Take("at")) throw words.Fault("after the units comes \"at\" and their goals");
                task.Name(led, [.. words.Tiles().Select(static tile => tile.mIdx)]);
                break;
            case GameMianTask.GameMianTask_clearTarget: task.Name(OnTop(words), []); break;
            default: task.Name(Places(words), []); break;
        }
        while (!words.IsAtEnd)
        {
            if (words.Take("rounds")) task.m_TurnNum = words.Number("a number of rounds");
            else if (words.Take("or")) task.m_operateType = OperateType.type_or;
            else if (words.Take("or-lose")) task.m_isFailCondition = true;
            else throw words.Fault("at the end come rounds, or, or-lose");
        }
        return task;
    }

    public BranchTaskData Side(MapWords words, int index)
    {
        var task = new BranchTaskData { mIdx = index + 1, m_taskType = Kind(sideKinds, words) };
        if (task.m_taskType is BranchTask.BranchTask_KillNumInTurn or BranchTask.BranchTask_lostLimitInTurn) task.mTargetNum = words.Number("a number");
        else if (task.m_taskType == BranchTask.BranchTask_StandOn) task.Name([], [.. words.Tiles().Select(static tile => tile.mIdx)]);
        else if (task.m_taskType is BranchTask.BranchTask_KillTargetInTurn or BranchTask.BranchTask_SaveAllInTurn or BranchTask.BranchTask_SaveOneInTurn) task.Name(OnTop(words), []);
        else task.Name(Places(words), []);
        if (words.Take("rounds")) task.m_TurnNum = words.Number("a number of rounds");
        words.End();
        return task;
    }

    /// <summary>Who stands on the tiles that come next.</summary>
    static int[] OnTop(MapWords words) => Named(words, static tile => tile.mPieces[0]);

    /// <summary>Whoever is in a building comes and goes: what is taken or kept is the building.</summary>
    int[] Places(MapWords words) => Named(words, tile => tile.mPieces.Find(unit => units.IsBuilding(unit.mPiecesIdx)) ?? tile.mPieces[0]);

    static int[] Named(MapWords words, Func<BoardTile, PiecesData> choose) =>
        [.. words.Tiles().Select(choose).Select(unit => unit.m_guid >= 0 ? unit.m_guid : throw words.Fault("nobody stands on one of the tiles"))];

    static T Kind<T>(Dictionary<string, T> kinds, MapWords words)
    {
        var word = words.Word("an objective");
        return kinds.TryGetValue(word, out var kind) ? kind : throw words.Fault($"an objective is one of {string.Join(", ", kinds.Keys)}");
    }
}
