/// <summary>A general whom the player owns, with what he has learned and done. What is equal for everybody stands in his row of the table.</summary>
public sealed partial class General
{
    /// <summary>The id of the general whose skills the player chooses himself. He joins when the first chapter is won.</summary>
    public const int PlayersOwn = 0;

    /// <summary>The main classes of enemies that count when a general's troops have beaten them.</summary>
    internal static readonly pieces_type[] CountedKills =
    [
        pieces_type.pieces_type_infantry, pieces_type.pieces_type_mountedUnit, pieces_type.pieces_type_rangedUnit, pieces_type.pieces_type_navy, pieces_type.pieces_type_siegeMachine,
    ];

    /// <summary>How many enemies of each main class were beaten under the general's command. Other classes do not count.</summary>
    readonly OrderedDictionary<pieces_type, int> m_commandKillDic = new(CountedKills.Select(static type => KeyValuePair.Create(type, 0)));

    public int m_idx { get; private set; }

    /// <summary>The general's level, from 1.</summary>
    public int Level { get; set; }

    /// <summary>The experience that the general has gathered since his last level.</summary>
    public int Exp { get; set; }

    General() { }

    /// <summary>Makes a general who joins the player.</summary>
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

    /// <summary>The general's ability with a kind of unit.</summary>
    public float getCoeByType(pieces_type type) => Row.getCoeByPieceType(type, Level);

    /// <summary>Gives the general experience. He rises by one level at most; the rest counts when he next gets some.</summary>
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

    /// <summary>The experience that the general needs for his next level; -1 at the highest.</summary>
    public int NextExp => GameConfigData.mGeneralExpData[Level].m_nextExp;

    /// <summary>Raises a general who is below the lowest level of his kind.</summary>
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
