/*
 * Puts units on a small board, lets the computer act through excuteAi, and checks where they end
 * up and who was hurt. The constructor loads the shipped configuration and plans before it lays
 * the battlefield into the headless game's world. Most tests place the player's pieces first, then
 * the computer's unit, and call excuteAi once. No turns are played between calls, so a test that
 * wants a second move must clear the unit's moved and attacked flags itself.
 */
using vorn;
using vorn.Common;
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle.Computer;

/// <summary>
/// The computer's units must act as a sensible player would, with the plans and units that ship with the game. The unit under test stands
/// at column 4 of row 4.
/// </summary>
[Collection(Worlds.Name)]
public sealed class CommonSenseTests : IDisposable
{
    /// <summary>
    /// A tile number is the row times 1000 plus the column, so 4004 is row 4, column 4, and 8 is
    /// row 0, column 8. The other numbers are kinds of pieces or, for the mountain, of ground.
    /// </summary>
    const int Here = 4004, Wall = 804, Barricade = 801, Barracks = 603, Camp = 803, Mountain = 16;
    const int Hastati = 1001, Elephants = 2542, Archers = 3001, Scorpion = 4001, Transport = 5901;

    readonly Headless game = new();
    readonly Battlefield field;

    public CommonSenseTests()
    {
        // Configuration and plans are read first, because units placed later take their values and
        // behaviour from them.
        GameLoader.parserConfig();
        vorn.ai.AIManager.init();
        field = new Battlefield(on: game.World);
    }

    public void Dispose()
    {
        // The battlefield lies in the game's world, so it is taken down before the game.
        field.Dispose();
        game.Dispose();
    }

    PiecesLogic Unit(int kind, int tile = Here) => field.Place(kind, Enemy, tile);

    /// <summary>
    /// Fills a row with the user's pieces except for one column. Odd rows have 8 tiles and even
    /// rows 9, so row 3 runs from column 0 to 7. A gap of -1 matches no column and closes the row
    /// completely.
    /// </summary>
    void Line(int row, int kind, int gap)
    {
        for (var column = 0; column < 9 - row % 2; column++)
            if (column != gap) field.Place(kind, User, row * 1000 + column);
    }

    /// <summary>
    /// Distance in tiles from where the unit stands now, so it has to be asked after the move; 1
    /// means that it stands next to the tile.
    /// </summary>
    int From(PiecesLogic unit, int tile) => field.Board.getDistanceByTile(unit.mBoardTileLogic!.mTile, field[tile].mTile);

    [Fact]
    public void Foot_goes_through_the_gate_and_not_at_the_wall_beside_it()
    {
        // The only opening is at the far end of the row, three columns from the unit, while the
        // wall stands right in front of it. The way round takes more than one move, hence the four
        // rounds.
        Line(3, Wall, gap: 7);
        var enemy = field.Place(Hastati, User, 1004);
        var unit = Unit(Hastati);
        for (var round = 0; round < 4; round++)
        {
            (unit.IsMoved, unit.IsAttacked) = (false, false);
            unit.excuteAi();
        }
        Assert.True(enemy.getCurHp() < enemy.getMaxHp());
        // The soldier also belongs to the user and has just been hurt, so the list is narrowed to
        // wall pieces.
        Assert.All(PieceManager.mInstance!.getPiecesByPlayerId(User).Where(static unit => unit.PiecesIdx == Wall), static wall => Assert.Equal(wall.getMaxHp(), wall.getCurHp()));
    }

    [Fact]
    public void Where_there_is_no_gate_the_wall_is_torn_down()
    {
        Line(3, Barricade, gap: -1);
        field.Place(Hastati, User, 1004);
        Unit(Hastati).excuteAi();
        Assert.Contains(PieceManager.mInstance!.getPiecesByPlayerId(User), static unit => unit.PiecesIdx == Barricade && unit.getCurHp() < unit.getMaxHp());
    }

    /// <summary>The player has to beat an enemy whom an objective names, so that enemy does not fall by his own attack.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_deadly_answer_stops_only_a_named_enemy(bool isNamed)
    {
        // The two stand side by side and the attacker has 5 hit points, so striking the healthy
        // soldier brings an answer that kills him. Unnamed he attacks and dies; named in the task
        // he must still be alive.
        field.Place(Hastati, User, 4003);
        var unit = Unit(Hastati);
        unit.setHp(5);
        field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_clearTarget, m_objList = isNamed ? [unit] : [] }];
        unit.excuteAi();
        Assert.Equal(isNamed, unit.Lives());
    }

    [Fact]
    public void Nobody_takes_ship_to_cross_a_pond()
    {
        // Five sea tiles in rows 2 and 3 lie between the unit and the soldier in row 0, with land
        // left on both sides.
        foreach (var tile in (int[])[3003, 3004, 2003, 2004, 2005]) field.SetGround(tile, Sea);
        field.Place(Hastati, User, 4);
        var unit = Unit(Hastati);
        unit.excuteAi();
        // The piece is looked up on the board by its camp, and Single also demands that there is
        // exactly one. Its kind must still be that of a foot soldier, since a unit at sea has the
        // kind of a transport.
        Assert.Equal((Hastati, false), (field.Board.mDicBoard.Values.Select(static tile => tile.getTopPieces()).Single(top => top?.PieceCampId == 2)!.PiecesIdx, unit.mBoardTileLogic!.IsSea()));
        Assert.NotEqual(Here, unit.getTileId());
    }

    /// <summary>An enemy steps beside an archer, who shoots better from a distance.</summary>
    [Theory]
    [InlineData("on open ground", false)]
    [InlineData("at a post", true)]
    [InlineData("as a garrison", true)]
    [InlineData("in a town", true)]
    [InlineData("before the sea", true)]
    public void Archers_step_back_unless_they_hold_a_place(string where, bool stays)
    {
        // Each name selects one preparation. Open ground matches none of them and is the case in
        // which the archer leaves his tile.
        if (where == "in a town") field.Place(Town, Enemy, Here);
        if (where == "before the sea") foreach (var tile in (int[])[4005, 3004, 5004]) field.SetGround(tile, Sea);
        var unit = Unit(Archers);
        if (where == "at a post") unit.changeAiMode(ai_mode.ai_mode_def);
        if (where == "as a garrison") unit.AIName = "stand_fast";
        var enemy = field.Place(Hastati, User, 4003);
        unit.excuteAi();
        Assert.Equal(stays, unit.getTileId() == Here);
        // Staying or leaving, he must have shot in the same move, so a retreat without an attack
        // fails too.
        Assert.True(enemy.getCurHp() < enemy.getMaxHp());
    }

    [Fact]
    public void An_engine_shoots_at_the_soldier_in_range_and_neither_drives_on_nor_at_the_wall()
    {
        // The wall is close by, and the far soldier is made tempting with 10 hit points. The
        // healthy one at 4007 is three tiles away and can be hit without moving.
        var (wall, far, near) = (field.Place(Wall, User, 3004), field.Place(Hastati, User, 8), field.Place(Hastati, User, 4007));
        far.setHp(10);
        var unit = Unit(Scorpion);
        unit.excuteAi();
        Assert.Equal((Here, true, true), (unit.getTileId(), near.getCurHp() < near.getMaxHp(), wall.getCurHp() == wall.getMaxHp()));
    }

    /// <summary>Elephants cannot capture a village, and no unit can capture a barricade. So both go for something else.</summary>
    [Theory]
    [InlineData(Elephants, Village)]
    [InlineData(Hastati, Barricade)]
    public void Nobody_wants_what_he_cannot_take(int kind, int useless)
    {
        // The useless target is the nearer one, at three tiles against four for the tower. A unit
        // that judged by distance alone would go the wrong way.
        field.Place(useless, User, 4007);
        var tower = field.Place(Tower, User, 4000);
        var unit = Unit(kind);
        unit.excuteAi();
        Assert.Equal(1, From(unit, 4000));
        Assert.True(tower.getCurHp() < tower.getMaxHp());
    }

    [Theory]
    [InlineData(Town, true)]
    [InlineData(Barracks, false)]
    public void The_wounded_rest_where_somebody_mends_them(int building, bool stays)
    {
        field.Place(building, Enemy, 4005);
        field.Place(Hastati, User, 8);
        var unit = Unit(Hastati);
        // With 20 hit points left the unit should prefer rest to the distant soldier. Only the
        // building next to it differs between the cases.
        unit.setHp(20);
        unit.excuteAi();
        Assert.Equal(stays, unit.getTileId() == Here);
    }

    [Fact]
    public void Who_marches_passes_fences_by_and_fights_when_a_comrade_holds_the_goal()
    {
        var fence = field.Place(Barricade, User, 3004);
        var unit = Unit(Hastati);
        unit.AIName = "march_and_fight";
        unit.setMoveToTargetAIDestination(4008);
        unit.excuteAi();
        // From column 4 it gets to column 7, one tile short of its goal, without touching the
        // fence beside its start.
        Assert.Equal((1, fence.getMaxHp()), (From(unit, 4008), fence.getCurHp()));

        // With the goal taken by its own side, the unit can no longer arrive there. Its next move
        // must switch it from marching to attack mode.
        Unit(Hastati, 4008);
        (unit.IsMoved, unit.IsAttacked) = (false, false);
        unit.excuteAi();
        Assert.Equal(ai_mode.ai_mode_atk, unit.mPiecesData.mCurAiMode);
    }

    /// <summary>
    /// A marching unit attacks a soldier rather than an empty camp beside its way. But a town that recruits comes first, and so does a camp
    /// that the battle is about.
    /// </summary>
    [Theory]
    [InlineData(Camp, false, true)]
    [InlineData(Camp, true, false)]
    [InlineData(Town, false, false)]
    public void Who_marches_does_not_stop_for_an_empty_camp(int place, bool isAim, bool goesForSoldier)
    {
        // The place is both next to the unit and its destination, while the soldier stands three
        // rows away.
        var (camp, soldier) = (field.Place(place, User, 4005), field.Place(Hastati, User, 7003));
        if (isAim) field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_protectedTargets, m_objList = [camp] }];
        var unit = Unit(Hastati);
        unit.AIName = "march_and_fight";
        unit.setMoveToTargetAIDestination(4005);
        unit.excuteAi();
        // Exactly one of the two may be hurt, so striking neither fails as well.
        Assert.Equal((goesForSoldier, !goesForSoldier), (soldier.getCurHp() < soldier.getMaxHp(), camp.getCurHp() < camp.getMaxHp()));
    }

    /// <summary>
    /// The last units of a beaten army have gone aboard a ship. The computer follows them instead of capturing villages. While other
    /// enemies fight on, the ship can wait.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_last_ones_are_followed_to_sea(bool othersFightOn)
    {
        // The last three columns of each row become sea: 6 to 8 in even rows, 5 to 7 in odd ones.
        // The boat at 4007 is therefore afloat.
        for (var row = 0; row < 9; row++)
            for (var column = 6 - row % 2; column < 9 - row % 2; column++) field.SetGround(row * 1000 + column, Sea);
        var boat = field.Place(Transport, User, 4007);
        boat.mPiecesData.mLandPiecesIdx = Hastati;
        field.Place(Village, User, 0);
        if (othersFightOn) field.Place(Hastati, User, 1);
        foreach (var tile in (int[])[3004, 5004, 6004]) Unit(Hastati, tile);
        field.Board.mBoardData.m_trunData.m_RoundCount = 3;
        field.Board.mBoardData.m_GameTask = [new() { m_taskType = GameMianTask.GameMianTask_clearEnemy }];
        Unit(Hastati).excuteAi();
        // Tile 4005 is the last land in row 4 and 4006 the first water, both on the way to the
        // boat. The enemy's whole list is searched, not just the unit that acted.
        Assert.Equal(!othersFightOn, PieceManager.mInstance!.getPiecesByPlayerId(Enemy).Exists(unit => unit.getTileId() is 4005 or 4006));
    }

    [Fact]
    public void Soldiers_go_ashore_for_an_empty_village()
    {
        // The reverse of the map above: the left part is sea and the last three columns are land,
        // so the transport starts on water.
        for (var row = 0; row < 9; row++)
            for (var column = 0; column < 6 - row % 2; column++) field.SetGround(row * 1000 + column, Sea);
        field.Place(Village, User, 4007);
        var unit = Unit(Transport);
        unit.mPiecesData.mLandPiecesIdx = Hastati;
        unit.excuteAi();
        // The computer was given only a transport, so a foot soldier on its side can only be the
        // one who landed.
        Assert.Contains(PieceManager.mInstance!.getPiecesByPlayerId(Enemy), static unit => unit.PiecesIdx == Hastati);
    }

    [Fact]
    public void A_veteran_goes_on_learning()
    {
        // The unit is made from a record because it has to start with rank 3. The experience table
        // is read at the current rank, and exactly the amount given there must lift it to 4.
        var record = new PiecesData { mPiecesIdx = Hastati, m_rank = 3, mPlayerId = Enemy, mCampId = 2 };
        var unit = PiecesLogic.createByPiecesData(record, field[Here], field.Board)!;
        unit.addExp(null, GameConfigData.mTroopExpData[3].m_nextExp, false);
        Assert.Equal(4, unit.Rank);
    }
}
