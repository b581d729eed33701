/*
 * Holds the tables of the campaign and its rewards against numbers and orders that the game relies
 * on. Most methods take whole tables and report through Must at the row to blame. CheckLevels
 * passes those stars whose sentence shows a number on to CheckSentence, which needs the texts as
 * well. CheckRewards goes through the elements of all tables, because rewards occur in many of
 * them under differently spelled columns.
 */
using System.Globalization;
using System.Xml.Linq;
using vorn.Common;

namespace Bake.Tables;

/// <summary>Checks levels, shop, rewards, tasks and the numbers that tune the rules.</summary>
sealed partial class RuleCheck
{
    void CheckLevels()
    {
        // Both tables share one space of ids and chapters, so they are checked as one list, with
        // the challenges last.
        var levels = Rows("level").Concat(Rows("challengeLevel")).ToList();
        foreach (var twin in levels.GroupBy(level => Text(level, "id")).SelectMany(level => level.Skip(1))) Must(false, twin, "the id stands there twice");
        foreach (var chapter in levels.GroupBy(level => Int(level, "chapter")))
        {
            // The main levels are the unbroken run at the start of a chapter that has no level
            // before it. A later level with -1 is therefore misplaced, and the next condition
            // reports it.
            var main = chapter.TakeWhile(level => Text(level, "preLevel") == "-1").ToList();
            Must(chapter.Skip(main.Count).All(level => Text(level, "preLevel") != "-1"), chapter.Last(), "main levels stand before those of the other side");
            for (var place = 0; place < main.Count; place++) Must(Int(main[place], "mission_id") == place + 1, main[place], $"the place of this main level is {place + 1}");
            // Some chapters have a least number of main levels, and chapter 100 needs exactly
            // five. The 99 stands for no real limit, so the message then says "or more".
            var (least, most) = chapter.Key switch { 1 => (6, 99), 3 => (10, 99), 100 => (5, 5), 200 => (9, 99), _ => (1, 99) };
            Must(main.Count >= least && main.Count <= most, chapter.First(), $"the chapter has {main.Count} main levels; the game counts on {least}{(most == least ? "" : " or more")}");
        }
        foreach (var level in levels) Must(List(level, "taskIds").Length == 3, level, "a level has three stars");
        foreach (var star in Rows("levelTask").Where(static star => Text(star, "type") is "0" or "1" or "3" && Text(star, "value") != "99")) CheckSentence(star);
    }

    /// <summary>
    /// Checks that the sentence of a star takes its number from the table, so that the two always agree. Only "at most 1 unit" has to be written out,
    /// because the common sentences speak of several.
    /// </summary>
    void CheckSentence(XElement star)
    {
        // The last character of the id is the star and the rest is the level: "1203" asks for the
        // key "level.120.star3".
        var (id, number) = (Text(star, "id"), Int(star, "value"));
        var own = $"level.{id[..^1]}.star{id[^1]}";
        // Without a sentence of its own the star uses a common one, which takes the number. Has
        // must come first, because Of throws for an unknown key.
        var isFilled = !sources.Words.Has(own) || sources.Words.Of(own, "en").Contains("{0}");
        Must(!isFilled || number > 1, star, $"the sentence speaks of several: write one without {{0}} for {number}, \"{own}\"");
        Must(isFilled || number <= 1, star, $"\"{own}\" needs {{0}} for the number {number}, or can go");
    }

    void CheckTunables()
    {
        var known = Rows("scatterParam");
        // Looks in one direction only: each value of the enumeration needs a line, while lines
        // with other ids pass.
        foreach (var missing in Enum.GetValues<ScatterParamType>().Except(known.Select(row => (ScatterParamType)Int(row, "id"))))
            Must(false, known[0], $"there is no line for {(int)missing}, {missing}");
    }

    void CheckShop()
    {
        foreach (var entry in Rows("shop")) Must(AreParallel(entry, "pageIdx", "sort"), entry, "\"sort\" needs a place for each page");
        Must(List(Rows("shop").First(entry => Text(entry, "ID") == "9"), "rewardIds").Length is >= 2 and <= 5, Rows("shop")[0], "entry 9 offers two to five troops");
    }

    /// <summary>The names that the tables give to types, ids and amounts of rewards.</summary>
    static readonly (string Types, string Ids, string Amounts)[] rewardColumns =
    [
        ("rewardTypes", "rewardIds", "rewardNums"), ("rewardType", "rewardId", "rewardNum"), ("RewardType", "RewardId", "RewardNum"), ("rewardtype", "rewardID", "rewardnum"),
    ];

    /// <summary>Checks the lists of rewards. The id of a reward may name a general or a troop; its type tells which.</summary>
    void CheckRewards()
    {
        var (generals, units) = (Rows("general").Select(row => Text(row, "ID")).ToHashSet(), Rows("pieces").Select(row => Text(row, "id")).ToHashSet());
        foreach (var row in sources.Forms.SelectMany(form => form.English.Descendants()))
            foreach (var (types, ids, amounts) in rewardColumns)
            {
                // Names of attributes are case-sensitive, so each row is tried with every
                // spelling. Rows that lack this one, or have no ids, promise nothing here.
                if (row.Attribute(types) == null || Text(row, ids).Length == 0) continue;
                // Amounts that contain ";" are built differently and are not compared in length;
                // types and ids still are.
                Must(AreParallel(row, types, ids) && (Text(row, amounts).Contains(';') || AreParallel(row, types, amounts)), row, "the lists of rewards differ in length");
                // Zip stops at the shorter list, so lists already reported as unequal do no harm
                // here. For a troop only the part before "|" is its id: "12|3" looks for 12.
                foreach (var (type, id) in List(row, types).Zip(List(row, ids)))
                    Must(type switch { "2" => generals.Contains(id), "3" => units.Contains(id.Split('|')[0]), _ => true }, row, $"there is no {(type == "2" ? "general" : "troop")} {id}");
            }
    }

    void CheckTasks()
    {
        var drawn = Rows("scatterParam").First(row => Int(row, "id") == (int)ScatterParamType.normal_daily_task_count);
        var random = Rows("dailyTask").Count(task => Text(task, "isRandom") == "1");
        // There must be more tasks than are drawn, not just as many: to draw 5, at least 6 are
        // needed.
        Must(random > float.Parse(Text(drawn, "value"), CultureInfo.InvariantCulture), drawn, $"there are only {random} random tasks to draw from");
        foreach (var round in Rows("dailyReward")) Must(round.Elements().Count() >= 15, round, "a round of daily visits has fifteen days");
    }

    /// <summary>Checks tables whose ids must follow one another, because the game counts through them.</summary>
    void CheckNumbering()
    {
        // The number beside each table is its first id. The row at index i must have the id first
        // + i, so order matters as well as completeness.
        foreach (var (table, first) in ((string, int)[])[("dailyTask", 0), ("QuestionFeedback", 0), ("challengeRewardLimit", 0), ("exp", 0), ("ActiveChapter", 1)])
        {
            var rows = Rows(table);
            for (var i = 0; i < rows.Count; i++) Must(Int(rows[i], "id") == first + i, rows[i], $"ids run from {first} without a gap");
        }
        // Several pages may share a tab. Distinct keeps the order of first appearance, so 0, 0, 1,
        // 2 passes and 1, 0 does not.
        var tabs = Rows("help").Select(page => Int(page, "groupId")).Distinct().ToList();
        Must(tabs.SequenceEqual(Enumerable.Range(0, tabs.Count)), Rows("help")[0], "tabs are numbered from 0 in their order");
    }
}
