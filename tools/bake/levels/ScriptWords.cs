using vorn.Common;

namespace Bake.Levels;

/// <summary>Reads the scripts of a level: lines with "when", then what happens. The game defines which there are and how each is written.</summary>
sealed class ScriptWords(LevelMap map, UnitNames units, LevelNames names)
{
    static readonly Phrase triggerEnding = "[called {called}] [group {group}]", actionEnding = "[wait {seconds}]";

    readonly List<GameEvent> scripts = [];

    /// <summary>The numbers of scripts and groups, by the names that the level gives them.</summary>
    readonly Dictionary<string, int> scriptIds = [], groupIds = [];

    /// <summary>Scripts that wait for another one, with its name, and the line that says so.</summary>
    readonly List<(MapWords Words, GameEvent Script, string Name)> followers = [];

    readonly HashSet<string> called = [];

    /// <summary>The numbers of scripts that another event can prevent.</summary>
    readonly HashSet<int> preventable = [];

    /// <summary>The legions that scripts name, and the lines that name them.</summary>
    readonly List<(MapWords Words, int Legion)> legions = [];

    /// <summary>The events that start the actions which are being read, and the events that prevent these actions.</summary>
    readonly List<GameEvent> triggers = [], obstacles = [];
    readonly List<GameEventData> actions = [];
    int nextId = 1, nextGroup = 1, marchers;

    /// <summary>The number of the script that is being read; <c>null</c> if it has no name.</summary>
    int? calledId;

    public GameEvent[] Read(IEnumerable<(int Line, string Text)> lines)
    {
        foreach (var (line, text) in lines)
        {
            var words = new MapWords(map, line, text);
            if (words.Take("when"))
            {
                Finish();
                triggers.Add(Trigger(words));
            }
            else if (triggers.Count == 0) throw words.Fault("a script begins with \"when\"");
            else if (words.Take("unless")) obstacles.Add(Trigger(words));
            else if (words.Take("or"))
            {
                if (!words.Take("when")) throw words.Fault("\"or\" goes on with \"when\"");
                triggers.Add(Trigger(words));
            }
            else Action(words);
        }
        Finish();
        foreach (var (words, script, name) in followers)
        {
            if (!called.Contains(name)) throw words.Fault($"no script is called \"{name}\"");
            // Whoever only waits until the other script is past counts no turns.
            if (script.m_TriggerType != gameEventTrigger_type.gameEventTrigger_type_previouActive) continue;
            if (preventable.Contains(scriptIds[name])) throw words.Fault($"\"{name}\" has an \"unless\", and its turns would be counted when it is prevented, too: name a round");
            if (scripts.Exists(other => other.mIdx == scriptIds[name] && IsAskedBefore(other, script))) script.changeValue("turn", script.getValue("turn", 0) + 1);
        }
        foreach (var (words, legion) in legions)
            if (map.Data.getAiLegionById(legion) == null) throw words.Fault($"nobody belongs to legion {legion}");
        return [.. scripts];
    }

    /// <summary>
    /// True when the other script is checked before this one at the start of a turn. Scripts for a round come first, then scripts that
    /// count turns, in their order. A script that waits for one of these and counts turns would count that turn, too.
    /// </summary>
    bool IsAskedBefore(GameEvent other, GameEvent follower) => other.m_TriggerType == gameEventTrigger_type.gameEventTrigger_type_roundNum
        || other.m_TriggerType == gameEventTrigger_type.gameEventTrigger_type_previouActive && scripts.IndexOf(other) < scripts.IndexOf(follower);

    /// <summary>
    /// Ends the script that is being read. If it has several events, only the first one to happen counts; an event that prevents the script
    /// does nothing else.
    /// </summary>
    void Finish()
    {
        if (triggers.Count + obstacles.Count > 1)
        {
            var group = triggers.Concat(obstacles).Select(static script => script.m_groupIdx).Max();
            if (group < 0) group = nextGroup++;
            foreach (var script in triggers.Concat(obstacles)) script.m_groupIdx = group;
        }
        foreach (var script in triggers) script.m_eventData = [.. actions];
        // Scripts that wait for this one must not wait for the event that prevents it.
        foreach (var script in triggers) script.mIdx = calledId ?? triggers[0].mIdx;
        if (obstacles.Count > 0 && calledId is { } prevented) preventable.Add(prevented);
        calledId = null;
        scripts.AddRange(obstacles);
        scripts.AddRange(triggers);
        triggers.Clear();
        obstacles.Clear();
        actions.Clear();
    }

    GameEvent Trigger(MapWords words)
    {
        var script = PhraseReader.Read(ScriptTrigger.All, static trigger => trigger.Phrase, words, trigger => new GameEvent { m_TriggerType = trigger.Kind, mIdx = nextId++ }, (script, place) =>
        {
            switch (place.Kind)
            {
                case "called":
                    var name = words.Word("a name");
                    if (!called.Add(name)) throw words.Fault($"two scripts are called \"{name}\"");
                    calledId = Id(name);
                    break;
                case "group":
                    var group = words.Word("a group");
                    if (!groupIds.TryGetValue(group, out script.m_groupIdx)) groupIds[group] = script.m_groupIdx = nextGroup++;
                    break;
                case "script":
                    var before = words.Word("the name of a script");
                    followers.Add((words, script, before));
                    script.addValue(place.Name, Id(before));
                    break;
                case "counts": Counts(script, words); break;
                default: Fill(words, place, script.addValue); break;
            }
        }, triggerEnding);
        if (script.getValue("triggerType", -1) == 0 && script.getValue<byte>("pselect", 255) is 0 or 2) throw words.Fault("this never happens: without units the battle is lost");
        return script;

        int Id(string name) => scriptIds.TryGetValue(name, out var id) ? id : scriptIds[name] = nextId++;
    }

    void Action(MapWords words)
    {
        MapWords? march = null;
        var goal = -1;
        var made = PhraseReader.Read(ScriptAction.All, static action => action.Phrase, words, static action => new GameEventData { m_eventType = action.Kind }, (action, place) =>
        {
            switch (place.Kind)
            {
                case "seconds": action.m_waitTime = words.Seconds(); break;
                case "here": action.addValue(place.Name, action.getValue("targetTileId", -1)); break;
                case "march": (march, goal) = (words, words.Tile().mIdx); break;
                case "rank": action.addValue(place.Name, words.Rank(UsualRank(action))); break;
                case "plans": Plans(action, words); break;
                case "legion": action.addValue(place.Name, map.LegionOf(words).mId); break;
                default: Fill(words, place, action.addValue); break;
            }
        }, actionEnding);
        if (!GameEventManager.CanMean(made)) throw words.Fault("this does nothing to those who are meant");
        if (made.m_eventType == GameEvent.GameEventType.GameEventType_AddTroop && made.getValue("piecesLv", -1) < 0) made.addValue("piecesLv", UsualRank(made));
        actions.Add(made);
        if (march == null) return;
        // A unit that a script brings begins its march by a second action, which finds the unit by its tag.
        var tag = made.getValue("tag", "");
        if (tag.Length == 0) made.addValue("tag", tag = $"marcher {++marchers}");
        var sent = new GameEventData { m_eventType = GameEvent.GameEventType.GameEventType_ChangeAi, m_waitTime = made.m_waitTime };
        made.m_waitTime = 0;
        sent.addValue("pselect", (byte)GameEventPieceSelect.target_tag);
        sent.addValue("ptag", tag);
        sent.addValue("aiName", "march_and_fight");
        sent.addValue("targetTileId", goal);
        actions.Add(sent);
    }

    /// <summary>The usual rank of the units that an action brings.</summary>
    int UsualRank(GameEventData action) => map.Data.getPlayerById(action.getValue("playerId", -1)) is { } player ? map.UsualRank(player) : 0;

    void Fill(MapWords words, Phrase.Place place, Action<string, object?> add)
    {
        if (place.Value is { } itself)
        {
            add(place.Name, itself);
            return;
        }
        switch (place.Kind)
        {
            case "who": Who(words, add); break;
            case "units": add(place.Name, words.IsTile ? words.UnitsOnTop() : Tagged(words)); break;
            case "places": add(place.Name, Places(words)); break;
            case "tile": add(place.Name, words.Tile().mIdx); break;
            case "tiles": add(place.Name, words.Tiles().Select(static tile => tile.mIdx).ToArray()); break;
            case "side": add(place.Name, map.PlayerOf(words).m_id); break;
            case "number": add(place.Name, words.Number("a number")); break;
            case "name": add(place.Name, TagIn(words)); break;
            case "unit": add(place.Name, (units.Find(words.Name("a unit")) ?? throw words.Fault("there is no such unit in the table")).Int("id")); break;
            case "dialogue" or "buff" or "general": add(place.Name, int.Parse(names.Check(place.Kind, words), System.Globalization.CultureInfo.InvariantCulture)); break;
            case "template" or "clip" or "plan": add(place.Name, names.Check(place.Kind, words)); break;
            default: throw new InvalidOperationException($"scripts cannot ask for {place.Kind}");
        }
    }

    /// <summary>Whom scripts mean by a word: a whole side, a legion, or else the units with this tag.</summary>
    static GameEventPieceSelect MeantBy(string word) => word switch
    {
        "mine" => GameEventPieceSelect.user,
        "allies" => GameEventPieceSelect.friendAi,
        "ours" => GameEventPieceSelect.user_friend,
        "enemies" => GameEventPieceSelect.enemy,
        "legion" => GameEventPieceSelect.target_legion,
        _ => GameEventPieceSelect.target_tag,
    };

    /// <summary>Reads the tag that a unit gets. A word that means others in scripts is refused, because no script would find the unit.</summary>
    public static string TagIn(MapWords words) =>
        MeantBy(words.Word("a tag")) == GameEventPieceSelect.target_tag ? words.Last : throw words.Fault("scripts mean others by this tag");

    void Who(MapWords words, Action<string, object?> add)
    {
        var chosen = words.IsTile ? GameEventPieceSelect.target_pieces : MeantBy(words.Word("who is meant"));
        add("pselect", (byte)chosen);
        if (chosen == GameEventPieceSelect.target_pieces) add("target_pieces", words.UnitsOnTop());
        else if (chosen == GameEventPieceSelect.target_legion)
        {
            legions.Add((words, words.Number("the legion's number")));
            add("target_legion", legions[^1].Legion);
        }
        else if (chosen == GameEventPieceSelect.target_tag) add("ptag", map.CheckTag(words));
    }

    /// <summary>
    /// Reads buildings that are to be captured. Buildings that are gone once they are beaten are refused, because no unit can move in.
    /// </summary>
    int[] Places(MapWords words)
    {
        var places = words.Places(units);
        var fallen = map.Data.mTiles.Values.SelectMany(static tile => tile.mPieces).FirstOrDefault(IsGone);
        return fallen == null ? places : throw words.Fault($"nobody takes a {units.Find(fallen.mPiecesIdx.ToString())!["name"]}, for nothing is left of it: say that it falls");

        bool IsGone(PiecesData unit) => unit.mPlayerId >= 0 && places.Contains(unit.m_guid) && units.IsGoneWhenBeaten(unit.mPiecesIdx);
    }

    int[] Tagged(MapWords words)
    {
        words.Word("a tag");
        var tag = words.Last;
        int[] found = [.. map.Data.mTiles.Values.SelectMany(static tile => tile.mPieces).Where(unit => unit.mTag == tag).Select(static unit => unit.m_guid)];
        return found.Length > 0 ? found : throw words.Fault($"nobody on the board has the tag \"{tag}\"");
    }

    /// <summary>Reads conditions such as "fewer than 4 enemies and more than 2 mine".</summary>
    static void Counts(GameEvent script, MapWords words)
    {
        var (counts, all) = (new List<EventNumParam>(), false);
        do
        {
            var isMore = words.Take("more");
            if (!isMore && !words.Take("fewer") || !words.Take("than")) throw words.Fault("numbers are written as \"fewer than 4 enemies\" or \"more than 4 mine\"");
            var number = words.Number("a number");
            var isMine = words.Take("mine");
            if (!isMine && !words.Take("enemies")) throw words.Fault("only \"mine\" and \"enemies\" are counted");
            counts.Add(new() { paramCamp = (byte)(isMine ? 0 : 1), numCondition = (byte)(isMore ? 0 : 1), num = number });
            all |= words.Is("and");
        }
        while (words.Take("and") || words.Take("or"));
        script.addValue("params", counts.ToArray());
        script.addValue("pattern", (byte)(all ? 1 : 0));
    }

    /// <summary>Reads which player recruits by which plan, such as "etruria 21 rome 11".</summary>
    void Plans(GameEventData action, MapWords words)
    {
        var (players, plans) = (new List<int>(), new List<int>());
        do
        {
            players.Add(map.PlayerOf(words).m_id);
            plans.Add(int.Parse(names.Check("recruiting plan", words), System.Globalization.CultureInfo.InvariantCulture));
        }
        while (!words.IsAtEnd && !words.Is("in") && !words.Is("wait"));
        action.addValue("players", players.ToArray());
        action.addValue("productId", plans.ToArray());
    }
}
