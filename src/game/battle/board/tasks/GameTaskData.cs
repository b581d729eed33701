/// <summary>A main objective: reaching it wins the battle. If it is a condition of defeat, failing it loses the battle.</summary>
public sealed class GameTaskData : TaskTargets
{
    /// <summary>Values of <see cref="m_TurnNum"/> for an objective that is settled: reached in time, or failed before its time was over.</summary>
    public const int MetInTime = -2, LostForGood = -3;

    public GameMianTask m_taskType = GameMianTask.GameMianTask_none;

    /// <summary>The last round in which the objective can be reached, or until which it protects; negative without a limit.</summary>
    public int m_TurnNum = -1;

    /// <summary>
    /// The time limit that an objective had before it was <see cref="LostForGood"/>, to tell it to the player. It is not saved, because the battle is
    /// mostly lost by then.
    /// </summary>
    public int TimeBeforeLoss;

    /// <summary>The last round of the objective's time limit, even if it has failed since; below 1 without a limit.</summary>
    public int LastRound => Math.Max(m_TurnNum, TimeBeforeLoss);

    public OperateType m_operateType = OperateType.type_none;
    public bool m_isFailCondition;

    /// <summary>The numbers that the objective asks for, in the order of the level file. Files hold only as many as its kind needs.</summary>
    public readonly int[] Numbers = new int[3];

    public int TargetValue { get => Numbers[0]; set => Numbers[0] = value; }
    public int KillEnemyValue { get => Numbers[0]; set => Numbers[0] = value; }
    public int ProductBuildingValue { get => Numbers[0]; set => Numbers[0] = value; }
    public pieces_type AliveType { get => (pieces_type)Numbers[0]; set => Numbers[0] = (int)value; }
    public int AliveValue { get => Numbers[1]; set => Numbers[1] = value; }
    public int GoldResourceNum { get => Numbers[0]; set => Numbers[0] = value; }
    public int OilResourceNum { get => Numbers[1]; set => Numbers[1] = value; }
    public int IronResourceNum { get => Numbers[2]; set => Numbers[2] = value; }

    /// <summary>
    /// How many units have to arrive: all of them, if there are enough tiles. The file has no number for this. Each unit that may stay away is
    /// written as one more repetition of a tile.
    /// </summary>
    public int Arrivals
    {
        get
        {
            var places = Enumerable.Range(0, tileListNum).Select(getTileIdByIndex).Distinct().Count();
            return Math.Min(PiecesNum - (tileListNum - places), places);
        }
    }

    /// <summary>How many of the objective's units have to survive, if it is about keeping them.</summary>
    public int Survivors => m_taskType switch
    {
        GameMianTask.GameMianTask_protectedTargets or GameMianTask.GameMianTask_KillReachToNum => 1,
        GameMianTask.GameMianTask_ReachToTargetPoint => Arrivals,
        _ => m_objList.Length,
    };

    /// <summary>True when the battle is lost as soon as the objective cannot be reached any more.</summary>
    public bool IsVital => m_TurnNum != MetInTime && (m_isFailCondition || m_operateType != OperateType.type_or);

    public void Walk(BattleFileWalk file)
    {
        file.Kind(ref m_taskType);
        file.Value(ref m_TurnNum);
        WalkTargets(file);
        file.Kind(ref m_operateType);
        file.Value(ref m_isFailCondition);
        for (var i = 0; i < NumbersInFile; i++) file.Value(ref Numbers[i]);
    }

    int NumbersInFile => MainObjective.Of(m_taskType)?.Phrase.Numbers ?? 0;
}
