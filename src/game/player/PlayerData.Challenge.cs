using System.Numerics;

/// <summary>
/// The player's results in the weekly challenge, by the id of a level. Each list has three places: one for each difficulty, or in the list of buffs one for each slot.
/// A level gets its list when code first asks for it.
/// </summary>
public static partial class PlayerData
{
    const int Places = 3;

    /// <summary>The player's stars in each level, one bit for each star. The second map has the number of stars whose rewards he has received.</summary>
    public static readonly OrderedDictionary<int, List<int>> challengeLevelStarDic = [], challengeLevelRewardsDic = [];

    /// <summary>The buffs that the player has chosen for a level; -1 for an empty slot.</summary>
    public static readonly OrderedDictionary<int, List<int>> challengeLevelBuffDic = [];

    /// <summary>How many free draws of buffs the player has used this week, for each level.</summary>
    public static readonly OrderedDictionary<int, int> challengeUseFreeRandomCountDic = [];

    /// <summary>The ids of the generals and of the troops who fight in the present challenge. They get experience for it.</summary>
    public static readonly List<int> challengeModeUseGeneralId = [], challengeModeUseTroopId = [];

    /// <summary>The silver and the experience that the player has got from this week's challenges.</summary>
    public static int curGetMoney, curGetExp;

    /// <summary>The number of the week to which <see cref="curGetMoney"/> and <see cref="curGetExp"/> belong; -1 for none.</summary>
    public static int challengeDataRefreshCount;

    // Values that the game no longer uses, and only keeps in the file.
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

    /// <summary>The most stars that the player has won in a challenge at any one difficulty; 0 if he has never won it.</summary>
    public static int MostChallengeStars(int levelId) => Enumerable.Range(1, Places).Max(difficulty => GetChallengeLevelStarByLevelId(levelId, difficulty));

    public static bool IsGetThisTaskStar(int levelId, int difficulty, int task) => (PlacesOf(challengeLevelStarDic, levelId)[difficulty - 1] >> task & 1) != 0;

    public static int GetChallengeLevelRewardsByLevelID(int levelId, int difficulty) => PlacesOf(challengeLevelRewardsDic, levelId)[difficulty - 1];

    public static void UpdateChallengeLevelRewards(int levelId, int difficulty, int stars) => PlacesOf(challengeLevelRewardsDic, levelId)[difficulty - 1] = stars;

    /// <summary>The buffs that the player has chosen for a level. Code that changes this list changes the player's state.</summary>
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

    /// <summary>Starts a new week of the challenge: silver, experience and free draws count from 0 again.</summary>
    public static void ClearMaxAndRandomCountData()
    {
        challengeUseFreeRandomCountDic.Clear();
        curGetMoney = curGetExp = 0;
        saveToFile();
    }

    [Outside] public static int GetCurGetMoney() => curGetMoney;

    [Outside] public static int GetCurGetExp() => curGetExp;

    /// <summary>Adds silver to what this week's challenges have brought. There is a limit for each week.</summary>
    public static void AddRewardMoney(int more) => curGetMoney = Math.Min(curGetMoney + more, ChallengeModeManager.GetMoneyLimitByLevel());

    public static void AddRewardExp(int more) => curGetExp = Math.Min(curGetExp + more, ChallengeModeManager.GetExpLimitByLevel());
}
