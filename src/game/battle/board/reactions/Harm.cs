/// <summary>
/// The harm that one unit or building of the player has suffered, or an enemy building that nobody defends. It is saved with the battle, for the
/// player's report.
/// </summary>
sealed class Harm
{
    public const int LeastBytes = 7 * sizeof(int) + 2;

    /// <summary>The ids of the unit, of its kind, of its country and of its tile at that time.</summary>
    public int Unit = -1, Kind = -1, Country = -1, Tile = -1;

    public string Name = "";
    public bool IsTown;
    public HarmEnd End;
    public float Lost;

    /// <summary>The names of the enemies or causes that did the harm, with the strength that each took.</summary>
    public readonly OrderedDictionary<string, float> Culprits = [];

    public static Harm To(PiecesLogic victim) => new()
    {
        Unit = victim.m_guid, Kind = victim.PiecesIdx, Country = victim.CountryIdx, Tile = victim.getTileId(), IsTown = victim.IsTown,
        Name = Parties.LeaderOf(victim) is { Length: > 0 } leader ? leader : victim.ShownName,
    };

    /// <summary>Tells in words what happened and who did it, the worst first.</summary>
    public string Words()
    {
        var by = string.Join(", ", Culprits.OrderByDescending(static culprit => culprit.Value).Select(static culprit => culprit.Key).Where(static name => name.Length > 0));
        return End switch
        {
            HarmEnd.None => by,
            HarmEnd.Deserted => WordList.Parts(Msg.getMsgByKey("key_undefended"), Msg.getMsgByKey(IsTown ? "key_gatesOpen" : "key_firstBlow")),
            _ => WordList.Parts(Msg.getMsgByKey(End switch { HarmEnd.Taken => "key_harmTaken", HarmEnd.Destroyed => "key_harmDestroyed", _ => "key_hasFallen" }), by),
        };
    }

    public void Walk(BattleFileWalk file)
    {
        file.Value(ref Unit);
        file.Value(ref Kind);
        file.Value(ref Country);
        file.Value(ref Tile);
        file.Value(ref Name);
        file.Value(ref IsTown);
        file.Kind(ref End);
        file.Value(ref Lost);
        for (int i = 0, count = file.Count(Culprits.Count, 1 + sizeof(float)); i < count; i++)
        {
            var (name, lost) = file.Sets ? new("", 0) : Culprits.GetAt(i);
            file.Value(ref name);
            file.Value(ref lost);
            if (file.Sets) Culprits[name] = lost;
        }
    }
}

enum HarmEnd { None, Deserted, Taken, Destroyed, Fallen }
