/// <summary>Which lessons and guides the player has seen.</summary>
public static partial class PlayerData
{
    /// <summary>The open level of the first chapter from which on players no longer need the first guides.</summary>
    const int BeyondFirstGuides = 4;

    /// <summary>The ids of the guides that the player has passed. Each id is there only once.</summary>
    public static readonly List<int> teachedPoint = [];

    public static bool mIsTeachTroopView, mIsTeachGeneralView, mIsteachScienceView, mIsteachCustomGeneral, mIsTeachConscript, mCompleteTeachLevel;

    static void ResetLessons()
    {
        teachedPoint.Clear();
        mIsTeachTroopView = mIsTeachGeneralView = mIsteachScienceView = mIsteachCustomGeneral = mIsTeachConscript = mCompleteTeachLevel = false;
    }

    public static bool isTeachPointChecked(int guideId) => teachedPoint.Contains(guideId);

    /// <summary>Makes the player's file remember each step of a guide that is marked for it.</summary>
    internal static void registerGuideDelegate() => GuideManager.addGuideCallback(static step =>
    {
        if (!step.mSavePoint) return;
        addTeachPoint(step.mId);
        saveToFile();
    });

    /// <summary>Remembers that the player has passed a guide. The caller saves.</summary>
    public static void addTeachPoint(int guideId)
    {
        if (!teachedPoint.Contains(guideId)) teachedPoint.Add(guideId);
    }

    /// <summary>
    /// Remembers that a new player has declined the first lesson or has come out of it. Until then the title offers it, so that he gets it again after closing the
    /// game in the middle of it.
    /// </summary>
    internal static void PassFirstStart()
    {
        if (!mIsNewPlayer) return;
        Global.OnEventTDU("gui_0_0", "param,1");
        mIsNewPlayer = false;
        saveToFile();
    }

    /// <summary>Remembers that the player has finished the first lesson. What it teaches is not taught again in battles.</summary>
    public static void FinishFirstLesson()
    {
        mCompleteTeachLevel = true;
        PassFirstStart();
        saveToFile();
    }

    /// <summary>Marks the first guides as passed for players who are already further, so that they do not see them again.</summary>
    public static void ResetTeachedPoint()
    {
        var won = getOpenLevel(game_ChapterState.game_ChapterOne);
        if (won < BeyondFirstGuides) return;
        foreach (var guide in FirstGuide.All.Where(guide => guide.Won < won))
        {
            addTeachPoint(guide.Start);
            addTeachPoint(guide.End);
        }
        addTeachPoint(GuideManager.Settlement_Teach_Start);
        addTeachPoint(GuideManager.SettlementBack_Teach_Start);
    }
}
