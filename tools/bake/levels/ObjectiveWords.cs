/*
 * Turns one line of a level into a main or a side objective. PhraseReader tries the known phrases
 * on the line and calls back for each gap, and the callback reads that gap's words into the task.
 * Gaps are filled from left to right, and later ones build on what earlier ones stored in the
 * task.
 */
using vorn.Common;

namespace Bake.Levels;

/// <summary>Reads the objectives of a level. The game defines which there are and how each is written.</summary>
sealed class ObjectiveWords(UnitNames units)
{
    static readonly Phrase mainEnding = "[rounds {rounds}] [or {or}] [or-lose {or-lose}]", sideEnding = "[rounds {rounds}]";

    public GameTaskData Main(MapWords words) =>
        PhraseReader.Read(MainObjectives.All, static kind => kind.Phrase, words, Begin, (made, place) =>
        {
            var task = made.Task;
            switch (place.Kind)
            {
                // Numbers and classes share one queue of slots, so the second such gap of a phrase
                // fills Numbers[1], whichever kind it is.
                case "number": task.Numbers[made.Numbers.Dequeue()] = words.Number("a number"); break;
                case "class": task.Numbers[made.Numbers.Dequeue()] = units.ClassOf(words.Name("a class of units")) ?? throw words.Fault("there is no such class of units"); break;
                case "arrivals": SetArrivals(task, words); break;
                case "rounds": task.m_TurnNum = words.Number("a number of rounds"); break;
                // PhraseReader has already taken the fixed word before this gap, so only the flag
                // is left to set.
                case "or": task.m_operateType = OperateType.type_or; break;
                case "or-lose": task.m_isFailCondition = true; break;
                default: ReadTargets(task, place, words); break;
            }
        }, mainEnding).Task;

    /// <summary>An empty objective, and the places of its numbers in the order in which they are read.</summary>
    static (GameTaskData Task, Queue<int> Numbers) Begin(MainObjective kind) => (new() { m_taskType = kind.Kind }, new([0, 1, 2]));

    public BranchTaskData Side(MapWords words, int index) =>
        PhraseReader.Read(SideObjectives.All, static kind => kind.Phrase, words, kind => new BranchTaskData { mIdx = index + 1, m_taskType = kind.Kind }, (task, place) =>
        {
            if (place.Kind == "number") task.mTargetNum = words.Number("a number");
            else if (place.Kind == "rounds") task.m_TurnNum = words.Number("a number of rounds");
            else ReadTargets(task, place, words);
        }, sideEnding);

    /// <summary>
    /// Needs the task's units and tiles, so their gaps must come earlier in the phrase. The first
    /// tile is repeated once for each unit that may stay away: with 5 units, 2 tiles and 3 wanted,
    /// the list gets 2 + (5 - 3) = 4 entries.
    /// </summary>
    static void SetArrivals(GameTaskData task, MapWords words)
    {
        var wanted = words.Number("how many have to arrive");
        if (wanted < 1 || wanted > task.Arrivals) throw words.Fault($"{wanted} cannot arrive");
        int[] places = [.. Enumerable.Range(0, task.tileListNum).Select(task.getTileIdByIndex)];
        task.Name(Guids(task), [.. places, .. Enumerable.Repeat(places[0], task.PiecesNum - wanted)]);
    }

    void ReadTargets(TaskTargets task, Phrase.Place place, MapWords words)
    {
        switch (place.Kind)
        {
            case "units": task.Name(words.UnitsOnTop(), []); break;
            case "places": task.Name(words.Places(units), []); break;
            case "tile": task.Name(Guids(task), [words.Tile().mIdx]); break;
            // Areas may overlap, but a repeated tile has a meaning in SetArrivals, so each is kept
            // once.
            case "tiles": task.Name(Guids(task), [.. words.Tiles().Select(static tile => tile.mIdx).Distinct()]); break;
            // This is no ContentFault, so PhraseReader does not go on to the next phrase.
            default: throw new InvalidOperationException($"objectives cannot ask for {place.Kind}");
        }
    }

    static int[] Guids(TaskTargets task) => [.. Enumerable.Range(0, task.PiecesNum).Select(task.getPiecesGuid)];
}
