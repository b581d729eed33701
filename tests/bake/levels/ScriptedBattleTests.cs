/*
 * Plays one small scripted battle in several ways and compares the text that describes its
 * outcome. Read turns the level text into board data with fixed strengths, and ScriptedBattle.Play
 * gets the bytes of that data for each run. The unwatched run gives the reference text, which the
 * watched run and the runs taken up in rounds 2 and 3 must equal letter for letter. A second
 * version of the level has other objectives and another ending, and is compared between an
 * unwatched and a watched run.
 */
using Bake.Levels;
using Bake.Tables;
using vorn.Common;

namespace Bake.Tests.Levels;

/// <summary>A battle whose scripts use every trigger and every action: calculated at once, watched by a player, and continued from a save.</summary>
[Collection(ScriptedBattle.Alone)]
public sealed class ScriptedBattleTests
{
    /// <summary>
    /// Places are written as column, then row, both from 0. Even rows of the ground have 11 cells
    /// and odd rows 10, so column 10 exists in even rows alone. The scripts reach units by the tags
    /// given under "units" or in a "bring" line, and a tag can stand for several units, as "pair"
    /// does. A renamed tag must change in both places. The round, the tiles and the ranks written
    /// here come back in the expected texts of the test.
    /// </summary>
    const string Level =
        """
        ground
        . . . . . . . . . . .
         . . . . . . . . . .
        . . . . . . . . . . .
         . . . . . . . . . .
        . . . . . . . . . . .
         . . . . . . . . . .
        . . . . . . . . . . .

        sides
        rome 1 1
        friends 1 2
        veii 2 5

        units
        Town 0 0 rome tag home
        Village 0 6 rome
        Village 10 0 veii
        Town 10 6 veii
        Hastati 2 0 rome tag scout plan stand_fast
        Hastati 2 2 rome plan stand_fast
        Hastati 2 4 friends tag ally plan stand_fast
        Hastati 2 6 friends tag deserter plan stand_fast
        Hastati 0 3 rome tag struck plan stand_fast
        Etruscan axemen 8 0 veii tag pair plan stand_fast
        Etruscan axemen 8 2 veii tag pair plan stand_fast
        Etruscan axemen 8 4 veii tag captain plan stand_fast legion 1
        Etruscan axemen 8 6 veii tag guard plan stand_fast
        // With fewer enemies left, the last ones would leave their posts.
        Etruscan axemen 10 2 veii plan stand_fast
        Etruscan axemen 9 3 veii plan stand_fast
        Etruscan axemen 10 4 veii plan stand_fast

        objectives
        destroy

        scripts
        when round 1 called begin
        open bars
        look at 5 3 wait 0.1
        look at scout wait 0.1
        reveal captain within 1 wait 0.1
        reveal 5 3 within 1 wait 0.1
        mark 5 3 5 4 wait 0.1
        show Prefabs/hitEffect/eft_citysmoke at 5 3 stays sound fall_wall
        show Prefabs/hitEffect/eft_citysmoke on scout stays
        sound morale_up
        say 10401
        close bars
        bring Etruscan axemen 6 0 veii rank 3 general 901 2 legion 1 leads from 9 1 plan stand_fast tag fresh
        bring Hastati 4 0 rome plan stand_fast ready tag helper
        wait 0.1
        when 1 turn after begin
        clear at 5 3
        clear on scout
        let captain attack
        plan stand_fast for captain
        let guard hold at 8 6
        send fresh to 7 1
        plan stand_fast for fresh
        when scout reaches 3 1
        give deserter to veii
        when pair falls
        morale -10 for enemies
        when 2 of enemies fall
        take over ally
        when the last of pair falls
        rank 2 for ours
        when struck falls
        rank 1 for scout
        when we take 10 0
        recruits veii 11 in 10 6
        when we lose 0 6
        recruits rome 12
        when fewer than 2 mine or more than 99 enemies
        lose
        when captain is hurt
        effect 21 for captain 3 turns
        remove guard
        when round 5
        unless we take 10 6
        or when round 6
        win
        """;

    [Fact]
    public void Every_trigger_and_every_action_does_the_same_however_the_battle_is_played()
    {
        // The second level is made by replacing text, with "\n" before each word so that it
        // matches at the start of a line. Replace returns the text unchanged when it finds
        // nothing, so a renamed "win" or "destroy" would leave two levels without the intended
        // difference.
        var (level, givenUp) = (Read(Level), Read(Level.Replace("\nwin", "\nsurrender 10401", StringComparison.Ordinal)
            .Replace("\ndestroy", "\ntake 10 6\nreach 2 2 at 5 5", StringComparison.Ordinal)));
        // Both sides become sorted lists without duplicates, so this compares sets. A trigger kind
        // added to ScriptTrigger.All fails here until Level uses it. Actions are gathered from
        // both levels, since "win" stands in one and "surrender" in the other. Being listed is
        // enough at this point: "lose" counts although its script never runs.
        Assert.Equal(ScriptTrigger.All.Select(static trigger => trigger.Kind).Distinct().Order(), level.mGameEvents.Select(static script => script.m_TriggerType).Distinct().Order());
        Assert.Equal(ScriptAction.All.Select(static action => action.Kind).Distinct().Order(),
            level.mGameEvents.Concat(givenUp.mGameEvents).SelectMany(static script => script.m_eventData).Select(static action => action.m_eventType).Distinct().Order());

        var computed = ScriptedBattle.Play(level.ToBytes(), isWatched: false);
        // Only the script that waits for numbers of units never runs. Units that changed sides, and units that scripts brought, are there to
        // the end.
        Assert.StartsWith("won in round 5, waiting: gameEventTrigger_type_PiecesNum", computed, StringComparison.Ordinal);
        // A line begins with the side, the kind of unit and the tile, and a tile's number is row *
        // 1000 + column. The deserter stands in column 2, row 6, so its tile is 6002, and side 3
        // shows that it now belongs to veii. The ally on 4002 has come to side 1 and ends with the
        // 2 of "rank 2 for ours"; the unit brought to column 6, row 0 is on tile 6 with its rank
        // 3.
        Assert.Contains("\n3 1001 on 6002: 100 0 ", computed, StringComparison.Ordinal);
        Assert.Contains("\n1 1001 on 4002: 100 2 ", computed, StringComparison.Ordinal);
        Assert.Contains("\n3 1051 on 6: 110 3 ", computed, StringComparison.Ordinal);
        Assert.Equal(computed, ScriptedBattle.Play(level.ToBytes(), isWatched: true));
        foreach (var round in (ReadOnlySpan<int>)[2, 3]) Assert.Equal(computed, ScriptedBattle.Play(level.ToBytes(), isWatched: false, takenUpIn: round));

        // All enemies have left the field. The town of the objective is the player's, and his unit has arrived; what nobody asks for stays theirs.
        computed = ScriptedBattle.Play(givenUp.ToBytes(), isWatched: false);
        Assert.StartsWith("won in round 5", computed, StringComparison.Ordinal);
        Assert.StartsWith("3 602 on 6000", Assert.Single(computed.Split('\n'), static unit => unit.StartsWith("3 ", StringComparison.Ordinal)), StringComparison.Ordinal);
        Assert.Contains("\n1 601 on 6010: ", computed, StringComparison.Ordinal);
        Assert.Contains("\n1 1001 on 5005: ", computed, StringComparison.Ordinal);
        Assert.Equal(computed, ScriptedBattle.Play(givenUp.ToBytes(), isWatched: true));
    }

    static BoardData Read(string level)
    {
        // Climbs from the folder of the test program until a folder holds content/levels. If no
        // parent has it, GetDirectoryName ends in null and Path.Combine throws.
        var content = AppContext.BaseDirectory;
        while (!Directory.Exists(Path.Combine(content, "content", "levels"))) content = Path.GetDirectoryName(content)!;
        content = Path.Combine(content, "content");
        var kitchen = new Kitchen(content, Path.Combine(content, "../artifacts/resources"));
        Sheet Table(string name) => Sheet.Read(content, $"tables/{name}.tsv");
        // The map has no row of its own in the levels table, so it borrows the first one. Units
        // and their types come from the game's real tables, so changes there can alter the
        // expected results.
        var data = new LevelMap("scripts", level.Split('\n'), Table("levels").Rows[0], new(Table("units"), Table("typetree")), new(kitchen), LevelNames.Of(kitchen)).Data;
        data.m_trunData.m_RoundCount = 1;
        // The battle is continued like a saved one, whose file holds the strength of each unit.
        foreach (var unit in data.mTiles.Values.SelectMany(static tile => tile.mPieces)) unit.m_allHp = unit.m_curHp = 100;
        // Lightning strikes this unit when the second round begins, before the battle is saved.
        var struck = data.mTiles[3000].mPieces[0];
        (struck.mInLighting, struck.m_curHp) = (true, 1);
        return data;
    }
}
