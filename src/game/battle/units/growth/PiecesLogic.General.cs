/// <summary>The general who leads the unit.</summary>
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
        else if (IsUnderOwnedGeneral)
        {
            GeneralLevel = GeneralManager.Instance.getGeneralById(generalId)!.Level;
            TakeOverGeneralsKills();
        }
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
        if (lessons.KillsOf(type) is { } kills) return kills;
        World.Current.Log.Info("pt=" + type);
        return 0;
    }

    /// <summary>Takes over the kills of the player's general.</summary>
    public void TakeOverGeneralsKills()
    {
        if (GeneralManager.Instance.getGeneralById(GeneralIdx) is { } general) lessons.GoOnFrom(general);
    }
    [Outside] public void getPlayerGeneralKilNum() => TakeOverGeneralsKills();

    /// <summary>Who is only lent learns nothing, even if the player has him, too.</summary>
    bool IsUnderOwnedGeneral => GeneralIdx >= 0 && !IsAi() && GeneralIdx != mBoardLogic.Start.Lent && GeneralManager.Instance.hasGeneral(GeneralIdx);

    /// <summary>The player's own general who leads the unit. Computers have doubles of theirs.</summary>
    General? OwnGeneral => IsUnderOwnedGeneral ? GeneralManager.Instance.getGeneralById(GeneralIdx) : null;

    /// <summary>The level brought him, not the player, even if the player has him, too.</summary>
    internal bool HasLentGeneral => GeneralIdx >= 0 && !IsAi() && (GeneralIdx == mBoardLogic.Start.Lent || !mBoardLogic.mBoardData.mBroughtGenerals.Contains(GeneralIdx));

    /// <summary>Whom a level lends and the player owns knows as much as he does where he knows more.</summary>
    void MeetOwnGeneral()
    {
        if (OwnGeneral is { } own) GeneralLevel = Math.Max(GeneralLevel, own.Level);
    }

    /// <summary>He leads somebody else from now on.</summary>
    internal void LoseGeneral()
    {
        mPiecesData.m_GeneralId = Global.invalid;
        mPiecesData.m_GeneralLevl = 0;
        mPiecesState?.HideGeneral();
        HeldSkills.Forget(this);
    }

    /// <summary>Hands over what the general learned since the last turn.</summary>
    internal void TeachGeneral()
    {
        if (IsUnderOwnedGeneral) lessons.Teach(GeneralManager.Instance.getGeneralById(GeneralIdx)!);
    }
}
