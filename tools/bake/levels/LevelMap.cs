/*
 * Turns the text of a level file into a BoardData and a starting point for the camera. The
 * constructor does the work: Split sorts the lines into sections, then the sections fill Data in a
 * fixed order, because later ones look up what earlier ones made. The readers of objectives,
 * scripts and lessons get this map, so that they can ask it for tiles, players, legions and tags.
 * Each line keeps its number in the file, so that a fault can point to it.
 */
using System.Globalization;
using Bake.Tables;

namespace Bake.Levels;

/// <summary>The map file of one level, read section by section. LEVELS.md beside the maps describes it.</summary>
sealed class LevelMap
{
    /// <summary>
    /// RowStep is three quarters of TileHeight (1.85 * 0.75 = 1.3875), because the rows interlock.
    /// PlaceOf centres the columns on 0: with 3 columns, column 0 of row 0 lies at X -1.6, and that
    /// of row 1 half a tile further, at -0.8.
    /// </summary>
    const float TileWidth = 1.6f, TileHeight = 1.85f, RowStep = 1.3875f;

    readonly string file;
    readonly SheetRow level;
    readonly UnitNames kinds;
    readonly Dictionary<string, Player> players = [];
    readonly Dictionary<string, List<(int Line, string Text)>> sections = [];
    /// <summary>
    /// Guids count up in the order of the units section. Starting above 0 keeps them apart from the
    /// -1 of the ground.
    /// </summary>
    int nextGuid = 1;

    public LevelMap(string file, string[] lines, SheetRow level, UnitNames kinds, GroundLetters letters, LevelNames names)
    {
        (this.file, this.level, this.kinds) = (file, level, kinds);
        Split(lines);
        ReadGround(letters);
        ReadSides();
        foreach (var (line, text) in Section("units")) ReadUnit(new(this, line, text), names);
        var objectives = new ObjectiveWords(kinds);
        Data.m_GameTask = [.. Section("objectives").Select(entry => objectives.Main(new(this, entry.Line, entry.Text)))];
        Data.mBranchTask = [.. Section("also", isNeeded: false).Select((entry, index) => objectives.Side(new(this, entry.Line, entry.Text), index))];
        Data.mGameEvents = new ScriptWords(this, kinds, names).Read(Section("scripts", isNeeded: false));
        Data.mGameTeachs = new LessonWords(this, kinds, names).Read(Section("lessons", isNeeded: false));
        // Comes after the scripts are read, because they can bring generals, too.
        CheckLeaders(names);
        Data.mEnemyHpPecent = level.Int("enemy_hp_percent") / 100f;
        // Only the first line of the section counts. Without one, Middle needs something of the
        // user's on the board.
        View = Section("camera", isNeeded: false) is [var view, ..] ? PlaceOf(new MapWords(this, view.Line, view.Text).Tile()) : Middle();
    }

    public BoardData Data { get; } = new() { m_tileW = TileWidth, m_tileH = TileHeight };

    /// <summary>The point that the camera shows first: the middle between the user's units.</summary>
    public (float X, float Z) View { get; }

    public ContentFault Fault(int line, string reason) => new(file, line, reason);

    void Split(string[] lines)
    {
        List<(int, string)>? section = null;
        for (var i = 0; i < lines.Length; i++)
        {
            // Blanks at the start stay, because the tiles in odd rows of the ground begin one sign
            // later. Those at the end go, which is why ReadGround puts a blank for a missing last
            // sign.
            var text = lines[i].TrimEnd();
            if (text.Length == 0 || text.TrimStart().StartsWith("//", StringComparison.Ordinal)) continue;
            if (text is "ground" or "sides" or "units" or "objectives" or "also" or "scripts" or "lessons" or "camera") sections[text] = section = [];
            else if (section == null) throw Fault(i + 1, $"\"{text}\" stands in no section");
            else section.Add((i + 1, text));
        }
    }

    List<(int Line, string Text)> Section(string name, bool isNeeded = true) =>
        sections.GetValueOrDefault(name) ?? (isNeeded ? throw Fault(1, $"the section \"{name}\" is missing") : []);

    void ReadGround(GroundLetters letters)
    {
        var rows = Section("ground");
        Data.m_tileNum_H = rows.Count;
        // Each tile takes two signs, ground and way, and the first row sets the width. The + 1
        // makes up for a trimmed last way: 5 or 6 signs both give 3 columns.
        Data.m_tileNum_W = (rows[0].Text.Length + 1) / 2;
        for (var row = 0; row < rows.Count; row++)
        {
            var (line, text) = rows[row];
            for (var column = 0; column < Data.m_tileNum_W - row % 2; column++)
            {
                // Odd rows are shifted by one sign and have one tile fewer: on a board 3 wide, row
                // 1 has its tiles at signs 1 and 3.
                var at = row % 2 + 2 * column;
                if (at >= text.Length) throw Fault(line, $"the row ends before column {column}");
                var (ground, way) = (text[at], at + 1 < text.Length ? text[at + 1] : ' ');
                var terrain = letters.TerrainOf(ground, way) ?? throw Fault(line, $"no terrain looks like \"{ground}{way}\" in column {column}");
                var id = BoardTile.IdOf(row, column);
                Data.mTiles[id] = new() { mIdx = id, mPieces = { new() { m_guid = -1, mPiecesIdx = terrain } } };
            }
        }
    }

    void ReadSides()
    {
        foreach (var (line, text) in Section("sides"))
        {
            var words = new MapWords(this, line, text);
            var (name, side, country) = (words.Word("a name"), words.Number("a side"), words.Number("a country"));
            // Ids run from 1 in the order of the lines, and -1 stands for no recruiting plan.
            var player = new Player { m_id = players.Count + 1, m_campId = side, m_countryId = country, m_productId = words.Take("recruits") ? words.Number("a recruiting plan") : -1 };
            words.End();
            if (players.Values.FirstOrDefault(other => other.m_campId != side && UnitArt.ClothOf(other.m_countryId) == UnitArt.ClothOf(country)) is { } enemy)
                throw Fault(line, $"{name} would wear the colour of an enemy: countries {country} and {enemy.m_countryId} are both {UnitArt.ClothOf(country)}");
            if (!players.TryAdd(name, player)) throw Fault(line, $"there are two players \"{name}\"");
            if (Data.getCameDataByCampId(side) is not { } together) Data.addCampData(together = new() { m_id = side });
            together.m_controllers.Add(player);
        }
        if (Data.CampDataCount < 2) throw Fault(Section("sides")[0].Line, "a battle needs two sides");
        // The first player of the section is the user. This relies on nothing being removed from
        // players, as a Dictionary may then list its entries in another order.
        Data.m_UserPlayerId = players.Values.First().m_id;
        Data.createTurnData(level.Int("funds"), level.Int("wood"), level.Int("steel"));
    }

    void ReadUnit(MapWords words, LevelNames names)
    {
        var kind = kinds.Find(words.Name("a unit")) ?? throw words.Fault("there is no such unit in the table");
        var tile = words.Tile();
        var owner = words.Word("an owner, or - for nobody");
        var player = owner == "-" ? null : players.GetValueOrDefault(owner) ?? throw words.Fault($"nobody is called \"{owner}\"");
        var isTroop = kind["group"] is "troop" or "ship";
        var record = new PiecesData
        {
            m_guid = nextGuid++,
            mPiecesIdx = int.Parse(kind["id"], CultureInfo.InvariantCulture),
            mPlayerId = player?.m_id ?? -1,
            mCampId = player?.m_campId ?? -1,
            countryIdx = player?.m_countryId ?? 0,
            mTileId = tile.mIdx,
            m_rank = isTroop && player != null ? UsualRank(player) : 0,
        };
        // The options may come in any order, but the order can matter. holds, marches and plan all
        // set m_AIName, so the last one wins, and general must stand before legion, because Join
        // looks at the general to choose the leader.
        while (!words.IsAtEnd)
        {
            if (words.Take("rank")) record.m_rank = words.Rank(record.m_rank);
            else if (words.Take("general")) (record.m_GeneralId, record.m_GeneralLevl) = (int.Parse(names.Check("general", words), CultureInfo.InvariantCulture), words.Number("the general's level"));
            else if (words.Take("holds")) (record.mCurAiMode, record.mDefendTileId, record.m_AIName) = (ai_mode.ai_mode_def, tile.mIdx, kind["def_ai"]);
            else if (words.Take("marches")) (record.m_MoveTargetTileId, record.m_AIName) = (words.Tile().mIdx, "march_and_fight");
            else if (words.Take("plan")) record.m_AIName = names.Check("plan", words);
            else if (words.Take("tag")) record.mTag = ScriptWords.TagIn(words);
            else if (words.Take("legion")) Join(record, words);
            else throw words.Fault("after the owner come rank, general, holds, marches, plan, tag or legion");
        }
        // More than one piece means that something stands on the ground already. A troop may join
        // only what has the same owner: on a building of player 1, a troop of player 2 is refused.
        // The record must not be on the tile yet, or it would count itself.
        if (tile.mPieces.Count > 1 && isTroop && tile.mPieces[0].mPlayerId != record.mPlayerId) throw words.Fault("somebody else is there");
        tile.addPieceData(record);
    }

    /// <summary>
    /// Refuses generals of the computer whom the player may own, because the skills of the player's general would then help the enemy, too.
    /// The computer uses copies of these generals.
    /// </summary>
    void CheckLeaders(LevelNames names)
    {
        var onBoard = Data.mTiles.Values.SelectMany(static tile => tile.mPieces).Select(static unit => (unit.m_GeneralId, unit.mPlayerId));
        var brought = Data.mGameEvents.SelectMany(static script => script.m_eventData).Select(static deed => (deed.getValue("generalIdx", -1), deed.getValue("playerId", -1)));
        // A double's number is the general's with a 1 before it, so for 12 the names are searched
        // for 112.
        foreach (var (general, player) in onBoard.Concat(brought))
            if (general >= 0 && player != Data.m_UserPlayerId && names.HasDouble(general))
                throw Fault(1, $"general {general} may be the player's: whoever the computer leads has his double, 1{general}");
    }

    /// <summary>The usual rank of a player's units, which the level table gives for each side.</summary>
    public int UsualRank(Player player) => level.Int(player.m_campId != Data.getUserCampId() ? "enemy_level" : "own_level");

    /// <summary>Adds a unit of a computer player to its legion, which has room for three. The unit with a general leads the legion.</summary>
    void Join(PiecesData record, MapWords words)
    {
        var legion = LegionOf(words);
        record.mLegionId = legion.mId;
        if (!legion.addUnit(record.m_guid)) throw words.Fault($"legion {record.mLegionId} is full");
        // The first unit with a general stays the leader; later ones do not replace it.
        if (record.m_GeneralId >= 0 && legion.mLeaderUnitGuid < 0) legion.mLeaderUnitGuid = record.m_guid;
    }

    /// <summary>The legion whose number comes next in the line. It is created for its first unit, even if a script brings that unit later.</summary>
    public AiLegionData LegionOf(MapWords words)
    {
        var id = words.Number("the legion's number");
        if (Data.getAiLegionById(id) is not { } legion) Data.addAiLegion(legion = new() { mId = id, mFlag = "UI/common/troop_c/badge_" + id });
        return legion;
    }

    /// <summary>The player whose name comes next in the line. Players have their names in this file.</summary>
    public Player PlayerOf(MapWords words) => players.GetValueOrDefault(words.Word("a player")) ?? throw words.Fault($"nobody is called \"{words.Last}\"");

    /// <summary>Returns the tag that was read last, if a unit on the board or one that a script brings has it. Otherwise this is a fault.</summary>
    public string CheckTag(MapWords words)
    {
        var tag = words.Last;
        // The scripts are searched as text, so a tag counts even before its script is read. The
        // added blanks make it match whole words, also at the end of a line: "tag red" is not
        // found in "tag reds".
        return Data.mTiles.Values.Any(tile => tile.mPieces.Exists(unit => unit.mTag == tag)) || Section("scripts").Exists(entry => $" {entry.Text} ".Contains($" tag {tag} ", StringComparison.Ordinal))
            ? tag : throw words.Fault($"nobody is meant by \"{tag}\": write mine, allies, ours, enemies, legion, places or a tag");
    }

    /// <summary>
    /// IdOf takes the row first, while the parameters and the fault name the column first.
    /// </summary>
    public BoardTile TileAt(int column, int row, int line) => Data.getTileData(BoardTile.IdOf(row, column)) ?? throw Fault(line, $"the board has no tile {column} {row}");

    (float X, float Z) Middle()
    {
        // Tiles are averaged, not units, so a tile with two pieces of the user counts once.
        var own = Data.mTiles.Values.Where(tile => tile.mPieces.Exists(unit => unit.mPlayerId == Data.m_UserPlayerId)).ToArray();
        // Average throws on an empty sequence, so this check must come first.
        if (own.Length == 0) throw Fault(1, "the user has no unit");
        return (MathF.Round(own.Average(tile => PlaceOf(tile).X), 2), MathF.Round(own.Average(tile => PlaceOf(tile).Z), 2));
    }

    (float X, float Z) PlaceOf(BoardTile tile) =>
        (-(Data.m_tileNum_W - 1) * 0.5f * TileWidth + (tile.Column + tile.Row % 2 * 0.5f) * TileWidth, TileHeight * (Data.m_tileNum_H - 1) * 0.5f - tile.Row * RowStep);
}
