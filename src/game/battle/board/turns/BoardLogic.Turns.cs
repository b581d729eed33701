/// <summary>The turns: player after player within a side, then the next side, and round again.</summary>
public sealed partial class BoardLogic
{
    const float ComputerPause = 1;

    /// <summary>The battle begins: the user has the first turn.</summary>
    public void gameStart()
    {
        if (IsDecided || mBoardData.getPlayerById(getUserPlayerId()) is not { } user) return;
        RecountUnits();
        setPlayerTurn(user);
        if (IsDecided) return;
        setGameState(gameState.gameState_runing);
        setTouchFuntion(true);
        mGameUI?.onGameStart();
        if (IsPlayedByHand && Start.MayTeach)
        {
            TeachManager.init(this, mGameUI!);
            TeachManager.OnTurnBegun();
        }
        AudioManager.playMusic(AudioManager.m_defaultPlayer, Start.Music, loop: true);
        if (IsComputersTurn) StartComputer();
    }

    /// <summary>Ends the present player's turn and begins that of the next.</summary>
    public void setNextPlayerTurn()
    {
        if (IsDecided) return;
        setPlayerTurn(NextPlayer());
        if (IsDecided) return;
        if (IsComputersTurn) StartComputer();
        else setTouchFuntion(true);
        resetSelectTipTime();
    }

    void StartComputer()
    {
        setTouchFuntion(false);
        clearSelected();
        if (mGameUI is { } screen)
        {
            screen.setTurnBtnVisiable(false);
            screen.setFindLeftUnitBtnVisiable(false);
            screen.NameOthersTurn(isAlly: getCampIdByPlayerId(CurRoundPlayerId) == getUserCamp());
        }
        if (AILogic.Instance is not { } computer) return;
        if (!Start.IsWatched || PlayerData.mIsAutoSkip) computer.m_skipAIEft = true;
        computer.pause = false;
        computer.startControl(CurRoundPlayerId, computer.m_skipAIEft ? 0 : ComputerPause);
    }

    /// <summary>What a turn that stands still is waiting for.</summary>
    public string WaitsFor()
    {
        var unit = AILogic.getCurrentActivePieces();
        return $"player {CurRoundPlayerId}, state {mCurrentState}, " + (unit == null ? "no unit" : $"unit {unit.m_guid} ({unit.ConfigData.mName}) on tile {unit.getTileId()} in state {unit.State}")
            + (InZaoyuzhan ? ", an ambush" : "");
    }

    /// <summary>Sides without players are passed over.</summary>
    Player NextPlayer()
    {
        var side = mBoardData.getCampDataByPlayerId(CurRoundPlayerId)!;
        var next = side.getIndexOfPlayerById(CurRoundPlayerId) + 1;
        while (next >= side.m_controllers.Count)
        {
            side = mBoardData.getCampDataByIndex((mBoardData.getCampDataIndex(side) + 1) % mBoardData.CampDataCount)!;
            next = 0;
        }
        return side.m_controllers[next];
    }

    public void setPlayerTurn(Player player)
    {
        var turn = mBoardData.m_trunData;
        var before = turn.m_curRoundPlayerId;
        (turn.m_curRoundPlayerId, turn.m_curRoundCamp) = (player.m_id, player.m_campId);
        mBoardData.skillTriggerCountDic.Clear();
        Ending.HappenedAt(null);
        var isUser = player.m_id == getUserPlayerId();
        var materialsBefore = turn.m_userData.m_materials.ToArray();

        // Whoever takes the battle up reads once more what the others did.
        if (before == getUserPlayerId() && !isfirstTrunLoadFromFile) Harms.Forget();
        if (before != player.m_id && before >= 0) EndTurnOf(before);
        var units = PieceManager.mInstance!.getPiecesByPlayerId(player.m_id).ToArray();
        if (isUser)
        {
            idle.Begin(units);
            setPlayerPopulationVal();
        }
        foreach (var unit in units) BeginTurnOf(unit, player.m_id, isUser);
        if (units.Length > 0) ReturnTroopLevels();

        if (isUser)
        {
            // A file has no place for a script that runs, so the turn is saved after it.
            AfterScripts(() => BeginUserTurn(materialsBefore));
        }
        else BattleIsUnderWay();
    }

    /// <summary>Nobody who comes from now on is taken up from a file.</summary>
    void BattleIsUnderWay() => isfirstTrunLoadFromFile = false;

    static void EndTurnOf(int playerId)
    {
        foreach (var unit in PieceManager.mInstance!.getPiecesByPlayerId(playerId).ToArray())
            if (unit.Alive()) unit.onTurnEnd(playerId);
    }

    void BeginTurnOf(PiecesLogic unit, int playerId, bool isUser)
    {
        // Somebody may have died at the beginning of another's turn.
        if (!unit.Alive() || unit.State == pieces_state.die) return;
        unit.AttackNum = 0;
        unit.IsMoved = unit.IsAttacked = true;
        unit.newTurnStart(playerId, canAddRes: !isfirstTrunLoadFromFile);
        if (isUser && (unit.m_moveflag is not { Active: true } || unit.mBoardTileLogic == null || unit.IsComputerAlly)) idle.Remove(unit);
        unit.Bonuses.ForgetRepeated();
    }

    void BeginUserTurn(int[] before)
    {
        if (IsDecided) return;
        if (AILogic.Instance is { } computer) computer.m_skipAIEft = false;
        if (isfirstTrunLoadFromFile)
        {
            flushMaterial();
            GameEventManager.mInstance?.ShowWhatStays();
        }
        else
        {
            mBoardData.m_trunData.m_RoundCount++;
            mBoardData.mReport = new(Casualties.LostInTurn);
            LastEnemies.SendOut(this);
            Gates.Open();
            saveToFile();
        }
        var now = getUserMaterials();
        int[] gains = [.. now.Select((amount, i) => amount - before[i])];
        if (checkWin()) return;
        updateBranchTask();
        View.BeginTurn(idle.All);
        mGameUI?.showTurnPanel(gains, mBoardData.mAllLost, mBoardData.mCurKillNum, mBoardData.mReport);
        Casualties.BeginTurn();
        CountDownRuins();
        BattleIsUnderWay();
        TellScriptsOfRound();
    }

    void CountDownRuins()
    {
        foreach (var ruin in mRuinsList.ToArray())
        {
            if (ruin.m_round-- > 0) continue;
            getTileDataByIdx(ruin.m_tileId)?.removeRuins();
            mRuinsList.Remove(ruin);
        }
    }

    /// <summary>The battle is over: what was learnt since the last turn reaches those who keep it.</summary>
    internal void HandOverExperience()
    {
        ReturnTroopLevels();
        foreach (var unit in PieceManager.mInstance?.getPiecesByPlayerId(getUserPlayerId()) ?? [])
            if (unit.State != pieces_state.die) unit.TeachGeneral();
    }

    /// <summary>The player's own troops learn nothing in a battle beyond what their promotion allows.</summary>
    void ReturnTroopLevels()
    {
        foreach (var (id, before) in troopTmpDic)
        {
            if (SpecialTroopManager.Instance.getTroopData(id) is not { } troop) continue;
            var next = troop.getLevel() + 1;
            if (next == PlayerData.mPromoteLevel || next >= PlayerData.getPlayerLevel()) continue;
            troop.setLevel(before.m_level);
            troop.setExp(before.m_exp);
        }
    }
}
