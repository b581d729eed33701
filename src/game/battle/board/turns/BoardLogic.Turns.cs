/// <summary>The order of the turns: all players of one side, then those of the next side, and so on.</summary>
public sealed partial class BoardLogic
{
    const float ComputerPause = 1;

    /// <summary>Begins the battle with the user's first turn.</summary>
    public void gameStart()
    {
        if (IsDecided || mBoardData.getPlayerById(getUserPlayerId()) is not { } user) return;
        RecountUnits();
        setGameState(gameState.gameState_runing);
        mGameUI?.onGameStart();
        if (IsPlayedByHand && Start.MayTeach) TeachManager.init(this, mGameUI!);
        if (isfirstTrunLoadFromFile) View.Recall();
        setPlayerTurn(user);
        if (IsDecided) return;
        AudioManager.playMusic(AudioManager.m_defaultPlayer, Start.Music, loop: true);
        if (IsComputersTurn) StartComputer();
    }

    /// <summary>Ends the present player's turn and begins the turn of the next one. A turn that has not begun yet cannot end.</summary>
    public void setNextPlayerTurn()
    {
        if (IsDecided || IsOpening) return;
        // A surrender that has waited for the player comes before the others move. If it leaves him an open gate, his turn goes on.
        if (GameEventManager.LetGiveUp(isTurnOver: true))
        {
            AfterScripts(() =>
            {
                if (GameEventManager.mInstance?.OpenGate == null) setNextPlayerTurn();
            });
            return;
        }
        if (IsPlayedByHand && !IsComputersTurn) MianCamera.Main?.Keep();
        setPlayerTurn(NextPlayer());
        if (IsDecided) return;
        if (IsComputersTurn) StartComputer();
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

    /// <summary>Describes why a turn does not go on, for error messages.</summary>
    public string WaitsFor()
    {
        var unit = AILogic.getCurrentActivePieces();
        return $"player {CurRoundPlayerId}, state {mCurrentState}, " + (unit == null ? "no unit" : $"unit {unit.m_guid} ({unit.ConfigData.mName}) on tile {unit.getTileId()} in state {unit.State}")
            + (Ambush.IsUnderWay ? ", an ambush" : "");
    }

    /// <summary>The player whose turn comes next. Sides without players are left out.</summary>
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

        // When a saved battle is continued, the player can read again what the enemies did.
        if (before == getUserPlayerId() && !isfirstTrunLoadFromFile) Harms.EndTurn();
        if (before != player.m_id && before >= 0) EndTurnOf(before);
        var units = PieceManager.mInstance!.getPiecesByPlayerId(player.m_id).ToArray();
        IsOpening = IsToBeSaved = isUser;
        if (isUser)
        {
            Idle.Begin(units);
            setPlayerPopulationVal();
        }
        foreach (var unit in units)
        {
            if (IsToWait(unit)) Idle.Remove(unit);
            else BeginTurnOf(unit, player.m_id, isUser);
        }
        if (units.Length > 0) ReturnTroopLevels();

        if (isUser)
        {
            // The player has skipped the others, not the scripts that the change of turns has set off.
            if (AILogic.Instance is { } computer) computer.m_skipAIEft = false;
            // A saved battle cannot hold a running script, so the round begins, and is saved, only after it.
            AfterScripts(() => BeginRound(materialsBefore));
        }
        else BattleIsUnderWay();
    }

    /// <summary>Marks the battle as running, no longer as just loaded from a file.</summary>
    void BattleIsUnderWay() => isfirstTrunLoadFromFile = false;

    static void EndTurnOf(int playerId)
    {
        foreach (var unit in PieceManager.mInstance!.getPiecesByPlayerId(playerId).ToArray())
            if (unit.Alive()) unit.onTurnEnd(playerId);
    }

    void BeginTurnOf(PiecesLogic unit, int playerId, bool isUser)
    {
        // Another unit's effects at the start of the turn may have killed this one.
        if (!unit.Alive() || unit.State == pieces_state.die) return;
        unit.AttackNum = 0;
        unit.IsMoved = unit.IsAttacked = true;
        unit.newTurnStart(playerId, canAddRes: !isfirstTrunLoadFromFile);
        if (isUser && (unit.m_moveflag is not { Active: true } || unit.mBoardTileLogic == null || unit.IsComputerAlly)) Idle.Remove(unit);
        unit.Bonuses.ForgetRepeated();
    }

    /// <summary>
    /// True between the last turn of the others and "Your turn": the scripts of the new round run, and the picture comes back to where the user left it.
    /// He can give no orders yet.
    /// </summary>
    public bool IsOpening { get; private set; }

    /// <summary>True from the end of the others' turn until the battle has been saved for the user's, with what the scripts of the round have done.</summary>
    internal bool IsToBeSaved { get; private set; }

    /// <summary>True when the player has skipped the scripts of a new round with the button that skips the others' moves.</summary>
    internal bool IsOpeningSkipped => IsOpening && AILogic.Instance is { m_skipAIEft: true };

    /// <summary>True when the scripts of the present round have run, so that a battle that was saved after them does not run them again.</summary>
    bool AreScriptsOver => mBoardData.mScriptedRound == RoundCount;

    /// <summary>True for a unit that a script of this round has brought, when the battle is continued after it: it waits for its first turn, as before.</summary>
    bool IsToWait(PiecesLogic unit) => isfirstTrunLoadFromFile && AreScriptsOver && unit is { IsMoved: true, IsAttacked: true };

    /// <summary>Counts the new round, saves the battle and lets the scripts of the round run. After them the user's turn begins.</summary>
    void BeginRound(int[] before)
    {
        if (IsDecided) return;
        if (isfirstTrunLoadFromFile)
        {
            Casualties.TakeUp(mBoardData.mReport.Values);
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
        int[] gains = [.. getUserMaterials().Select((amount, i) => amount - before[i])];
        if (checkWin())
        {
            // What has come in may have won the battle. No turn follows that would show it.
            if (IsWon) mGameUI?.showAddResAnima(gains);
            return;
        }
        if (!AreScriptsOver) TellScriptsOfRound();
        var hasScripts = GameEventManager.isEventActive();
        AfterScripts(() =>
        {
            if (hasScripts)
            {
                // The scripts may have cost the player more units.
                mBoardData.mReport = new(Casualties.LostInTurn);
                // Saved again, so that nobody has to watch the scripts twice.
                mBoardData.mScriptedRound = RoundCount;
                saveToFile();
            }
            IsToBeSaved = false;
            // If the player can reach none of the last enemies in this turn, it need not begin.
            GameEventManager.LetGiveUp();
            AfterScripts(() => View.GiveBack(() => BeginUserTurn(gains)));
        });
    }

    /// <summary>Gives the user his turn. From here on he can act, and nothing moves that he has not asked for.</summary>
    void BeginUserTurn(int[] gains)
    {
        if (IsDecided) return;
        IsOpening = false;
        if (!IsComputersTurn)
        {
            // The player may have skipped the scripts. That must not skip his own fights.
            if (AILogic.Instance is { } computer) computer.m_skipAIEft = false;
            setTouchFuntion(true);
        }
        updateBranchTask();
        mGameUI?.showTurnPanel(gains, mBoardData.mAllLost, mBoardData.mCurKillNum, mBoardData.mReport);
        Casualties.BeginTurn();
        CountDownRuins();
        BattleIsUnderWay();
        GameEventManager.mInstance?.LeadToGate();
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

    /// <summary>Gives troops and generals the experience that they have gained since the last turn, when the battle is over.</summary>
    internal void HandOverExperience()
    {
        ReturnTroopLevels();
        foreach (var unit in PieceManager.mInstance?.getPiecesByPlayerId(getUserPlayerId()) ?? [])
            if (unit.State != pieces_state.die) unit.TeachGeneral();
    }

    /// <summary>
    /// Gives the player's own troops the experience that they have gained in this battle. Troops that need an awakening first, or have reached the
    /// limit of the player's level, get none.
    /// </summary>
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
