/// <summary>Counts what a new player does for his tasks.</summary>
public static partial class NovicePlayerTaskManager
{
    /// <summary>
    /// Call this once the troop has its new level, because the second step counts the troops afresh
    /// from SpecialTroopManager. A simple +1 would be wrong there: an upgrade need not bring the
    /// troop to the level that the task asks for.
    /// </summary>
    public static void OnTroopUpgrade()
    {
        Count(NovicePlayerTaskType.upGradeTroop);
        ForEach(NovicePlayerTaskType.ownTroopToTheLevel, UpdateToTheLevelTroopCount);
    }

    public static void OnAddTroop()
    {
        Count(NovicePlayerTaskType.ownTroopCount);
        ForEach(NovicePlayerTaskType.ownTroopToTheLevel, UpdateToTheLevelTroopCount);
    }

    /// <param name="byClick">True when the player has raised the general himself, and not a battle.</param>
    public static void OnGeneralUpgrade(bool byClick)
    {
        if (byClick) Count(NovicePlayerTaskType.upGradeGeneral);
        // The recount also runs after a raise in battle, so a level gained there still counts for
        // tasks that ask for generals of a level.
        ForEach(NovicePlayerTaskType.ownGeneralToTheLevel, UpdateToTheLevelGeneralCount);
    }

    public static void OnAddGeneral()
    {
        Count(NovicePlayerTaskType.ownGeneralCount);
        ForEach(NovicePlayerTaskType.ownGeneralToTheLevel, UpdateToTheLevelGeneralCount);
    }

    /// <summary>
    /// UpdateTaskValue keeps the higher number, so a smaller count than before takes no progress
    /// away.
    /// </summary>
    [Outside] public static void OnUpdateGeneralCount(int count) => ForEach(NovicePlayerTaskType.ownGeneralCount, task => UpdateTaskValue(task.mId, count));

    public static void OnScienceUpgrade() => Count(NovicePlayerTaskType.upGradeScience);
    public static void OnUnlockLevelUpScience() => Count(NovicePlayerTaskType.unlockLevelUpScience);
    public static void OnSevenOrDailyTaskFinish() => Count(NovicePlayerTaskType.finishSevenOrDailyTask);
    [Outside] public static void OnUseGeneralSkill() => Count(NovicePlayerTaskType.useGeneralSkill);
    public static void OnGeneralSkillUpgrade() => Count(NovicePlayerTaskType.upGradeGeneralScience);
    public static void OnTroopSkillUpgrade() => Count(NovicePlayerTaskType.upTroopSkillLev);
    public static void CureSpecialTroop() => Count(NovicePlayerTaskType.cureSpecialTroop);
    public static void OnOwnAdvancedTroop() => Count(NovicePlayerTaskType.ownAdvancedTroop);
    public static void BuyAnyShopItem() => Count(NovicePlayerTaskType.pay);

    public static void OnOwnSpecifiedGeneral() => ForEach(NovicePlayerTaskType.ownSpecifiedGeneral, static task =>
    {
        if (GeneralManager.Instance.hasGeneral(Parameter(task, "generalId"))) AddTaskValue(task.mId, 1);
    });

    /// <summary>Counts a victory. A chapter counts as won when its whole main line is open.</summary>
    public static void OnPassLevel() => ForEach(NovicePlayerTaskType.passChapter, static task =>
    {
        var chapter = Parameter(task, "chapter");
        // Chapters count from 1 but m_maxLevel from 0: chapter 3 reads m_maxLevel[2]. The task's
        // row must name its chapter, because Parameter returns 0 for a missing one and the index
        // would be -1.
        if (PlayerData.getOpenLevel((game_ChapterState)chapter) >= Global.m_maxLevel[chapter - 1]) AddTaskValue(task.mId, 1);
    });

    public static void UpdateToTheLevelTroopCount(NovicePlayerTask task)
    {
        // A count of 0 is not stored. RetraceTask works only while mTaskValues is empty, and
        // IsTaskFinish needs an entry before it looks at anything else.
        if (task.mType == NovicePlayerTaskType.ownTroopToTheLevel && TroopsAtLevel(task) is > 0 and var count) UpdateTaskValue(task.mId, count);
    }

    public static void UpdateToTheLevelGeneralCount(NovicePlayerTask task)
    {
        if (task.mType == NovicePlayerTaskType.ownGeneralToTheLevel && GeneralsAtLevel(task) is > 0 and var count) UpdateTaskValue(task.mId, count);
    }

    static void Count(NovicePlayerTaskType type) => ForEach(type, static task => AddTaskValue(task.mId, 1));

    /// <summary>
    /// Goes through the table of tasks and not mTaskValues, so tasks without progress are reached
    /// too, and the callback may add entries to mTaskValues during the loop. Tasks whose reward is
    /// taken go on counting, and values may pass the target.
    /// </summary>
    static void ForEach(NovicePlayerTaskType type, Action<NovicePlayerTask> count)
    {
        foreach (var task in GameConfigData.mNovicePlayerTask.Values)
            if (task.mType == type) count(task);
    }
}
