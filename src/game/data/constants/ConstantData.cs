using vorn.Common;

/// <summary>Names and numbers that many parts of the game share and no table carries.</summary>
public static partial class ConstantData
{
    /// <summary>The share of its full strength that a unit in lightning loses at the start of its turn.</summary>
    public const float mLightingHurtPecent = 0.1f;

    /// <summary>The rate, in percent, of a unit that always strikes critically.</summary>
    public const int mCriticalValue = 100;

    public const int MORALE_MIN = 0;

    /// <summary>Rounds for which ruins stay on the board.</summary>
    public const int RUINS_HIDE_ROUND = 2;

    /// <summary>Board units that a unit walks in a second.</summary>
    public const float m_unitAnimaMoveSpd = 6;

    // The battle camera: tilt and field of view in degrees, and the height for which the edges of the map are computed.
    public const float Camera_RotateX = 75;
    public const float Camera_FieldSize = 52;
    public const float Camera_PosY = 10;

    /// <summary>Seconds between two rewarded ads on the world map.</summary>
    public const int Ads_Time = 60;

    public const int mSevenDayTaskDayCount = 7;

    /// <summary>Days more when the seven-day activity opens again.</summary>
    public const int mSevenDayTaskExtraDayCount = 3;

    public const int mRouletterDayCount = 7;

    public const int mEndlessFirstLevel = 1001;

    /// <summary>The main classes of units; every troop belongs to one.</summary>
    public static readonly IReadOnlyList<pieces_type> PIECES_TYPE =
    [
        pieces_type.pieces_type_infantry,
        pieces_type.pieces_type_mountedUnit,
        pieces_type.pieces_type_rangedUnit,
        pieces_type.pieces_type_siegeMachine,
        pieces_type.pieces_type_navy,
    ];

    /// <summary>The music of the world map, for each chapter of the campaign.</summary>
    public static readonly Table<game_ChapterState, string> m_chapter_music_bgm = ChapterMusic();

    static Table<game_ChapterState, string> ChapterMusic()
    {
        var music = new Table<game_ChapterState, string>();
        for (var chapter = game_ChapterState.game_ChapterOne; chapter <= game_ChapterState.game_ChapterTwelve; chapter++)
            music.Add(chapter, (int)chapter switch
            {
                // Greece, Alexander and the kings after him.
                2 or 4 or 8 => "map_east",
                // An old empire carries its weight.
                >= 9 => "map_late",
                _ => "bgmhomepage",
            });
        return music;
    }
}
