/*
 * Compares the finished English tables with what the rules of battle and progress count on. Each
 * method reads rows by the name of their table and hands every condition to Must, together with
 * the element to blame and the sentence to report. The methods keep no results for one another, so
 * their order does not matter here. Ground and IsOf answer questions about single units from the
 * tables "pieces" and "TypeGroup".
 */
using System.Globalization;
using System.Xml.Linq;

namespace Bake.Tables;

/// <summary>Checks units, ground, generals, skills, sciences and experience.</summary>
sealed partial class RuleCheck
{
    const int PlainGround = 11, LandForces = 0;

    void CheckUnits()
    {
        foreach (var unit in Rows("pieces"))
        {
            Must(AreParallel(unit, "acetroopSkill", "acetroopSkill_unlock"), unit, "each skill of a permanent troop needs a level that wakes it");
            // "1,2;30,40" passes with two kinds and two amounts; "1,2;30" fails, and so does a
            // list without ";". An empty text is let through by the next condition.
            var hasMaterials = Text(unit, "material").Split(';') is [var kinds, var amounts] && kinds.Split(',').Length == amounts.Split(',').Length;
            Must(Text(unit, "material").Length == 0 || hasMaterials, unit, "\"material\" needs kinds, a \";\" and as many amounts");
            Must(Int(unit, "AttackDistance") == 0 || Text(unit, "atk_ai").Length > 0, unit, "who is armed needs a plan, or the computer never strikes with it");
            // The conditions below hold only for units that can stand in a troop; buildings and
            // ground would fail them.
            if (Text(unit, "canShowInTroop") != "1") continue;
            Must(Int(unit, "HP") > 0 && Int(unit, "MoveDistance") >= Int(Ground(PlainGround), "costMove"), unit, "a troop needs strength, and must be able to cross plain ground");
            Must(Int(unit, "minAtkDis") <= Int(unit, "AttackDistance"), unit, "its nearest target lies farther than its range");
            // Type is followed upwards through its parents, so a unit counts as a land troop
            // however deep its class lies below LandForces.
            Must(!IsOf(Int(unit, "Type"), LandForces) || List(unit, "shipType").Length > 0, unit, "a land troop needs ships that carry it");
        }
    }

    void CheckGround()
    {
        // A repeated id in this table makes ToDictionary throw, before any condition is checked.
        var known = Rows("terrainAffect").ToDictionary(row => Int(row, "id"));
        foreach (var effect in known.Values)
            for (var kind = 1; kind <= 5; kind++) Must(List(effect, $"affect{kind}").Length == 2, effect, $"\"affect{kind}\" needs a percentage for attack and one for defence");
        // Rows whose id equals their Type stand for the kind itself. Those that cost movement must
        // have effects for whoever stands there; 99 is exempt.
        foreach (var unit in Rows("pieces").Where(unit => Int(unit, "id") == Int(unit, "Type") && Int(unit, "costMove") > 0 && Int(unit, "id") != 99))
            Must(known.ContainsKey(Int(unit, "Type")), unit, "the ground or building has no line in terrain.tsv");
        // SuppressionStep makes a square as wide as the number of places and uses each place as an
        // index in it. With 0, 1, 3 an index would leave the square, and with 0, 1, 1 two kinds
        // would share a row, so both are refused.
        var order = Rows("TypeGroup").Select(type => Int(type, "suppressIdx")).Where(index => index >= 0).Order().ToList();
        Must(order.SequenceEqual(Enumerable.Range(0, order.Count)), Rows("TypeGroup")[0], "the places in the table of suppression must run from 0 without a gap");
    }

    void CheckGenerals()
    {
        var skills = Rows("skill").ToDictionary(skill => Text(skill, "ID"));
        foreach (var general in Rows("general"))
        {
            Must(List(general, "skill").Length is >= 2 and <= 5 && AreParallel(general, "skill", "skillUnlock"), general, "a general needs two to five skills, and a level that wakes each");
            Must(!List(general, "skill").Skip(1).Any(IsLegionSkill), general, "a legion skill stands first");
            Must(Text(general, "buyable") != "1" || Int(general, "price") > 0, general, "a general who is shown to everybody needs a price");
        }

        // Matches exactly three characters that begin with 5: "501" is a legion skill, "5001" is
        // not.
        static bool IsLegionSkill(string id) => id is ['5', _, _];
    }

    void CheckSkills()
    {
        const int firstOfAwakening = 50001, awakenings = 29;
        // The ids are compared in the order of the table, so 50001 to 50029 must stand there one
        // after another. Any other id from 50001 on breaks the sequence too.
        var awakening = Rows("skill").Select(skill => Int(skill, "ID")).Where(id => id >= firstOfAwakening);
        Must(awakening.SequenceEqual(Enumerable.Range(firstOfAwakening, awakenings)), Rows("skill")[^1], $"awakening draws one of {awakenings} skills by its number, from {firstOfAwakening} on");
        foreach (var skill in Rows("skill"))
        {
            var levels = Int(skill, "maxLv");
            // Counts the levels in each entry: of "a:10/20/30" only the part after the last colon
            // is split, which gives 3.
            var values = List(skill, "describeValue").Select(entry => entry.Split(':')[^1].Split('/').Length).ToList();
            Must(List(skill, "UpgradePrice").Length == levels - 1, skill, $"a skill of {levels} levels needs {levels - 1} prices");
            Must(values.TrueForAll(count => count == levels), skill, $"\"describeValue\" needs a value for each of {levels} levels");
            // Both directions are checked: with two values the description must contain {0} and
            // {1}, and none of {2} to {8}.
            for (var place = 0; place < 9; place++)
                Must(Text(skill, "describe").Contains($"{{{place}}}") == place < values.Count, skill, $"the description and \"describeValue\" do not agree about {{{place}}}");
        }
    }

    void CheckSciences()
    {
        const int ownedFromTheStart = 10, onAPage = 14;
        var sciences = Rows("Science");
        foreach (var science in sciences) Must(List(science, "cost").Count(cost => cost != "0") <= 1, science, "a science has one price, in one currency");
        foreach (var page in sciences.GroupBy(science => Text(science, "pageId")))
            Must(page.Count() == onAPage, page.First(), $"a page of sciences has {onAPage} places, this one fills {page.Count()}");
        // An empty list of costs counts as free as well, because All is true for it.
        var free = sciences.FindAll(science => Text(science, "needTech") == "-1" && List(science, "cost").All(cost => cost == "0"));
        Must(free.Count == ownedFromTheStart, sciences[0], $"{free.Count} sciences cost nothing and need none before them; the game counts {ownedFromTheStart}");
    }

    void CheckExperience()
    {
        var levels = Rows("exp");
        // Each kind ends at its own last level, marked by -1 in "Next"; rows after it are not
        // compared. A level with total 100 and next 50 must be followed by a total of 150.
        foreach (var kind in (string[])["general", "troop"])
            for (var level = 1; level < levels.Count && Int(levels[level - 1], kind + "Next") != -1; level++)
                Must(Int(levels[level], kind + "Total") == Int(levels[level - 1], kind + "Total") + Int(levels[level - 1], kind + "Next"), levels[level],
                    $"\"{kind}Total\" is not what the level before asks for in all");
    }

    XElement Ground(int type) => Rows("pieces").First(unit => Int(unit, "id") == type);

    /// <summary>
    /// Climbs from a type to its parents until it meets the wanted one or a negative number. A type
    /// is also of itself. Every type on the way needs a row in "TypeGroup", or the lookup throws,
    /// and the parents must not form a circle.
    /// </summary>
    bool IsOf(int type, int above)
    {
        var types = Rows("TypeGroup").ToDictionary(row => Int(row, "id"), row => Int(row, "previous"));
        while (type != above && type >= 0) type = types[type];
        return type == above;
    }
}
