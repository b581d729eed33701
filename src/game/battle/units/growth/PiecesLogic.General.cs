/// <summary>The general who leads the unit.</summary>
public sealed partial class PiecesLogic
{
    const int HighestGivenLevel = 25;

    static readonly pieces_type[] mainTypes =
    [
        pieces_type.pieces_type_infantry, pieces_type.pieces_type_mountedUnit, pieces_type.pieces_type_rangedUnit, pieces_type.pieces_type_navy, pieces_type.pieces_type_siegeMachine,
    ];

    /// <summary>Experience for the general, handed over at the unit's next turn.</summary>
    int mAddedGeneralExp;

    /// <summary>Kills under his command, by the main class of the unit that made them.</summary>
    readonly Dictionary<pieces_type, int> m_commandKillDic = mainTypes.ToDictionary(static type => type, static _ => 0);

    public int GeneralLevel { get => mPiecesData.m_GeneralLevl; set => mPiecesData.m_GeneralLevl = value; }

    public void SetGeneralLevel(int level)
    {
        if (level <= HighestGivenLevel) GeneralLevel = level;
    }

    public void addGeneral(int generalId)
    {
        setGeneral(generalId);
        if (!mBoardLogic.Alive() && Object.Parent?.Get<BoardLogic>() is { } board) mBoardLogic = board;
        if (IsUnderOwnedGeneral)
        {
            GeneralLevel = GeneralManager.Instance.getGeneralById(generalId)!.Level;
            getPlayerGeneralKilNum();
        }
        GeneralSkillManager.onGeneralAdd(this);
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_AddGeneral, DataBundle.getDefaultBundle().setValue("pieces", this));
    }

    public void setGeneral(int generalId)
    {
        mPiecesData.m_GeneralId = generalId;
        if (GameConfigData.mGeneralDatas.TryGetValue(generalId, out var general)) showGeneralHead(general);
    }

    /// <summary>Other classes do not count.</summary>
    public void addCommandKillNum(pieces_type type, int count)
    {
        if (m_commandKillDic.TryGetValue(type, out var kills)) m_commandKillDic[type] = kills + count;
    }

    public int getCommandKillNum(pieces_type type)
    {
        if (m_commandKillDic.TryGetValue(type, out var kills)) return kills;
        World.Current.Log.Info("pt=" + type);
        return 0;
    }

    /// <summary>Takes over the kills of the player's general.</summary>
    public void getPlayerGeneralKilNum()
    {
        if (GeneralManager.Instance.getGeneralById(GeneralIdx) is not { } general) return;
        foreach (var type in mainTypes) m_commandKillDic[type] = general.getCommandKillNum(type);
    }

    bool IsUnderOwnedGeneral => GeneralIdx >= 0 && !IsAi() && GeneralManager.Instance.hasGeneral(GeneralIdx);

    /// <summary>Hands over what the general learned since the last turn.</summary>
    internal void TeachGeneral()
    {
        if (!IsUnderOwnedGeneral) return;
        var general = GeneralManager.Instance.getGeneralById(GeneralIdx)!;
        var before = general.Level;
        if (mAddedGeneralExp > 0 && before != PlayerData.mPromoteLevel && before < PlayerData.getPlayerLevel()) general.addExp(mAddedGeneralExp);
        if (general.Level > before)
        {
            SevenDayActivityManager.onGeneralUpgrade(GeneralIdx);
            NovicePlayerTaskManager.OnGeneralUpgrade(false);
        }
        foreach (var type in mainTypes) general.addCommandKillNum(type, m_commandKillDic[type] - general.getCommandKillNum(type));
        mAddedGeneralExp = 0;
    }
}
