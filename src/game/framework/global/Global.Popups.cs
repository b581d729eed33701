using vorn.popup;

namespace vorn;

/// <summary>What the popup rules want to know of the player.</summary>
public static partial class Global
{
    /// <summary>In a question about the end of a battle: won or lost, for the first time or not.</summary>
    const int Either = 2;

    /// <summary>Binds the rule engine to the game.</summary>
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

    /// <summary>0: the level is the highest open one; 2: that one is higher; 1: it is lower. Right after a battle the one from before it counts.</summary>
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

    /// <summary>The daily reward waits for players who have found their way. The wish stays until its screen has been closed.</summary>
    public static bool isNeedCheckSign() =>
        mWillPopDailySign |= PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) > 3 && !PlayerData.m_isGetDailySignRew;

    public static bool isNeedCheckRate() => mWillPopRate;
}
