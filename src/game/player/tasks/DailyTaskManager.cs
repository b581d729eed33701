/// <summary>The tasks of the day. What a battle contributes is counted here and credited when the battle is saved or won.</summary>
public sealed class DailyTaskManager
{
    public static DailyTaskManager Instance { get; private set; } = new();

    DailyTaskManager() { }

    /// <summary>By kind, in this battle.</summary>
    public readonly Dictionary<pieces_type, int> mKilledEnemies = [], mOccupiedBuildings = [];

    public void collectWillSaveKilledEnemy(pieces_type type) => mKilledEnemies[type] = mKilledEnemies.GetValueOrDefault(type) + 1;

    public void collectWillSaveOccupyedBuilding(pieces_type type) => mOccupiedBuildings[type] = mOccupiedBuildings.GetValueOrDefault(type) + 1;

    public bool isWillSaveInBoardTaskValue() => mKilledEnemies.Count > 0 || mOccupiedBuildings.Count > 0;

    /// <summary>Credits what was counted. There are no tasks yet that it would count for.</summary>
    public void updateInBoardTaskValue() => clearWillSaveInBoardTaskData();

    /// <summary>The battle was left: what it contributed is forgotten.</summary>
    public void clearWillSaveInBoardTaskData()
    {
        mKilledEnemies.Clear();
        mOccupiedBuildings.Clear();
    }

    static void Reset() => Instance = new();
}
