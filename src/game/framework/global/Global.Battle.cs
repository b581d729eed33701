namespace vorn;

/// <summary>
/// The chosen battle, by the names that screens use. All values but the difficulty are stored in <see cref="Battles.Chosen"/>: the world map changes the chapter with them,
/// and a screen that prepares a battle may set one after the other. A battle that is under way keeps its own description and is not changed by them.
/// </summary>
public static partial class Global
{
    /// <summary>The chapter that the world map shows. While a battle is prepared or fought, it is the chapter of that battle, and <see cref="originalChapter"/> is that of the map.</summary>
    public static game_ChapterState m_curSelectChapter
    {
        get => Battles.Chosen.Chapter;
        set => Battles.Chosen = Battles.Chosen with { Chapter = value };
    }

    public static GameMode mCurGameMode
    {
        get => Battles.Chosen.Mode;
        set => Battles.Chosen = Battles.Chosen with { Mode = value };
    }

    /// <summary>The chosen level, as its place in the list of its chapter.</summary>
    public static int m_curFightLevel
    {
        get => Battles.Chosen.Level;
        set => Battles.Chosen = Battles.Chosen with { Level = value };
    }

    [Outside] public static int CurfightLevel
    {
        get => m_curFightLevel;
        set => m_curFightLevel = value;
    }

    /// <summary>The country that the player commands.</summary>
    public static CountryType m_curSelectCountry
    {
        get => Battles.Chosen.Country;
        set => Battles.Chosen = Battles.Chosen with { Country = value };
    }

    /// <summary>The difficulty that the player chose last for a challenge: 1, 2 or 3. It outlasts the chosen battle.</summary>
    public static int CurGameDifficulty { get; set; }

    /// <summary>The ids of the effects that change the battle of a challenge.</summary>
    public static IReadOnlyList<int> CurSelectBuffId
    {
        get => Battles.Chosen.Buffs;
        set => Battles.Chosen = Battles.Chosen with { Buffs = value };
    }

    /// <summary>The player's own troops in this battle.</summary>
    [Outside] public static int[] m_troopIdxInGame
    {
        get => [.. Battles.Chosen.Troops];
        set => Battles.Chosen = Battles.Chosen with { Troops = value };
    }

    [Outside] public static bool isHaveLegionInLevelGame() => Battles.Chosen.Troops.Count > 0;

    /// <summary>True when the battle goes on from its saved state instead of beginning anew. It counts only until the battle runs.</summary>
    [Outside] public static bool mIsLoadLevelRecord
    {
        get => Battles.Chosen.GoesOn;
        set => Battles.Chosen = Battles.Chosen with { GoesOn = value };
    }

    /// <summary>Another name for <see cref="mIsLoadLevelRecord"/>: true when the battle goes on from its saved state.</summary>
    [Outside] public static bool mIsRemuseGame
    {
        get => mIsLoadLevelRecord;
        set => mIsLoadLevelRecord = value;
    }
}
