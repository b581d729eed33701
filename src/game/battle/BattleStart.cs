/// <summary>
/// How a battle begins. Whoever opens one describes it: <c>BattleStart.Of(chapter, index) with { Troops = troops }</c>.
/// The board keeps the description as long as it lives, and nothing changes it.
/// </summary>
public sealed record BattleStart
{
    public GameMode Mode { get; init; } = GameMode.GAME_MODE_MISSION;

    public game_ChapterState Chapter { get; init; } = game_ChapterState.game_ChapterOne;

    /// <summary>Its place in the list of its chapter, or in that of the challenges; -1 for a board that has none.</summary>
    public int Level { get; init; }

    /// <summary>In endless mode: the row of its table.</summary>
    public int EndlessLevel { get; init; } = Global.invalid;

    /// <summary>The country that the player commands.</summary>
    public CountryType Country { get; init; } = CountryType.type_Rome;

    /// <summary>Of a challenge: 1, 2 or 3.</summary>
    public int Difficulty { get; init; } = 1;

    /// <summary>Of a challenge: the effects that the player drew for it. As many of them count as it is hard.</summary>
    public IReadOnlyList<int> Buffs { get; init; } = [];

    /// <summary>The player's own troops that he brings, by their index in his roster, in the order of their legions.</summary>
    public IReadOnlyList<int> Troops { get; init; } = [];

    /// <summary>The saved battle is taken up, if there is one.</summary>
    public bool GoesOn { get; init; }

    /// <summary>The saved battle need not lie on the level's own ground: tests fight on boards that no level has.</summary>
    internal bool IsOnAnyGround { get; init; }

    /// <summary>The computer plays the user's side, too.</summary>
    public bool PlaysForUser { get; init; }

    /// <summary>Off for those who know their way.</summary>
    public bool Teaches { get; init; } = true;

    /// <summary>Off when nobody looks on: what can be computed at once is not played.</summary>
    public bool IsWatched { get; init; } = true;

    /// <summary>The board of a battle that has no row in the tables.</summary>
    string bareBoard = "";

    /// <summary>The first lesson. What others have from the tables stands here.</summary>
    public static BattleStart Tutorial => new() { Level = Global.invalid, Country = CountryType.type_teach, bareBoard = TutorialBoard };

    /// <summary>The screen after the first lesson: for a new player the map, for whoever takes it again where he did so.</summary>
    public View_Id LeadsTo { get; init; } = View_Id.bigMap;

    internal const string TutorialBoard = "Level_Tutorial";
    const int Teacher = 101;

    /// <summary>A level of the campaign or of an event.</summary>
    public static BattleStart Of(game_ChapterState chapter, int level) =>
        new() { Chapter = chapter, Level = level, Country = GameConfigData.mLevelDatas[chapter][level].m_country };

    /// <param name="level">Its place in the list of challenges.</param>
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

    /// <summary>The file from which a board's battle begins.</summary>
    internal static string LevelFile(string board) => World.Current.Folders.Streaming + Folders.Inside(board[(board.LastIndexOf('/') + 1)..]) + ".assets";

    /// <summary>The battle that is saved in a file, or null.</summary>
    internal static BattleStart? SavedIn(string file) =>
        GameConfigData.mLevelDatas.SelectMany(static chapter => Enumerable.Range(0, chapter.Value.Count).Select(level => Of(chapter.Key, level)))
            .Concat(Enumerable.Range(0, Challenges?.Count ?? 0).Select(static level => OfChallenge(level, difficulty: 1)))
            .Concat(GameConfigData.mEndLessLevelDataConfig.Keys.Select(OfEndless))
            .FirstOrDefault(battle => battle.SaveFile == file);

    /// <param name="level">The id of its row.</param>
    public static BattleStart OfEndless(int level) => new() { Mode = GameMode.GAME_MODE_ENDLESS, Level = Global.invalid, EndlessLevel = level };

    /// <summary>
    /// The level that is fought on a board. One outside the campaign is fought all the same, but never saved. Whoever asks for a board knows his way,
    /// so only the first lesson teaches there.
    /// </summary>
    /// <param name="board">Its name, such as "Level_101".</param>
    public static BattleStart On(string board)
    {
        if (!Global.m_initRes) GameLoader.initData();
        if (board == TutorialBoard) return Tutorial;
        foreach (var (chapter, levels) in GameConfigData.mLevelDatas)
            for (var i = 0; i < levels.Count; i++)
                if (levels[i].mPrefab == board || levels[i].mPrefab.EndsWith("/" + board, StringComparison.Ordinal)) return Of(chapter, i) with { Teaches = false };
        return new() { Level = Global.invalid, bareBoard = board };
    }

    /// <summary>The same battle with the troops of these legions, in the order of their armies. Who has no strength left stays at home.</summary>
    public BattleStart With(IEnumerable<LegionData> legions) => this with
    {
        Troops = [.. legions.SelectMany(static legion => legion.Armies).Select(static army => army.mSpecialTroopId).Distinct()
            .Where(static troop => SpecialTroopManager.Instance.getTroopData(troop)?.getHpPercent() > 0).Take(BoardData.TroopSlots)],
    };

    /// <summary>In the endless war everybody is at full strength, whatever he suffered elsewhere.</summary>
    public float StrengthOf(SpecialTroop troop) => Mode == GameMode.GAME_MODE_ENDLESS ? 1 : troop.getHpPercent();

    /// <summary>What the tables say about the level. Endless battles and bare boards have no such row.</summary>
    public LevelData? Row => Mode switch
    {
        GameMode.GAME_MODE_ENDLESS => null,
        GameMode.GAME_MODE_CHALLENGE => GameConfigData.mChallengeLevelDatas.GetValueOrDefault(game_ChapterState.game_ChallengeChapter)?.ElementAtOrDefault(Level),
        _ => GameConfigData.mLevelDatas.GetValueOrDefault(Chapter)?.ElementAtOrDefault(Level),
    };

    public EndLessLevelData? EndlessRow => Mode == GameMode.GAME_MODE_ENDLESS ? GameConfigData.mEndLessLevelDataConfig.GetValueOrDefault(EndlessLevel) : null;

    /// <summary>The id of the level's row, or -1.</summary>
    public int Id => EndlessRow?.mId ?? Row?.mId ?? Global.invalid;

    public string Name => IsLesson ? Msg.getMsgByKey("tutorial.name") : EndlessRow?.mName ?? Row?.mName ?? "";
    public string Description => IsLesson ? Msg.getMsgByKey("tutorial.intro") : EndlessRow?.mDescrib ?? Row?.mDescrib ?? "";
    public string Board => EndlessRow?.mPrefab ?? Row?.mPrefab ?? bareBoard;
    public string Music => EndlessRow?.mMusic ?? Row?.mMusic ?? MusicChoice.Battle;
    public int Population => EndlessRow?.mPopulation ?? Row?.m_population ?? 0;

    /// <summary>The general who introduces it.</summary>
    public int Introducer => IsLesson ? Teacher : EndlessRow?.mGeneralLh ?? Row?.mGeneralLh ?? Global.invalid;

    /// <summary>A general who fights in this battle whether he belongs to the player or not; none but him.</summary>
    public int? Lent => IsLesson ? Teacher : null;

    /// <summary>The first lesson, which belongs to no chapter: nothing in it is saved or counts for anything.</summary>
    public bool IsLesson => Country == CountryType.type_teach;

    /// <summary>Its lessons are for whoever has not won it yet. Nobody needs them where the computer plays.</summary>
    public bool MayTeach => Teaches && !PlaysForUser && (IsLesson || Mode == GameMode.GAME_MODE_MISSION && Row != null && Level >= PlayerData.getOpenLevel(Chapter));

    /// <summary>It belongs to the campaign, an event or the challenges. Who fights in it is away until it ends.</summary>
    public bool IsOfCampaign => Mode is GameMode.GAME_MODE_MISSION or GameMode.GAME_MODE_CHALLENGE;

    /// <summary>Where it is saved.</summary>
    public string SaveFile => Global.mWritePath + Board[(Board.LastIndexOf('/') + 1)..] + Mode switch
    {
        GameMode.GAME_MODE_ENDLESS => "_endless",
        GameMode.GAME_MODE_CHALLENGE => Global.ChallengeModeFilePath,
        _ => "",
    } + ".assets";
}
