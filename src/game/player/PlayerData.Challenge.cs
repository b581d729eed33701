using System.Numerics;

/// <summary>
/// The records of the weekly challenge. By level each has three places: for stars and rewards one a difficulty, which counts from 1, for buffs one a slot.
/// A level gets its places when somebody first asks.
/// </summary>
public static partial class PlayerData
{
    const int Places = 3;

    /// <summary>The stars of each level, a bit each, and the number of stars whose rewards were paid.</summary>
    public static readonly OrderedDictionary<int, List<int>> challengeLevelStarDic = [], challengeLevelRewardsDic = [];

    /// <summary>The buffs chosen for a level; -1 in an empty slot.</summary>
    public static readonly OrderedDictionary<int, List<int>> challengeLevelBuffDic = [];

    /// <summary>Free draws of buffs that were used this week.</summary>
    public static readonly OrderedDictionary<int, int> challengeUseFreeRandomCountDic = [];

    /// <summary>Who went into the present challenge; they learn from it.</summary>
    public static readonly List<int> challengeModeUseGeneralId = [], challengeModeUseTroopId = [];

    /// <summary>Silver and experience gained this week.</summary>
    public static int curGetMoney, curGetExp;

    /// <summary>The week to which the above belongs; -1 is none.</summary>
    public static int challengeDataRefreshCount;

    // Only kept.
    public static readonly OrderedDictionary<int, int> challengeLevelLeftRandomCount = [];
    public static int lastOpenChallengeChapterId;

    static void ResetChallenge()
    {
        challengeLevelStarDic.Clear();
        challengeLevelRewardsDic.Clear();
        challengeLevelBuffDic.Clear();
        challengeLevelLeftRandomCount.Clear();
        challengeModeUseGeneralId.Clear();
        challengeModeUseTroopId.Clear();
        curGetMoney = curGetExp = lastOpenChallengeChapterId = 0;
        ResetChallengeDataForRead();
    }

    public static void ResetChallengeDataForRead()
    {
        challengeUseFreeRandomCountDic.Clear();
        challengeDataRefreshCount = Global.invalid;
    }

    static List<int> PlacesOf(OrderedDictionary<int, List<int>> records, int levelId, int empty = 0)
    {
        if (!records.TryGetValue(levelId, out var places)) records[levelId] = places = [.. Enumerable.Repeat(empty, Places)];
        return places;
    }

    public static void UpdateChallengeLevelStar(int levelId, int difficulty, int star) => PlacesOf(challengeLevelStarDic, levelId)[difficulty - 1] |= 1 << star;

    public static int GetChallengeLevelStarByLevelId(int levelId, int difficulty) =>
        BitOperations.PopCount((uint)PlacesOf(challengeLevelStarDic, levelId)[difficulty - 1] & StarBits);

    public static bool IsGetThisTaskStar(int levelId, int difficulty, int task) => (PlacesOf(challengeLevelStarDic, levelId)[difficulty - 1] >> task & 1) != 0;

    public static int GetChallengeLevelRewardsByLevelID(int levelId, int difficulty) => PlacesOf(challengeLevelRewardsDic, levelId)[difficulty - 1];

    public static void UpdateChallengeLevelRewards(int levelId, int difficulty, int stars) => PlacesOf(challengeLevelRewardsDic, levelId)[difficulty - 1] = stars;

    /// <summary>The record itself: whoever changes it changes the record.</summary>
    public static List<int> GetBuffListByLevelId(int levelId) => PlacesOf(challengeLevelBuffDic, levelId, Global.invalid);

    public static void SetBuffListByIdx(int levelId, int slot, int buff) => GetBuffListByLevelId(levelId)[slot] = buff;

    public static void SetBuffList(int levelId, IReadOnlyList<int> buffs)
    {
        for (var slot = 0; slot < Places; slot++) SetBuffListByIdx(levelId, slot, buffs[slot]);
    }

    public static bool CheckCurLevelHasBuffList(int levelId) => challengeLevelBuffDic.TryGetValue(levelId, out var buffs) && !buffs.Contains(Global.invalid);

    public static void AddRandomBuffCount(int levelId) => challengeUseFreeRandomCountDic[levelId] = challengeUseFreeRandomCountDic.GetValueOrDefault(levelId) + 1;

    public static int GetRandomBuffCount(int levelId)
    {
        challengeUseFreeRandomCountDic.TryAdd(levelId, 0);
        return challengeUseFreeRandomCountDic[levelId];
    }

    public static void AddChallengeUseGeneral(int generalId)
    {
        if (!challengeModeUseGeneralId.Contains(generalId)) challengeModeUseGeneralId.Add(generalId);
    }

    public static void ClearChallengeUseGeneralId() => challengeModeUseGeneralId.Clear();

    public static void AddChallengeModeUseTroopId(int troopId)
    {
        if (!challengeModeUseTroopId.Contains(troopId)) challengeModeUseTroopId.Add(troopId);
    }

    public static void ClearChallengeModeUseTroopId() => challengeModeUseTroopId.Clear();

    /// <summary>A new week begins.</summary>
    public static void ClearMaxAndRandomCountData()
    {
        challengeUseFreeRandomCountDic.Clear();
        curGetMoney = curGetExp = 0;
        saveToFile();
    }

    [Outside] public static int GetCurGetMoney() => curGetMoney;

    [Outside] public static int GetCurGetExp() => curGetExp;

    /// <summary>A week brings only so much.</summary>
    public static void AddRewardMoney(int more) => curGetMoney = Math.Min(curGetMoney + more, ChallengeModeManager.GetMoneyLimitByLevel());

    public static void AddRewardExp(int more) => curGetExp = Math.Min(curGetExp + more, ChallengeModeManager.GetExpLimitByLevel());
}
