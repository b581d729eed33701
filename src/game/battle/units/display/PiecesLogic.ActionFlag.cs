/// <summary>The mark below those of the user's units that can still do something.</summary>
public sealed partial class PiecesLogic
{
    const float AroundShip = 1.3f;

    public SceneObject? m_moveflag { get; private set; }

    /// <summary>A hull would hide the usual ring.</summary>
    Vector3 FlagSize => new(isNavy() ? AroundShip : 1);

    /// <summary>In this turn it can still go somewhere, or strike somebody from where it stands.</summary>
    internal bool CanStillAct => !IsMoved && getMoveDistance() > 0 || !IsAttacked && HasTargetInReach;

    /// <summary>Gives the user's unit its mark, and takes it from a unit that changed sides.</summary>
    public void initActionFlag()
    {
        if (m_moveflag.Alive())
        {
            if (IsAi()) m_moveflag.Active = false;
            return;
        }
        if (IsAi() || getMoveDistance() == 0 && !canBattleAble()) return;
        if (World.Current.Create("Prefabs/contralable_flag", Object) is not { } flag) return;
        flag.Name = "moveflag";
        flag.Place.LocalPosition = Vector3.Zero;
        flag.Place.LocalScale = FlagSize;
        // Whoever comes or changes sides in the others' turn waits for his own.
        flag.Active = mBoardLogic.CurRoundPlayerId == PlayerId && CanStillAct;
        m_moveflag = flag;
    }

    public void ShowActionFlagAgain()
    {
        // In the others' turns it may strike back, and yet not act.
        if (!IsAi() && mBoardLogic.CurRoundPlayerId == PlayerId) ShowActionFlag(CanStillAct);
    }

    /// <summary>The same, and counts it among the idle ones or no longer.</summary>
    internal void ShowThatItCanAct()
    {
        if (IsAi() || mBoardLogic.CurRoundPlayerId != PlayerId) return;
        ShowActionFlagAgain();
        if (CanStillAct) mBoardLogic.addUnUsedPieces(this);
        else mBoardLogic.removeFromUnUsedPieces(this);
    }

    internal void ShowActionFlag(bool shown)
    {
        if (m_moveflag.Alive()) m_moveflag.Active = shown;
    }

    /// <summary>A unit that is not the user's (any more) has no mark and does not count among his idle ones.</summary>
    void UpdateMoveFlag()
    {
        if (!IsAi()) return;
        ShowActionFlag(false);
        mBoardLogic.removeFromUnUsedPieces(this);
    }

    void PlayActionFlag(string clip)
    {
        if (m_moveflag.Alive()) Markers.Play(m_moveflag, clip, loop: true);
    }
}
