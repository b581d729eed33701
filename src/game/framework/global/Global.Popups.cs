using vorn.popup;

namespace vorn;

/// <summary>Answers questions of the popup rules, such as whether the player has won the last battle.</summary>
public static partial class Global
{
    /// <summary>The value in a popup rule that accepts both answers: won or lost, the first time or not.</summary>
    const int Either = 2;

    /// <summary>Connects the popup rules with the functions that answer their questions.</summary>
    internal static void BindPopups()
    {
        PopupManager.MissionOpenDelegate = compareHighestOpenLevel;
        PopupManager.OnPopupTrigged = showConfigPopup;
        PopupManager.OnGetItemNumDelegate = getItemNum;
        PopupManager.HadRate = hadRate;
        PopupManager.HadSign = hadSignRew;
        PopupManager.CompareFirstFlushLevel = compareFirstFlushLevel;
        PopupManager.CompareLastFinishLevelState = compareLastFinishLevelState;
        PopupManager.ClearAfterTrigger = ClearAfterPopupTrigger;
        PopupManager.NeedCheckSign = isNeedCheckSign;
        PopupManager.NeedCheckRate = isNeedCheckRate;
    }

    /// <summary>Compares a level with the highest one that is open. 0: equal; 2: the open one is higher; 1: it is lower. Right after a battle, what was open before it counts.</summary>
    public static int compareHighestOpenLevel(int levelId)
    {
        var highest = mBeforeLevelFlushHighLevelId != invalid ? mBeforeLevelFlushHighLevelId : PlayerData.getHighOpenLevel();
        return highest == levelId ? 0 : highest > levelId ? 2 : 1;
    }

    public static bool compareLastFinishLevelState(int levelId, int win) =>
        mLastFinishLevelId != invalid && (levelId == invalid || levelId == mLastFinishLevelId) && lastFinishLevelWinState(win);

    public static bool lastFinishLevelWinState(int win) => win == Either || win == mLastFinishLevelWinState;

    public static bool compareFirstFlushLevel(int first) => first == Either || first == (mIsFirstFlushLevel ? 1 : 0);

    public static void ClearAfterPopupTrigger()
    {
        mLastFinishLevelWinState = 0;
        mLastFinishLevelId = mBeforeLevelFlushHighLevelId = invalid;
    }

    public static bool hadRate() => PlayerData.m_hasClickCommentNow;

    public static bool hadSignRew() => PlayerData.m_isGetDailySignRew;

    /// <summary>True when the daily reward should come up: it is not taken yet, and the player has won some battles. It stays true until the screen was closed.</summary>
    public static bool isNeedCheckSign() =>
        mWillPopDailySign |= PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) > 3 && !PlayerData.m_isGetDailySignRew;

    public static bool isNeedCheckRate() => mWillPopRate;
}
