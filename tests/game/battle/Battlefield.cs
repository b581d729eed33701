/*
 * Builds a board in code, so that rules of battle can be tried on single units. The constructor
 * makes or takes over a world, fills the tables if they are empty, sets up the camps and the
 * managers, and lays the tiles. After that a test places units with Place, changes the ground with
 * SetGround and chooses whose turn it is with Turn. The tables are static and not part of a
 * Battlefield, so rows must be altered through Change before the units that use them are placed.
 * Dispose ends the world and removes the temporary folder.
 */
using System.Numerics;
using vorn;
using vorn.Common;
using static vorn.Common.Pfunction;

namespace Game.Tests.Battle;

/// <summary>
/// A small plain with a few kinds of units, without levels, screens and fog. Player 1 is the user, 2 his ally, 3 the enemy.
/// With effects skipped every order is over when its call returns.
/// </summary>
sealed class Battlefield : IDisposable
{
    public const int User = 1, Ally = 2, Enemy = 3;
    public const int Land = 11, Sea = 18, Sword = 1001, Archer = 3001, Ship = 5001, Town = 601, Tower = 802, Village = 602;

    /// <summary>
    /// What sword, archer and ship have in common; the archer and the ship each get one function
    /// more in FillTables.
    /// </summary>
    static readonly Pfunction[] soldier = [Pfunction_attack, Pfunction_move, Pfunction_atkLand, Pfunction_occupy, Pfunction_attackAbleAfterMove, Pfunction_fightBackAble,
        Pfunction_provideAssistAddition, Pfunction_enjoyAssistAddition, Pfunction_provideCrossAttackAddition, Pfunction_enjoyCrossAttackAddition];

    readonly string folder = Directory.CreateTempSubdirectory("vorn-battle-").FullName;

    /// <param name="on">A world with the game's own resources, and with its tables if they were read. With <c>null</c> a small world is made.</param>
    public Battlefield(int columns = 9, int rows = 9, int seed = 1, bool skipEffects = true, World? on = null)
    {
        // Statics outlive a world, so a new small world must not inherit tables or managers from
        // an earlier test. A world that was passed in still needs its tables, and so nothing is
        // reset for it.
        if (on == null) ComponentTypes.ResetStatics();
        Directory.CreateDirectory(folder + "/Prefabs/Pieces");
        // The rows in FillTables name only this prefab, which has no view. The second one adds a
        // FigureView, for a row whose mPrefabPath is changed to "figure".
        File.WriteAllText(folder + "/Prefabs/Pieces/unit.xml", "<object><PiecesLogic/></object>");
        File.WriteAllText(folder + "/Prefabs/Pieces/figure.xml", "<object><PiecesLogic/><FigureView/></object>");
        // CatchFaults is set only on a world made here; one that was passed in keeps its own
        // setting.
        World = on ?? new World(new WorldSettings { Seed = seed, Folders = new Folders(folder, folder + "/data"), Host = new Host { Language = "en" } }) { CatchFaults = false };
        // The table of pieces stands for all four: if it has rows, the others are taken as read
        // too.
        if (GameConfigData.mPiecesConfig.Count == 0) FillTables();
        // needInit is set in the initializer, so that it is already false when Add attaches the
        // board to its object.
        Board = (BoardLogic)World.New("board").Add(new BoardLogic { needInit = false });
        Board.mBoardData = new() { m_UserPlayerId = User };
        foreach (var (camp, players) in (ReadOnlySpan<(int, int[])>)[(1, [User, Ally]), (2, [Enemy])])
        {
            var side = new CampData { m_id = camp };
            foreach (var player in players) side.m_controllers.Add(new() { m_id = player, m_campId = camp });
            Board.mBoardData.mCampData.Add(side);
        }
        Board.mCurrentState = gameState.gameState_runing;
        Board.BeginManagers();
        // Odd rows are one tile shorter, because AddTile shifts them by half a tile. The default
        // of 9 by 9 gives 5 rows of 9 and 4 rows of 8, which is 77 tiles.
        for (var row = 0; row < rows; row++)
            for (var column = 0; column < columns - row % 2; column++) AddTile(row, column);
        if (skipEffects)
        {
            // Skipping needs both this component and a computer's turn. So a battlefield starts in
            // the enemy's turn by default, and in the user's turn only when effects are shown.
            var computer = Board.Object.Add<AILogic>();
            computer.m_skipAIEft = true;
            computer.recodeSkipAiState();
            Turn(Enemy);
        }
        else
        {
            Turn(User);
        }
    }

    public World World { get; }
    public BoardLogic Board { get; }

    /// <summary>Sets the player whose turn it is. Effects are skipped only in a computer's turn.</summary>
    public void Turn(int player) => Board.mBoardData.m_trunData.m_curRoundPlayerId = player;

    /// <summary>
    /// Tiles are found by row * 1000 + column: 2003 is the fourth tile in the third row.
    /// </summary>
    public BoardTileLogic this[int tile] => Board.mDicBoard[tile];

    public PiecesLogic Place(int kind, int player, int tile)
    {
        var unit = PiecesLogic.createByPiecesData(kind, 1, player, this[tile], Board, -1)!;
        unit.checkSelfStealth();
        return unit;
    }

    /// <summary>
    /// Replaces the kind of the last entry on the tile. On a tile fresh from AddTile that is the
    /// ground, its only entry.
    /// </summary>
    public void SetGround(int tile, int kind) => this[tile].mTile.mPieces[^1].mPiecesIdx = kind;

    /// <summary>Changes the table row for a kind of unit. Call it before units of this kind are placed.</summary>
    public static void Change(int kind, Func<PiecesConfig, PiecesConfig> change)
    {
        // The rows are copied to a list first, since Clear empties the table they come from, and
        // are put back in the same order. An unknown kind changes nothing and gives no error.
        var rows = GameConfigData.mPiecesConfig.ToList();
        GameConfigData.mPiecesConfig.Clear();
        foreach (var (id, row) in rows) GameConfigData.mPiecesConfig.Add(id, id == kind ? change(row) : row);
    }

    public static int[] Functions(params IEnumerable<Pfunction> functions)
    {
        // Each call makes a new array, so that rows do not share their bits; setBit writes into
        // the array it is given.
        var bits = new int[4];
        foreach (var function in functions) Global.setBit((int)function, bits);
        return bits;
    }

    /// <summary>Collects the names of all unit events from now on, without their prefix.</summary>
    public List<string> Listen()
    {
        var heard = new List<string>();
        // The returned list goes on growing while orders are carried out, so call Listen before
        // the order to be watched. The first seven characters are cut off without a check that
        // they are the prefix.
        PiecesEventManager.addListener((e, _) => heard.Add(e.ToString()["PEvent_".Length..]));
        return heard;
    }

    public void Dispose()
    {
        // The world goes first, as the data folder of a small world lies inside the folder deleted
        // next. A world that was passed in is disposed of as well, so its giver must not use it
        // afterwards.
        World.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void AddTile(int row, int column)
    {
        var tile = World.New("", Board.Object).Add<BoardTileLogic>();
        tile.mBoardLogic = Board;
        // The number is unique only while a row has at most 1000 columns: column 1000 of row 0
        // would get the number of the first tile in row 1.
        tile.mTile = new() { mIdx = row * 1000 + column, MiWuCount = 1 };
        tile.mTile.addPieceData(new() { mPiecesIdx = Land, m_guid = -1 });
        // Odd rows are moved right by half of the width 1.6, which gives a tile six neighbours at
        // nearly equal distance. Tile 1002 lies at x = 2.5 * 1.6 = 4.0, between tiles 2 and 3 at
        // 3.2 and 4.8, and about 1.6 away from both.
        tile.Place.Position = new Vector3((column + row % 2 * 0.5f) * 1.6f, 0, row * -1.3875f);
        Board.mDicBoard[tile.mTile.mIdx] = tile;
    }

    static void FillTables()
    {
        // The second value is the number of the type above, or -1 if there is none. The third runs
        // from 0 to 5 without gaps over the six kinds of units and buildings, and is -1 for groups
        // and ground.
        foreach (var (type, above, place) in (ReadOnlySpan<(pieces_type, int, int)>)[
            (pieces_type.pieces_type_landForce, -1, -1), (pieces_type.pieces_type_infantry, 0, -1), (pieces_type.pieces_type_rangedUnit, 0, -1),
            (pieces_type.pieces_type_navy, -1, -1), (pieces_type.pieces_type_building, -1, -1), (pieces_type.pieces_type_productBuilding, 6, -1),
            (pieces_type.pieces_type_defenseBuilding, 6, -1), (pieces_type.pieces_type_map, -1, -1), (pieces_type.piece_type_land, 10, -1),
            (pieces_type.pieces_type_sea, 10, -1), (pieces_type.pieces_type_sowrdman, 1, 0), (pieces_type.pieces_type_archer, 3, 1),
            (pieces_type.pieces_type_quinquereme, 5, 2), (pieces_type.pieces_type_town, 7, 3), (pieces_type.pieces_type_village, 7, 4), (pieces_type.pieces_type_watchtower, 9, 5)])
            GameConfigData.mTypechian.Add(type, new() { type = (int)type, previous = above, mSuppressIdx = place });

        // Ground costs 20, a third of the sword's mMoveDistance of 60. Town and Village cost the
        // same, while soldiers, ships and towers have 1000, far above even the max_movement_limit
        // of 240.
        Add(new() { mIdx = Land, mType = pieces_type.piece_type_land, mCostMove = 20 });
        Add(new() { mIdx = Sea, mType = pieces_type.pieces_type_sea, mCostMove = 20 });
        var sword = new PiecesConfig
        {
            mIdx = Sword, mType = pieces_type.pieces_type_sowrdman, mPrefabPath = "unit", mHp = 100, mDamage = 50, mDefense = 40, mCostMove = 1000, mMoveDistance = 60,
            mAttackDistance = 1, m_minAtkDis = 1, mShiye = 3, m_dropExp = 20, m_moveLimit = [], mFunction = Functions(soldier), mShipPieceId = [Ship], mRankupPieceId = -1, m_populace = 1,
        };
        Add(sword);
        // What the archer and the ship do not set comes from the sword's row, such as 100 hit
        // points and a damage of 50. The archer's reach grows to 2, but its m_minAtkDis stays 1.
        Add(sword with { mIdx = Archer, mType = pieces_type.pieces_type_archer, mAttackDistance = 2, mFunction = Functions([.. soldier, Pfunction_longRangFightBackAble]) });
        Add(sword with { mIdx = Ship, mType = pieces_type.pieces_type_quinquereme, mShipPieceId = [], mFunction = Functions([.. soldier, Pfunction_atkNavy]) });
        Add(new() { mIdx = Town, mType = pieces_type.pieces_type_town, mPrefabPath = "unit", mHp = 260, mDefense = 45, mCostMove = 20, m_moveLimit = [-1],
            mFunction = Functions(Pfunction_product, Pfunction_productRes, Pfunction_cure), m_materials = [0], m_materialsNum = [30] });
        Add(new() { mIdx = Village, mType = pieces_type.pieces_type_village, mPrefabPath = "unit", mCostMove = 20, m_moveLimit = [-1], mFunction = Functions(Pfunction_productRes) });
        Add(new() { mIdx = Tower, mType = pieces_type.pieces_type_watchtower, mPrefabPath = "unit", mHp = 150, mDamage = 40, mDefense = 40, mAttackDistance = 2, mCostMove = 1000,
            mBuildRound = 3, mCoastMoney = 80, m_moveLimit = [-1], mFunction = Functions(Pfunction_attack, Pfunction_atkLand, Pfunction_fightBackAble) });

        // Only the parameters listed here are in the table. A test that leads into a rule with
        // another parameter needs a row for it here.
        foreach (var (id, value) in (ReadOnlySpan<(ScatterParamType, float)>)[
            (ScatterParamType.city_defense_recover, 0.06f), (ScatterParamType.city_supply_hp_value, 12),
            (ScatterParamType.city_supply_morale_value, 6), (ScatterParamType.city_supply_morale_limit, 70),
            (ScatterParamType.city_supply_range, 1), (ScatterParamType.default_morale_value, 60), (ScatterParamType.max_morale_limit, 120), (ScatterParamType.morale_add_by_kill_value, 8),
            (ScatterParamType.morale_add_by_occupy_value, 6), (ScatterParamType.morale_add_by_occupy_range, 2),
            (ScatterParamType.lose_by_damage_factor, 20), (ScatterParamType.morale_lose_by_friend_die_value, 4),
            (ScatterParamType.morale_lose_by_friend_die_range, 2), (ScatterParamType.troop_level_factor, 0.025f),
            (ScatterParamType.max_troop_level_limit, 44), (ScatterParamType.morale_factor_high_atk, 0.004f),
            (ScatterParamType.morale_factor_high_def, 0.004f), (ScatterParamType.morale_factor_low_atk, 0.006f),
            (ScatterParamType.morale_factor_low_def, 0.006f), (ScatterParamType.default_critical_rate_factor, 0),
            (ScatterParamType.default_critical_damage_factor, 1.5f), (ScatterParamType.morale_factor_critical, 0),
            (ScatterParamType.attacker_hp_percent_factor, 0.5f), (ScatterParamType.level_suppress_threshold, 5),
            (ScatterParamType.level_suppress_factor, 0.025f), (ScatterParamType.max_def_damage_resist_factor, 0.7f),
            (ScatterParamType.default_defender_def_factor, 40), (ScatterParamType.atk_def_comparison_factor, 0.5f),
            (ScatterParamType.keydata_flank_factor, 0.1f), (ScatterParamType.pincer_factor_critical, 15), (ScatterParamType.critical_percent_limit, 60), (ScatterParamType.dodge_percent_limit, 40),
            (ScatterParamType.skill_limit_atk_value, 60), (ScatterParamType.skill_limit_def_value, 60), (ScatterParamType.skill_limit_atk_percent, 1), (ScatterParamType.skill_limit_def_percent, 1),
            (ScatterParamType.skill_limit_critical_damage, 1.5f), (ScatterParamType.max_movement_limit, 240), (ScatterParamType.level_suppress_min_value_limit, 0.65f),
            (ScatterParamType.max_attack_damage_factor, 120), (ScatterParamType.default_attacker_atk_factor, 60), (ScatterParamType.player_start_level, 5),
            (ScatterParamType.drop_exp_level_difference_limit, 5), (ScatterParamType.drop_exp_level_difference_factor, 0.1f)])
            GameConfigData.mScatterParamConfig.Add((int)id, new() { mParamType = id, mParamValue = value });

        // Each total is the sum of the steps before it: 60, then 60 + 84 = 144, then 144 + 108 =
        // 252. Keep this when changing a step. The last level has no next step and holds -1.
        foreach (var (level, next, total) in (ReadOnlySpan<(int, int, int)>)[(0, 60, 0), (1, 84, 60), (2, 108, 144), (3, -1, 252)])
            GameConfigData.mTroopExpData.Add(level, new() { m_id = level, m_nextExp = next, m_totalExp = total });

        // Takes the key from the row itself, so that the two cannot differ.
        static void Add(PiecesConfig row) => GameConfigData.mPiecesConfig.Add(row.mIdx, row);
    }
}
