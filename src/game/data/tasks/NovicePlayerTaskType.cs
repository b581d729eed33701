namespace vorn.Common;

/// <summary>The actions of the player that a task for new players can count.</summary>
public enum NovicePlayerTaskType
{
    upGradeTroop = 0,
    upGradeGeneral = 1,
    upGradeScience = 2,
    finishSevenOrDailyTask = 3,
    useGeneralPassLevel = 4,
    useTroopPassLevel = 5,
    useGeneralSkill = 6,
    ownTroopCount = 7,
    ownGeneralCount = 8,
    ownTroopToTheLevel = 9,
    ownGeneralToTheLevel = 10,
    upGradeGeneralScience = 11,
    cureSpecialTroop = 12,
    upTroopSkillLev = 13,
    ownAdvancedTroop = 14,
    passChapter = 15,
    ownSpecifiedGeneral = 16,
    pay = 17,
    unlockLevelUpScience = 18,
}
