/// <summary>The general who leads this unit.</summary>
public sealed partial class PiecesLogic
{
    const int HighestGivenLevel = 25;

    GeneralLessons lessons = new();

    public int GeneralLevel { get => mPiecesData.m_GeneralLevl; set => mPiecesData.m_GeneralLevl = value; }

    public void SetGeneralLevel(int level)
    {
        if (level <= HighestGivenLevel) GeneralLevel = level;
    }

    public void addGeneral(int generalId)
    {
        setGeneral(generalId);
        if (!mBoardLogic.Alive() && Object.Parent?.Get<BoardLogic>() is { } board) mBoardLogic = board;
        if (mBoardLogic.Start.Lent == generalId) GeneralLevel = 1;
        else if (OwnGeneral is { } own) GeneralLevel = own.Level;
        GeneralSkillManager.onGeneralAdd(this);
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_AddGeneral, DataBundle.getDefaultBundle().setValue(EventKey.Unit, this));
    }

    public void setGeneral(int generalId)
    {
        mPiecesData.m_GeneralId = generalId;
        if (GameConfigData.mGeneralDatas.TryGetValue(generalId, out var general)) showGeneralHead(general);
    }

    public void addCommandKillNum(pieces_type type, int count) => lessons.AddKills(type, count);

    [Outside] public int getCommandKillNum(pieces_type type)
    {
        if (lessons.KillsOf(type) is { } kills) return kills + (OwnGeneral?.getCommandKillNum(type) ?? 0);
        World.Current.Log.Info("pt=" + type);
        return 0;
    }

    /// <summary>Goes back to the number of enemies that the general had beaten when his last turn began.</summary>
    [Outside] public void getPlayerGeneralKilNum() => lessons.ForgetKills();

    /// <summary>True when the unit is led by a general whom the player owns, so that he learns. A general lent for this battle does not count.</summary>
    bool IsUnderOwnedGeneral => GeneralIdx >= 0 && !IsAi() && GeneralIdx != mBoardLogic.Start.Lent && GeneralManager.Instance.hasGeneral(GeneralIdx);

    /// <summary>The player's own general who leads the unit; null if there is none. Generals of computer players are separate copies.</summary>
    General? OwnGeneral => IsUnderOwnedGeneral ? GeneralManager.Instance.getGeneralById(GeneralIdx) : null;

    /// <summary>True when the level, not the player, has brought the general into the battle, even if the player owns him.</summary>
    internal bool HasLentGeneral => GeneralIdx >= 0 && !IsAi() && (GeneralIdx == mBoardLogic.Start.Lent || !mBoardLogic.mBoardData.mBroughtGenerals.Contains(GeneralIdx));

    /// <summary>Raises a general whom the level lends to the level that he has in the player's own army, if that is higher.</summary>
    void MeetOwnGeneral()
    {
        if (OwnGeneral is { } own) GeneralLevel = Math.Max(GeneralLevel, own.Level);
    }

    /// <summary>Takes the general away from the unit, because he leads another one from now on.</summary>
    internal void LoseGeneral()
    {
        mPiecesData.m_GeneralId = Global.invalid;
        mPiecesData.m_GeneralLevl = 0;
        Display?.HideGeneral();
        HeldSkills.Forget(this);
    }

    /// <summary>Gives the general what he has learned since the last turn.</summary>
    internal void TeachGeneral()
    {
        if (OwnGeneral is { } own) lessons.Teach(own);
    }
}
