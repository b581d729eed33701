/// <summary>The ring below units of the user that can still act in this turn.</summary>
public sealed partial class PiecesLogic
{
    const float AroundShip = 1.3f;

    public SceneObject? m_moveflag { get; private set; }

    /// <summary>The size of the ring. It is larger for ships, because their hull would hide it.</summary>
    Vector3 FlagSize => new(isNavy() ? AroundShip : 1);

    /// <summary>True when the unit can still move in this turn, or attack from its tile.</summary>
    internal bool CanStillAct => !IsMoved && getMoveDistance() > 0 || !IsAttacked && HasTargetInReach;

    /// <summary>Creates the ring for a unit of the user, and hides it on a unit that has changed sides.</summary>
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
        m_moveflag = flag;
        // A unit that arrives or changes sides in another player's turn gets its ring only in its own turn.
        ShowActionFlag(mBoardLogic.CurRoundPlayerId == PlayerId && CanStillAct);
    }

    /// <summary>Shows or hides the ring, by whether the unit can still act in its own turn.</summary>
    public void ShowActionFlagAgain()
    {
        // A unit may strike back in another player's turn, but it cannot act then.
        if (!IsAi() && mBoardLogic.CurRoundPlayerId == PlayerId) ShowActionFlag(CanStillAct);
    }

    /// <summary>Updates the ring, and the list of the user's units that can still act.</summary>
    internal void ShowThatItCanAct()
    {
        if (IsAi() || mBoardLogic.CurRoundPlayerId != PlayerId) return;
        ShowActionFlagAgain();
        if (CanStillAct) mBoardLogic.addUnUsedPieces(this);
        else mBoardLogic.removeFromUnUsedPieces(this);
    }

    /// <summary>Shows or hides the ring. It is broken when the unit has fought, because it can only move then.</summary>
    internal void ShowActionFlag(bool shown)
    {
        if (!m_moveflag.Alive()) return;
        m_moveflag.Active = shown;
        if (shown) m_moveflag.Get<ThingView>()!.Thing = IsAttacked ? "markers/may-march" : "markers/ready";
    }

    /// <summary>Hides the ring of a unit that does not belong to the user, and removes the unit from the list of those that can act.</summary>
    void UpdateMoveFlag()
    {
        if (!IsAi()) return;
        ShowActionFlag(false);
        mBoardLogic.removeFromUnUsedPieces(this);
    }
}
