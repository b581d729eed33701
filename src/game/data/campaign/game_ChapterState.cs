namespace vorn.Common;

/// <summary>The chapters to which levels belong.</summary>
public enum game_ChapterState
{
    game_ChapterNone = 0,
    game_ChapterOne = 1,
    game_ChapterTwo = 2,
    game_ChapterThree = 3,
    game_ChapterFour = 4,
    game_ChapterFive = 5,
    game_ChapterSix = 6,
    game_ChapterSeven = 7,
    game_ChapterEight = 8,
    game_ChapterNine = 9,
    game_ChapterTen = 10,
    game_ChapterEleven = 11,
    game_ChapterTwelve = 12,
    game_MaxChapter = 13,
    game_ActivityChapter = 100, // levels of events
    game_ChallengeChapter = 200, // levels of the challenge mode
}
