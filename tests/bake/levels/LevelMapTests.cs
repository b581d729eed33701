using Bake.Levels;
using Bake.Tables;
using vorn.Common;

namespace Bake.Tests.Levels;

/// <summary>Reads levels on a plain with a town at each end: what the words of a map become, and which maps are refused.</summary>
public sealed class LevelMapTests
{
    const int Gate = 2;

    static readonly Sheet units = Sheet.Of("units", ["id", "group", "Type", "name", "HP", "function", "def_ai", "movelimit", "costMove"],
        [["11", "terrain", "11", "Plain", "0"], ["601", "building", "601", "Town", "260", "2,3,12"],
            ["801", "building", "801", "Barricade", "90", "-1"], ["1001", "troop", "100", "Swords", "110", "0,1", "hold"]]);

    static readonly Sheet levels = Sheet.Of("levels", ["id", "funds", "wood", "steel", "own_level", "enemy_level", "enemy_hp_percent", "star1", "star2", "star3", "legionNum"],
        [["1", "10", "20", "30", "1", "3", "100", "0:99", "0:8", "7:1", "0"], ["2", "", "", "", "", "", "", "0:99", "", "", "1"]]);

    static readonly UnitNames names = new(units, Sheet.Of("typetree", ["id", "name"], [["100", "Swordsmen"]]));

    static LevelMap Map(string unitLines, string objectives)
    {
        using var kitchen = new TestKitchen().With("board/terrain.xml", "<ground><kind id=\"plain\" sign=\".\"/><tile terrain=\"11\" ground=\"plain\"/></ground>");
        var text = $"ground\n. . . . .\n . . . .\nsides\nrome 1 1\nveii 2 5\nunits\nTown 0 0 rome\nTown 4 0 veii\nSwords 1 0 rome\n{unitLines}\nobjectives\n{objectives}";
        return new("map", text.Split('\n'), levels.Rows[0], names, new(kitchen.Open()), new(new Dictionary<string, Predicate<string>> { ["dialogue"] = static name => name == "101",
            ["text"] = static key => key == "go", ["command"] = LessonStep.Commands.Contains, ["control"] = static _ => false, ["clip"] = static _ => true, ["template"] = static _ => true }));
    }

    [Fact]
    public void Who_holds_a_post_or_marches_somewhere_does_so_from_the_first_round()
    {
        var data = Map("Swords 3 0 veii holds\nSwords 3 1 veii marches 0 0", "destroy").Data;
        var (guard, marcher) = (data.getTileData(3)!.mPieces[0], data.getTileData(1003)!.mPieces[0]);
        Assert.Equal((ai_mode.ai_mode_def, 3, "hold", 3), (guard.mCurAiMode, guard.mDefendTileId, guard.m_AIName, guard.m_rank));
        Assert.Equal((0, "march_and_fight"), (marcher.m_MoveTargetTileId, marcher.m_AIName));
    }

    /// <summary>The level table gives all units rank 3. A rank with a sign is counted from there, a rank without a sign is taken as it is.</summary>
    [Theory]
    [InlineData("veii", 3)]
    [InlineData("veii rank +2", 5)]
    [InlineData("veii rank -5", 0)]
    [InlineData("veii rank 2", 2)]
    [InlineData("rome", 1)]
    public void Both_sides_know_as_much_as_the_level_table_says(string unit, int rank)
    {
        var data = Map("Swords 3 0 " + unit, "destroy\nscripts\nwhen round 2\nbring Swords 2 1 " + unit).Data;
        Assert.Equal((rank, rank), (data.getTileData(3)!.mPieces[0].m_rank, data.mGameEvents[0].m_eventData[0].getValue("piecesLv", -1)));
    }

    [Theory]
    [InlineData("take 4 0", Gate)] // the building, not the unit in it
    [InlineData("beat 4 0", 4)]
    public void A_place_is_taken_and_a_unit_is_beaten(string objective, int target) =>
        Assert.Equal(target, Map("Swords 4 0 veii", objective).Data.m_GameTask[0].getPiecesGuid(0));

    [Fact]
    public void An_area_has_the_tiles_that_the_board_has_there() =>
        Assert.Equal([3, 4, 1003], Map("", "destroy\nscripts\nwhen mine reach 3-4 0-1\nwin").Data.mGameEvents[0].getValue<int[]>("tileId", []));

    /// <summary>
    /// A script that waits some turns counts from the script before it. At the start of a turn, scripts for a round are asked first, then
    /// the others in their order; the turn in which the script before has just run does not count.
    /// </summary>
    [Fact]
    public void Turns_are_counted_from_the_script_before_wherever_it_stands()
    {
        string[] triggers = ["1 turn after second", "round 2 called first", "1 turn after first called second", "1 turn after second"];
        var scripts = Map("", "destroy\nscripts" + string.Concat(triggers.Select(static trigger => $"\nwhen {trigger}\nwait 0"))).Data.mGameEvents;
        Assert.Equal([1, 2, 2, 2], scripts.Select(static script => script.getValue("turn", 0)));
    }

    [Fact]
    public void A_lesson_becomes_its_steps()
    {
        var lesson = Map("", "destroy\nlessons\nwhen round 2\nchoose 1 0 text go wait 1.5\nstrike 4 0\ncommand GENERAL text go then go\ntell beside any Swords text go").Data.mGameTeachs.Single();
        Assert.Equal((2, "go", 1.5f, 1), (lesson.mTurn, lesson.mTeachDatas[0].mTips, lesson.mTeachDatas[0].mNextDelta, lesson.mTeachDatas[0].mIntVa));
        Assert.Equal([teach_step.teach_selectTile, teach_step.teach_attackTarget, teach_step.teach_selectCMD, teach_step.teach_none], lesson.mTeachDatas.Select(static step => step.mStep));
        Assert.Equal((Gate, "go|go", 1001, LessonStep.AtKind), (lesson.mTeachDatas[1].mIntVa, lesson.mTeachDatas[2].mTips, lesson.mTeachDatas[3].mIntVa, lesson.mTeachDatas[3].mStrVal));
    }

    [Theory]
    [InlineData("choose 1 0", "begins with \"when round\"")]
    [InlineData("when round 1\nchoose 9 0", "no tile 9 0")]
    [InlineData("when round 1\nstrike 2 0", "nobody stands there")]
    [InlineData("when round 1\nchoose 1 0 text come", "no text \"come\"")]
    [InlineData("when round 1\ncommand STANDBY", "no command \"STANDBY\"")] // the game cannot tell when the player has done this
    [InlineData("when round 1\ntell at 1 0", "needs a text")]
    [InlineData("when round 1\ntell about cats text go", "no control \"cats\"")]
    [InlineData("when round 3\nwhen round 2", "order of their rounds")]
    [InlineData("when round 1\nsay 101 marks Prefabs/targetMark_r within 1", "marks")] // these marks would never be shown
    [InlineData("when round 1 for cats", "for beginners")]
    public void A_lesson_that_nobody_could_follow_is_refused(string lesson, string fault) =>
        Assert.Contains(fault, Assert.Throws<ContentFault>(() => Map("", "destroy\nlessons\n" + lesson)).Message);

    /// <summary>A script that makes no sense is refused, and the fault names its line.</summary>
    [Theory]
    [InlineData("bring Swords 2 1 rome", "begins with \"when\"")]
    [InlineData("when round 2\nsay 999", "no dialogue \"999\"")]
    [InlineData("when round 2\nremove gards", "nobody is meant by \"gards\"")]
    [InlineData("when 2 turns after dawn", "no script is called \"dawn\"")]
    [InlineData("when the last of mine falls\nlose", "never happens")]
    [InlineData("when round 2\nbring Swords 2 1", "a player is missing")]
    [InlineData("when round 2\nbring Swords 2 1 rome tag allies", "mean others by this tag")]
    [InlineData("when round 2\ntake over enemies", "does nothing")]
    [InlineData("when round 2\nrank 1 for legion 3", "nobody belongs to legion 3")]
    [InlineData("when round 2 called help\nunless we take 4 0\nwait 1\nwhen 1 turn after help", "has an \"unless\"")]
    [InlineData("when round 2\ndance", "nothing begins like this")]
    [InlineData("when we take 2 0\nwin", "say that it falls")]
    public void A_script_that_cannot_be_followed_is_refused(string script, string fault) =>
        Assert.Contains(fault, Assert.Throws<ContentFault>(() => Map("Barricade 2 0 veii", "destroy\nscripts\n" + script)).Message, StringComparison.Ordinal);

    /// <summary>
    /// Every objective that the game knows can be written in a level, and its numbers come back from the battle file in their order.
    /// </summary>
    [Theory]
    [InlineData("gather 10 20 30 rounds 5 or", new[] { 10, 20, 30 })]
    [InlineData("own Swordsmen 3", new[] { 100, 3, 0 })]
    [InlineData("kills 4 while 1 0 live rounds 2", new[] { 4, 0, 0 })]
    [InlineData("kills 4", new[] { 4, 0, 0 })]
    public void The_numbers_of_an_objective_are_in_the_file(string objective, int[] numbers)
    {
        var (file, read) = (new MemoryStream(), new GameTaskData());
        Map("", objective).Data.m_GameTask[0].Walk(BattleFileWalk.Writing(new(file)));
        file.Position = 0;
        read.Walk(BattleFileWalk.Reading(new(file)));
        Assert.Equal(numbers, read.Numbers);
        Assert.Equal(file.Length, file.Position);
    }

    /// <summary>How many units have to arrive follows from the units and places in the line, unless it gives a number.</summary>
    [Theory]
    [InlineData("reach 1 0 4 0 at 2 0 2 1 3 1", 2)]
    [InlineData("reach 1 0 4 0 at 2 0", 1)]
    [InlineData("reach 1 0 4 0 0 0 at 2 0 2 1 3 1 number 2 rounds 5", 2)]
    public void Any_of_the_units_may_arrive_on_any_of_the_places(string objective, int arrivals) =>
        Assert.Equal(arrivals, Map("", objective).Data.m_GameTask[0].Arrivals);

    [Theory, InlineData("take 2 0"), InlineData("beat 2 0\nalso\nbeat 2 0 rounds 3")]
    public void An_objective_needs_somebody_on_its_tile(string objective) =>
        Assert.Contains("nobody stands", Assert.Throws<ContentFault>(() => Map("", objective)).Message, StringComparison.Ordinal);

    [Theory]
    [InlineData("", "take 0 0", "won at its start")]
    [InlineData("Barricade 2 0 veii", "take 2 0", "cannot be taken")]
    [InlineData("", "gather 99 0 0", "needs rounds")]
    [InlineData("", "keep 4 0 rounds 8", "lost at its start")]
    [InlineData("", "destroy", "nobody to beat")] // a town that recruits nobody is no enemy
    [InlineData("Barricade 2 0 -", "beat 2 0", "belongs to nobody")]
    [InlineData("", "kills 0", "won at its start")]
    [InlineData("Swords 3 0 veii", "destroy\nalso\nhold 0 0", "needs rounds")]
    [InlineData("Swords 3 0 veii", "destroy", "there is none")] // the level's third star is for its first side task
    [InlineData("Swords 3 0 veii", "destroy\nalso\nstand 2 0", null)]
    public void A_level_that_is_no_battle_is_refused(string unitLines, string objectives, string? fault)
    {
        var found = new LevelCheck(names, Sheet.Of("products", ["id", "type", "productList"], [])).FaultOf(Map(unitLines, objectives).Data, levels.Rows[0]);
        if (fault == null) Assert.Null(found);
        else Assert.Contains(fault, found, StringComparison.Ordinal);
    }

    [Fact]
    public void A_legion_needs_a_place_to_be_set_up()
    {
        var check = new LevelCheck(names, Sheet.Of("products", ["id", "type", "productList"], []));
        Assert.Contains("deployment place", check.FaultOf(Map("Swords 3 0 veii", "destroy").Data, levels.Rows[1]), StringComparison.Ordinal);
    }
}
