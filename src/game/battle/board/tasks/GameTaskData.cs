/// <summary>A main objective: it wins the battle or, as a condition of defeat, loses it.</summary>
public sealed class GameTaskData : TaskTargets
{
    /// <summary>In place of a limit: what was reached in time, or lost before its time was over, stays so.</summary>
    public const int MetInTime = -2, LostForGood = -3;

    public GameMianTask m_taskType = GameMianTask.GameMianTask_none;

    /// <summary>The rounds that it may take; negative is no limit.</summary>
    public int m_TurnNum = -1;

    /// <summary>The same of what was lost for good, for whoever tells how far it was. No file keeps it: mostly the battle is lost, too.</summary>
    public int TimeBeforeLoss;

    /// <summary>Its last round, also when it was lost before; below 1 without a limit.</summary>
    public int LastRound => Math.Max(m_TurnNum, TimeBeforeLoss);

    public OperateType m_operateType = OperateType.type_none;
    public bool m_isFailCondition;

    /// <summary>What it counts up to, in the order in which levels write it. Files hold as many as its kind asks for.</summary>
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
    /// How many units have to arrive: all of them, as far as there is room. The file has no number for fewer,
    /// so each one that may stay away is a place named once more.
    /// </summary>
    public int Arrivals
    {
        get
        {
            var places = Enumerable.Range(0, tileListNum).Select(getTileIdByIndex).Distinct().Count();
            return Math.Min(PiecesNum - (tileListNum - places), places);
        }
    }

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
