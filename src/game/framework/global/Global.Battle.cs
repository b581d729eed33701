namespace vorn;

/// <summary>
/// The chosen battle as the screens know it. Each of these names is a view of <see cref="Battles.Chosen"/>: the world map turns chapters with them,
/// and a screen that prepares a battle may fill them in one after the other. A running battle keeps its own description and is not changed by them.
/// </summary>
public static partial class Global
{
    /// <summary>The chapter that the world map shows; from its preparation on, that of the battle. The map itself remembers its own (<see cref="originalChapter"/>).</summary>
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

    /// <summary>The level being played: its place in the chapter's list.</summary>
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

    public static int CurGameDifficulty
    {
        get => Battles.Chosen.Difficulty;
        set => Battles.Chosen = Battles.Chosen with { Difficulty = value };
    }

    /// <summary>The effects of a challenge.</summary>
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

    /// <summary>The battle starts from its saved state, not from the level. Once it runs, the board knows whether it was taken up.</summary>
    [Outside] public static bool mIsLoadLevelRecord
    {
        get => Battles.Chosen.GoesOn;
        set => Battles.Chosen = Battles.Chosen with { GoesOn = value };
    }

    /// <summary>The same as <see cref="mIsLoadLevelRecord"/>: a battle that is taken up comes from its file.</summary>
    [Outside] public static bool mIsRemuseGame
    {
        get => mIsLoadLevelRecord;
        set => mIsLoadLevelRecord = value;
    }
}
