/// <summary>
/// Describes how a battle begins, as in <c>BattleStart.Of(chapter, index) with { Troops = troops }</c>. The board keeps this description for the
/// whole battle, and nothing changes it.
/// </summary>
public sealed record BattleStart
{
    public GameMode Mode { get; init; } = GameMode.GAME_MODE_MISSION;

    public game_ChapterState Chapter { get; init; } = game_ChapterState.game_ChapterOne;

    /// <summary>The level's index in the list of its chapter, or in the list of challenges; -1 for a board that is in no list.</summary>
    public int Level { get; init; }

    /// <summary>The id of the level in the table of the endless war. -1 in all other modes.</summary>
    public int EndlessLevel { get; init; } = Global.invalid;

    /// <summary>The country that the player commands.</summary>
    public CountryType Country { get; init; } = CountryType.type_Rome;

    /// <summary>How hard a challenge is: 1, 2 or 3.</summary>
    public int Difficulty { get; init; } = 1;

    /// <summary>The effects that the player drew for a challenge. Its difficulty says how many of them count.</summary>
    public IReadOnlyList<int> Buffs { get; init; } = [];

    /// <summary>The player's own troops that fight in this battle, by their index among all his troops, in the order of their legions.</summary>
    public IReadOnlyList<int> Troops { get; init; } = [];

    /// <summary>True to continue the saved battle, if there is one.</summary>
    public bool GoesOn { get; init; }

    /// <summary>True when a saved battle may be read for a board other than its level's own. Tests fight on boards that no level has.</summary>
    internal bool IsOnAnyGround { get; init; }

    /// <summary>True when the computer plays the user's side, too.</summary>
    public bool PlaysForUser { get; init; } = GameLoader.playsForUser;

    /// <summary>False for a battle without lessons, for players who know the game.</summary>
    public bool Teaches { get; init; } = true;

    /// <summary>False when nobody watches the battle: then its animations are left out.</summary>
    public bool IsWatched { get; init; } = true;

    /// <summary>The name of the board, for a battle that has no row in the tables of levels.</summary>
    string bareBoard = "";

    /// <summary>The battle of the first lesson. It has no row in the tables of levels, so its country and board are set here.</summary>
    public static BattleStart Tutorial => new() { Level = Global.invalid, Country = CountryType.type_teach, bareBoard = TutorialBoard };

    /// <summary>The screen after the first lesson: the world map for a new player, or the screen from which a player started the lesson again.</summary>
    public View_Id LeadsTo { get; init; } = View_Id.bigMap;

    internal const string TutorialBoard = "Level_Tutorial";
    const int Teacher = 101;

    /// <summary>A level of the campaign or of an event.</summary>
    public static BattleStart Of(game_ChapterState chapter, int level) =>
        new() { Chapter = chapter, Level = level, Country = GameConfigData.mLevelDatas[chapter][level].m_country };

    /// <param name="level">The level's index in the list of challenges.</param>
    public static BattleStart OfChallenge(int level, int difficulty)
    {
        var row = GameConfigData.mChallengeLevelDatas[game_ChapterState.game_ChallengeChapter][level];
        return new()
        {
            Mode = GameMode.GAME_MODE_CHALLENGE, Chapter = game_ChapterState.game_ChallengeChapter, Level = level, Difficulty = difficulty, Country = row.m_country,
            Buffs = PlayerData.CheckCurLevelHasBuffList(row.mId) ? [.. PlayerData.GetBuffListByLevelId(row.mId)] : [],
        };
    }

    static List<LevelData>? Challenges => GameConfigData.mChallengeLevelDatas.GetValueOrDefault(game_ChapterState.game_ChallengeChapter);

    /// <summary>The challenge that is fought on a board, or null.</summary>
    public static BattleStart? OfChallengeOn(string board, int difficulty)
    {
        if (!Global.m_initRes) GameLoader.initData();
        var level = Challenges?.FindIndex(row => row.mPrefab == board) ?? -1;
        return level < 0 ? null : OfChallenge(level, difficulty);
    }

    /// <summary>The path of the level file that describes the board at the start of the battle.</summary>
    internal static string LevelFile(string board) => World.Current.Folders.Streaming + Folders.Inside(board[(board.LastIndexOf('/') + 1)..]) + ".assets";

    /// <summary>The battle that is saved in this file, or null if the file belongs to no level.</summary>
    internal static BattleStart? SavedIn(string file) =>
        GameConfigData.mLevelDatas.SelectMany(static chapter => Enumerable.Range(0, chapter.Value.Count).Select(level => Of(chapter.Key, level)))
            .Concat(Enumerable.Range(0, Challenges?.Count ?? 0).Select(static level => OfChallenge(level, difficulty: 1)))
            .Concat(GameConfigData.mEndLessLevelDataConfig.Keys.Select(OfEndless))
            .FirstOrDefault(battle => battle.SaveFile == file);

    /// <param name="level">The id of the level in the table of the endless war.</param>
    public static BattleStart OfEndless(int level) => new() { Mode = GameMode.GAME_MODE_ENDLESS, Level = Global.invalid, EndlessLevel = level };

    /// <summary>
    /// The level that is fought on a board. A board outside the campaign can be played, too, but is never saved. Only the first lesson teaches here,
    /// because this is for developers and tests.
    /// </summary>
    /// <param name="board">The name of the board, such as "Level_101".</param>
    public static BattleStart On(string board)
    {
        if (!Global.m_initRes) GameLoader.initData();
        if (board == TutorialBoard) return Tutorial;
        foreach (var (chapter, levels) in GameConfigData.mLevelDatas)
            for (var i = 0; i < levels.Count; i++)
                if (levels[i].mPrefab == board || levels[i].mPrefab.EndsWith("/" + board, StringComparison.Ordinal)) return Of(chapter, i) with { Teaches = false };
        return new() { Level = Global.invalid, bareBoard = board };
    }

    /// <summary>This battle with the troops of these legions, in the order of their armies. Troops without any strength left stay at home.</summary>
    public BattleStart With(IEnumerable<LegionData> legions) => this with
    {
        Troops = [.. legions.SelectMany(static legion => legion.Armies).Select(static army => army.mSpecialTroopId).Distinct()
            .Where(static troop => SpecialTroopManager.Instance.getTroopData(troop)?.getHpPercent() > 0).Take(BoardData.TroopSlots)],
    };

    /// <summary>
    /// The share of its strength with which a troop begins the battle. In the endless war it is always 1, whatever the troop has lost elsewhere.
    /// </summary>
    public float StrengthOf(SpecialTroop troop) => Mode == GameMode.GAME_MODE_ENDLESS ? 1 : troop.getHpPercent();

    /// <summary>The level's row in the tables. Null for endless battles and for boards outside the campaign.</summary>
    public LevelData? Row => Mode switch
    {
        GameMode.GAME_MODE_ENDLESS => null,
        GameMode.GAME_MODE_CHALLENGE => GameConfigData.mChallengeLevelDatas.GetValueOrDefault(game_ChapterState.game_ChallengeChapter)?.ElementAtOrDefault(Level),
        _ => GameConfigData.mLevelDatas.GetValueOrDefault(Chapter)?.ElementAtOrDefault(Level),
    };

    public EndLessLevelData? EndlessRow => Mode == GameMode.GAME_MODE_ENDLESS ? GameConfigData.mEndLessLevelDataConfig.GetValueOrDefault(EndlessLevel) : null;

    /// <summary>The id of the level's row, or -1 if it has none.</summary>
    public int Id => EndlessRow?.mId ?? Row?.mId ?? Global.invalid;

    public string Name => IsLesson ? Msg.getMsgByKey("tutorial.name") : EndlessRow?.mName ?? Row?.mName ?? "";
    public string Description => IsLesson ? Msg.getMsgByKey("tutorial.intro") : EndlessRow?.mDescrib ?? Row?.mDescrib ?? "";
    public string Board => EndlessRow?.mPrefab ?? Row?.mPrefab ?? bareBoard;
    public string Music => EndlessRow?.mMusic ?? Row?.mMusic ?? MusicChoice.Battle;
    public int Population => EndlessRow?.mPopulation ?? Row?.m_population ?? 0;

    /// <summary>The direction in which the units of the user's side look at first; null if the level does not set it. The next property is for the enemies.</summary>
    internal PiecesLogic.direction? Facing => (PiecesLogic.direction?)(EndlessRow?.mPlayerUnitInitDir ?? Row?.mPlayerUnitInitDir);
    internal PiecesLogic.direction? FacingOfEnemies => (PiecesLogic.direction?)(EndlessRow?.mEnemyUnitInitDir ?? Row?.mEnemyUnitInitDir);

    /// <summary>The id of the general who introduces the level, or -1.</summary>
    public int Introducer => IsLesson ? Teacher : EndlessRow?.mGeneralLh ?? Row?.mGeneralLh ?? Global.invalid;

    /// <summary>The id of a general who is lent to the player for this battle, whether he owns him or not. Null if the player uses his own generals.</summary>
    public int? Lent => IsLesson ? Teacher : null;

    /// <summary>True for the first lesson. It belongs to no chapter, and nothing in it is saved or counts for the player.</summary>
    public bool IsLesson => Country == CountryType.type_teach;

    /// <summary>True when lessons may appear: the player has not won this level yet, and the computer does not play for him.</summary>
    public bool MayTeach => Teaches && !PlaysForUser && (IsLesson || Mode == GameMode.GAME_MODE_MISSION && Row != null && Level >= PlayerData.getOpenLevel(Chapter));

    /// <summary>True for battles of the campaign, of an event or of the challenges. Troops that fight in one cannot be used elsewhere until it ends.</summary>
    public bool IsOfCampaign => Mode is GameMode.GAME_MODE_MISSION or GameMode.GAME_MODE_CHALLENGE;

    /// <summary>The path of the file in which this battle is saved.</summary>
    public string SaveFile => Global.mWritePath + Board[(Board.LastIndexOf('/') + 1)..] + Mode switch
    {
        GameMode.GAME_MODE_ENDLESS => "_endless",
        GameMode.GAME_MODE_CHALLENGE => Global.ChallengeModeFilePath,
        _ => "",
    } + ".assets";
}
