/// <summary>Languages, by the fixed numbers with which the player's choice is stored.</summary>
public enum SystemLanguage
{
    /// <summary>Any language that the game does not speak.</summary>
    Other = 0,

    Chinese = 6,
    English = 10,
    French = 14,
    German = 15,
    Italian = 21,
    Japanese = 22,
    Spanish = 34,
    ChineseSimplified = 40,
    ChineseTraditional = 41,
}
