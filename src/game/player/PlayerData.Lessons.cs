/// <summary>What the player has been taught.</summary>
public static partial class PlayerData
{
    /// <summary>The open level of the first chapter from which on nobody needs the first guides.</summary>
    const int BeyondFirstGuides = 4;

    /// <summary>Guides that the player has passed, each once.</summary>
    public static readonly List<int> teachedPoint = [];

    public static bool mIsTeachTroopView, mIsTeachGeneralView, mIsteachScienceView, mIsteachCustomGeneral, mIsTeachConscript, mCompleteTeachLevel;

    static void ResetLessons()
    {
        teachedPoint.Clear();
        mIsTeachTroopView = mIsTeachGeneralView = mIsteachScienceView = mIsteachCustomGeneral = mIsTeachConscript = mCompleteTeachLevel = false;
    }

    public static bool isTeachPointChecked(int guideId) => teachedPoint.Contains(guideId);

    /// <summary>Steps of guides that are remembered.</summary>
    internal static void registerGuideDelegate() => GuideManager.addGuideCallback(static step =>
    {
        if (!step.mSavePoint) return;
        addTeachPoint(step.mId);
        saveToFile();
    });

    /// <summary>The player has passed a guide. Whoever calls saves.</summary>
    public static void addTeachPoint(int guideId)
    {
        if (!teachedPoint.Contains(guideId)) teachedPoint.Add(guideId);
    }

    /// <summary>What it teaches, no battle teaches again.</summary>
    public static void FinishFirstLesson()
    {
        mCompleteTeachLevel = true;
        saveToFile();
    }

    /// <summary>Players who are further never see the first guides again.</summary>
    public static void ResetTeachedPoint()
    {
        var won = getOpenLevel(game_ChapterState.game_ChapterOne);
        if (won < BeyondFirstGuides) return;
        foreach (var guide in FirstGuide.All.Where(guide => guide.Won < won))
        {
            addTeachPoint(guide.Start);
            addTeachPoint(guide.End);
        }
        addTeachPoint(FirstGuide.FirstRecruit);
        addTeachPoint(FirstGuide.WayBack);
    }
}
