using vorn.Common;

/// <summary>Names and numbers that many parts of the game use and that no table contains.</summary>
public static partial class ConstantData
{
    /// <summary>The share of its full strength that a unit in lightning loses at the start of its turn.</summary>
    public const float mLightingHurtPecent = 0.1f;

    /// <summary>The chance of a critical blow, in percent, at which every blow is critical.</summary>
    public const int mCriticalValue = 100;

    public const int MORALE_MIN = 0;

    /// <summary>For how many rounds ruins stay on the board.</summary>
    public const int RUINS_HIDE_ROUND = 2;

    /// <summary>How far a unit moves in a second, in world units.</summary>
    public const float m_unitAnimaMoveSpd = 6;

    // The camera of a battle: its tilt and its field of view in degrees, and the height for which the edges of the map are computed.
    public const float Camera_RotateX = 75;
    public const float Camera_FieldSize = 52;
    public const float Camera_PosY = 10;

    /// <summary>The least time between two rewarded ads on the world map, in seconds.</summary>
    public const int Ads_Time = 60;

    public const int mSevenDayTaskDayCount = 7;

    /// <summary>For how many more days the seven-day activity is open when it opens again.</summary>
    public const int mSevenDayTaskExtraDayCount = 3;

    public const int mRouletterDayCount = 7;

    public const int mEndlessFirstLevel = 1001;

    /// <summary>The main classes of units. Every troop belongs to one of them.</summary>
    public static readonly IReadOnlyList<pieces_type> PIECES_TYPE =
    [
        pieces_type.pieces_type_infantry,
        pieces_type.pieces_type_mountedUnit,
        pieces_type.pieces_type_rangedUnit,
        pieces_type.pieces_type_siegeMachine,
        pieces_type.pieces_type_navy,
    ];

    /// <summary>The name of the music on the world map, for each chapter of the campaign.</summary>
    public static readonly Table<game_ChapterState, string> m_chapter_music_bgm = ChapterMusic();

    static Table<game_ChapterState, string> ChapterMusic()
    {
        var music = new Table<game_ChapterState, string>();
        for (var chapter = game_ChapterState.game_ChapterOne; chapter <= game_ChapterState.game_ChapterTwelve; chapter++)
            music.Add(chapter, (int)chapter switch
            {
                // The chapters in Greece, of Alexander and of the kings after him.
                2 or 4 or 8 => "map_east",
                // The late chapters, for which the music is heavier.
                >= 9 => "map_late",
                _ => "bgmhomepage",
            });
        return music;
    }
}
