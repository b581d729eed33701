/// <summary>What happens to the unit when its player's turn begins and ends.</summary>
public sealed partial class PiecesLogic
{
    /// <param name="canAddRes">False for the first turn after loading a battle: income, repairs and building were already counted before it was saved.</param>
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
            // An unfinished building and its builder can do nothing else.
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

    /// <summary>Lets the unit act again in a new turn. If it cannot move, it gets a ring below it only when an enemy is in reach.</summary>
    void ReadyToAct()
    {
        IsMoved = IsAttacked = false;
        // A unit that was building when the battle was loaded has no ring yet.
        initActionFlag();
        if (!m_moveflag.Alive() || IsComputerAlly) return;
        m_moveflag.Place.LocalScale = FlagSize;
        if (getMoveDistance() <= 0) IsMoved = true;
        ShowActionFlag(CanStillAct);
    }

    /// <summary>Adds the income of a building to the user's materials. Computer players have no materials.</summary>
    void PayIncome()
    {
        foreach (var material in (ReadOnlySpan<materials>)[materials.materials_honor, materials.materials_wood, materials.materials_qian, materials.materials_steel])
            if (getProductedMaterial(material) is not 0 and var amount) mBoardLogic.addMaterial(material, amount);
    }

    /// <summary>How much of a material the building brings each turn.</summary>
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
