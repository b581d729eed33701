/// <summary>What the unit does when its player's turn begins and ends.</summary>
public sealed partial class PiecesLogic
{
    /// <param name="canAddRes">This turn brings income, repairs and building. The first one after loading a saved battle did so already.</param>
    public void newTurnStart(int playerId, bool canAddRes)
    {
        if (mBoardTileLogic == null) return;
        IsStandby = false;
        if (PlayerId != playerId)
        {
            IsMoved = IsAttacked = false;
            ShowActionFlag(false);
            return;
        }
        if (canAddRes && !IsAi()) PayIncome();
        if (canAddRes && mPiecesData.BuildData is { } building)
        {
            if (building.mBuildId == m_guid) addBuildRoundHp();
            // Neither a site nor its builder does anything else.
            if (IsConstructing) return;
        }
        PreTileId = -1;
        Bonuses.Scale = 1;
        walk = null;
        Bonuses.MayNotAnswer = false;
        ReadyToAct();
        if (canAddRes) checkRecover();
        TeachGeneral();
        if (mPiecesData.mInLighting && canAddRes)
        {
            excuteDamage(getMaxHp() * ConstantData.mLightingHurtPecent, null, true);
            if (mState == pieces_state.die) return;
        }
        checkSelfStealth();
        if (TroopId >= 0 && mBoardLogic.RoundCount == 0) setDirection(mInitDirection);
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_TurnStart, DataBundle.getDefaultBundle().setValue(EventKey.Unit, this).setValue(EventKey.BringsIncome, canAddRes));
    }

    public void onTurnEnd(int playerId)
    {
        if (mBoardTileLogic == null) return;
        ShowActionFlag(false);
        Bonuses.Scale = 1;
        mPiecesData.mLimitMoveTurn = Math.Max(mPiecesData.mLimitMoveTurn - 1, 0);
        mPiecesData.mLimitAtkTurn = Math.Max(mPiecesData.mLimitAtkTurn - 1, 0);
        flushBanState();
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_TurnEnd, DataBundle.getDefaultBundle().setValue(EventKey.Unit, this));
    }

    /// <summary>A unit that cannot move counts as moved, and has no mark below it unless somebody is in its reach.</summary>
    void ReadyToAct()
    {
        IsMoved = IsAttacked = false;
        // Whoever was busy when a saved battle was taken up has got none yet.
        initActionFlag();
        if (!m_moveflag.Alive() || IsComputerAlly) return;
        m_moveflag.Place.LocalScale = FlagSize;
        if (getMoveDistance() <= 0) IsMoved = true;
        m_moveflag.Active = CanStillAct;
    }

    /// <summary>Only the user has materials; a computer's buildings bring nothing.</summary>
    void PayIncome()
    {
        foreach (var material in (ReadOnlySpan<materials>)[materials.materials_honor, materials.materials_wood, materials.materials_qian, materials.materials_steel])
            if (getProductedMaterial(material) is not 0 and var amount) mBoardLogic.addMaterial(material, amount);
    }

    /// <summary>What the building brings in each turn.</summary>
    public int getProductedMaterial(materials material)
    {
        if (!this.hasFunction(Pfunction.Pfunction_productRes)) return 0;
        var row = ConfigData;
        for (var i = 0; i < row.m_materials.Count; i++)
            if (row.m_materials[i] == (int)material) return row.m_materialsNum[i];
        return 0;
    }

    [Outside] public int getProductedGold() => getProductedMaterial(materials.materials_qian);
    [Outside] public int getProductedOil() => getProductedMaterial(materials.materials_wood);
    [Outside] public int getProductedSteel() => getProductedMaterial(materials.materials_steel);
}
