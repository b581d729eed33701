namespace vorn.ai;

/// <summary>
/// The questions in a building's plan. Recruiting follows a table instead, so these plans have no effect; the game only reads them because files
/// contain them.
/// </summary>
public enum pai_condition
{
    pai_none = -1,
    pai_IsEnemyCounyMax = 0,
    pai_SurrodEnemyNumUp = 1,
    pai_SurrodEnemyNumLow = 2,
    pai_hasMyMoveAbleUnite = 3,
    pai_hasEnemyInVision = 4,
    pai_isTargetBuild = 5,
    pai_cityBattleUp = 6,
    pai_hpUp = 7,
    pai_hpLow = 8,
    pai_buildNumPecentUp = 9,
    pai_buildNumPecentLow = 10,
    pai_isInCd = 11,
    pai_hasEnemyUnite = 12,
    pai_hasUniteStand = 13,
}

public enum pai_action { pai_action_none = -1, pai_product_random = 0, pai_product_maxHp = 1, pai_product_maxAtk = 2, pai_product_maxDef = 3, max = 4 }

/// <summary>A step of a building's plan. It has no effect.</summary>
public sealed class PAIData
{
    public int mId;
    [Outside] public pai_condition mCondition = pai_condition.pai_none;
    [Outside] public int mIntvalue;
    [Outside] public pai_action mCurAction = pai_action.pai_action_none;
    [Outside] public int mNextDataId = -1;
    [Outside] public int mOtherId = -1;
    public bool mIsFirst;

    public static PAIData loadData(BinaryReader reader) => new()
    {
        mId = reader.ReadInt32(),
        mIsFirst = reader.ReadBoolean(),
        mCondition = (pai_condition)reader.ReadInt32(),
        mCurAction = (pai_action)reader.ReadInt32(),
        mIntvalue = reader.ReadInt32(),
        mNextDataId = reader.ReadBoolean() ? reader.ReadInt32() : -1,
        mOtherId = reader.ReadBoolean() ? reader.ReadInt32() : -1,
    };
}

/// <summary>The plan of a building. It has no effect, because recruiting follows a table.</summary>
public sealed class ProductAIData
{
    public string mName = "";
    public readonly Dictionary<int, PAIData> mAiDatas = [];
    [Outside] public PAIData? mFirstData;

    [Outside] public PAIData? FirstData => mFirstData;
    [Outside] public PAIData? getAiDataById(int id) => mAiDatas.GetValueOrDefault(id);
}
