/// <summary>A general that the player owns: what he has learned and done. What he is stands in his row of the table.</summary>
public sealed partial class General
{
    /// <summary>The one whose skills the player chooses himself. He joins when the first chapter is won.</summary>
    public const int PlayersOwn = 0;

    /// <summary>The main classes whose kills count for a general.</summary>
    internal static readonly pieces_type[] CountedKills =
    [
        pieces_type.pieces_type_infantry, pieces_type.pieces_type_mountedUnit, pieces_type.pieces_type_rangedUnit, pieces_type.pieces_type_navy, pieces_type.pieces_type_siegeMachine,
    ];

    /// <summary>By main class the units that those under his command destroyed. Other classes do not count.</summary>
    readonly OrderedDictionary<pieces_type, int> m_commandKillDic = new(CountedKills.Select(static type => KeyValuePair.Create(type, 0)));

    public int m_idx { get; private set; }

    /// <summary>Counted from 1.</summary>
    public int Level { get; set; }

    /// <summary>On the way to the next level.</summary>
    public int Exp { get; set; }

    General() { }

    /// <summary>One who joins the player.</summary>
    public General(int id)
    {
        m_idx = id;
        Level = 1;
        RaiseToLeast();
    }

    GeneralData Row => GameConfigData.mGeneralDatas[m_idx];

    public string getGeneralName() => Row.m_name;
    public string getIcon() => Row.m_icon;

    public static GeneralQuality getQuality(int generalId) => GameConfigData.mGeneralDatas[generalId].getQuality();

    /// <summary>His ability with a kind of unit.</summary>
    public float getCoeByType(pieces_type type) => Row.getCoeByPieceType(type, Level);

    /// <summary>He rises by one level at most; what is left counts with the next lesson.</summary>
    public void addExp(int exp)
    {
        Exp += exp;
        if (NextExp is not -1 and var needed && Exp >= needed)
        {
            Exp -= needed;
            Level++;
            UnlockSkills();
            TASDK.Instance.Track("general_level_up", new Dictionary<string, object?> { ["general_id"] = m_idx, ["general_level"] = Level });
        }
        if (NextExp == -1) Exp = 0;
    }

    /// <summary>What the next level takes; -1 at the highest.</summary>
    public int NextExp => GameConfigData.mGeneralExpData[Level].m_nextExp;

    /// <summary>Nobody is below the level with which his kind begins.</summary>
    void RaiseToLeast()
    {
        if (Level >= Row.minLevel) return;
        Level = Row.minLevel;
        UnlockSkills();
    }

    public int getCommandKillNum(pieces_type type) => m_commandKillDic.GetValueOrDefault(type);

    public void addCommandKillNum(pieces_type type, int more = 1)
    {
        if (m_commandKillDic.ContainsKey(type)) m_commandKillDic[type] += more;
    }

    public int getAllKillNum() => m_commandKillDic.Values.Sum();
}
