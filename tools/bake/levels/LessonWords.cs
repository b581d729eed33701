/*
 * Turns the lines of a level's lessons section into the teaching records of its BoardData. Read
 * opens a lesson at each line that begins with "when" and adds every other line as a step to the
 * newest lesson. Such a line goes through Step to PhraseReader, which matches it with
 * LessonStep.All and fills one TeachData. Tiles and units are looked up on the map, so its ground
 * and units must be read before.
 */
using System.Globalization;
using vorn.Common;

namespace Bake.Levels;

/// <summary>
/// Reads the lessons of a level: "when round 2", then what the player does, one step a line. The game defines which steps there are and how
/// each is written.
/// </summary>
sealed class LessonWords(LevelMap map, UnitNames units, LevelNames names)
{
    public GameTeachData[] Read(IEnumerable<(int Line, string Text)> lines)
    {
        var lessons = new List<(GameTeachData Lesson, List<TeachData> Steps)>();
        foreach (var (line, text) in lines)
        {
            var words = new MapWords(map, line, text);
            if (words.Take("when"))
            {
                if (!words.Take("round")) throw words.Fault("a lesson begins with \"when round\" and a number");
                var lesson = new GameTeachData { m_TriggerType = gameTeachTrigger_type.gameTeachTrigger_type_roundNum, mIdx = lessons.Count, mTurn = words.Number("a round") };
                if (words.Take("for"))
                {
                    if (!words.Take("beginners")) throw words.Fault("a lesson is for everybody, or \"for beginners\"");
                    lesson.m_TriggerType = gameTeachTrigger_type.gameTeachTrigger_type_roundNumForBeginners;
                }
                words.End();
                // Equal rounds may follow each other: 2, 2, 5 passes, while 5, 2 is a fault in the
                // line of the 2.
                if (lessons.Count > 0 && lessons[^1].Lesson.mTurn > lesson.mTurn) throw words.Fault("lessons stand in the order of their rounds");
                lessons.Add((lesson, []));
            }
            else if (lessons.Count == 0) throw words.Fault("a lesson begins with \"when round\" and a number");
            else lessons[^1].Steps.Add(Step(words));
        }
        foreach (var (lesson, steps) in lessons) lesson.mTeachDatas = [.. steps];
        return [.. lessons.Select(static made => made.Lesson)];
    }

    TeachData Step(MapWords words)
    {
        var step = Read(words);
        return step.mStep != teach_step.teach_none || step.mTips.Length > 0 ? step : throw words.Fault("what is told needs a text");
    }

    TeachData Read(MapWords words) => PhraseReader.Read(LessonStep.All, static kind => kind.Phrase, words, static kind => new TeachData { mStep = kind.Kind }, (step, place) =>
    {
        switch (place.Kind)
        {
            case "text": step.mTips = names.Check("text", words); break;
            // Further texts are joined with "|", so a, then b, gives "a|b". "text" overwrites
            // mTips and therefore has to come before "then".
            case "then": step.mTips += "|" + names.Check("text", words); break;
            case "seconds": step.mNextDelta = words.Seconds(); break;
            default: Set(step, place.Name, place.Value ?? ValueOf(words, place)); break;
        }
    }, "");

    /// <summary>
    /// The result goes into a field by reflection, which does not parse text, so each kind must
    /// give the type of its field. On a tile without a unit, mPieces[0] is the ground, whose m_guid
    /// is -1, and that leads to "nobody stands there".
    /// </summary>
    object ValueOf(MapWords words, Phrase.Place place) => place.Kind switch
    {
        "tile" => words.Tile().mIdx,
        "who" => words.Tile().mPieces[0] is { m_guid: >= 0 } unit ? unit.m_guid : throw words.Fault("nobody stands there"),
        "unit" => (units.Find(NameOf(words)) ?? throw words.Fault("there is no such unit in the table")).Int("id"),
        "number" => words.Number("a number"),
        "dialogue" or "skill" => int.Parse(names.Check(place.Kind, words), CultureInfo.InvariantCulture),
        "template" or "command" or "control" or "pages" => names.Check(place.Kind, words),
        _ => throw new InvalidOperationException($"lessons cannot ask for {place.Kind}"),
    };

    /// <summary>Reads a unit's name: all words before the text that is shown to the player.</summary>
    static string NameOf(MapWords words)
    {
        var name = words.Word("a unit");
        while (!words.IsAtEnd && !words.Is("text")) name += " " + words.Word("a unit");
        return name;
    }

    /// <summary>
    /// The places in the phrases of LessonStep carry the names of public fields of TeachData, so
    /// whoever renames a field must rename it there, too.
    /// </summary>
    static void Set(TeachData step, string field, object value) => typeof(TeachData).GetField(field)!.SetValue(step, value);
}
