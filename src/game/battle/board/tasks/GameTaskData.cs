using static GameMianTask;

/// <summary>A main objective: it wins the battle or, as a condition of defeat, loses it.</summary>
public sealed class GameTaskData : TaskTargets
{
    public GameMianTask m_taskType = GameMianTask_none;

    /// <summary>The rounds that it may take; negative is no limit.</summary>
    public int m_TurnNum = -1;

    public OperateType m_operateType = OperateType.type_none;
    public bool m_isFailCondition;

    /// <summary>What it counts up to, by kind.</summary>
    public int TargetValue, KillEnemyValue, ProductBuildingValue, AliveValue, GoldResourceNum, OilResourceNum, IronResourceNum;
    public pieces_type AliveType;

    public static GameTaskData Read(BinaryReader reader)
    {
        var task = new GameTaskData { m_taskType = (GameMianTask)reader.ReadInt32(), m_TurnNum = reader.ReadInt32() };
        task.ReadTargets(reader);
        task.m_operateType = (OperateType)reader.ReadInt32();
        task.m_isFailCondition = reader.ReadBoolean();
        switch (task.m_taskType)
        {
            case GameMianTask_resourceReachToNum: (task.GoldResourceNum, task.OilResourceNum, task.IronResourceNum) = (reader.ReadInt32(), reader.ReadInt32(), reader.ReadInt32()); break;
            case GameMianTask_KillReachToNum: task.TargetValue = reader.ReadInt32(); break;
            case GameMianTask_AlivePiecesReachToNum: (task.AliveType, task.AliveValue) = ((pieces_type)reader.ReadInt32(), reader.ReadInt32()); break;
            case GameMianTask_KillEnemyReachToNum: task.KillEnemyValue = reader.ReadInt32(); break;
            case GameMianTask_ProductBuildingReachToNum: task.ProductBuildingValue = reader.ReadInt32(); break;
        }
        return task;
    }

    public void Write(BinaryWriter writer)
    {
        writer.Write((int)m_taskType);
        writer.Write(m_TurnNum);
        WriteTargets(writer);
        writer.Write((int)m_operateType);
        writer.Write(m_isFailCondition);
        foreach (var number in (ReadOnlySpan<int>)(m_taskType switch
        {
            GameMianTask_resourceReachToNum => [GoldResourceNum, OilResourceNum, IronResourceNum],
            GameMianTask_KillReachToNum => [TargetValue],
            GameMianTask_AlivePiecesReachToNum => [(int)AliveType, AliveValue],
            GameMianTask_KillEnemyReachToNum => [KillEnemyValue],
            GameMianTask_ProductBuildingReachToNum => [ProductBuildingValue],
            _ => [],
        })) writer.Write(number);
    }
}
