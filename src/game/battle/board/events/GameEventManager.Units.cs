using vorn.ai;

/// <summary>The actions of scripts that change units.</summary>
public sealed partial class GameEventManager
{
    const float WalkInSeconds = 1;

    internal bool IsUserSide(int side) => side == Board.getUserCamp();
    internal bool IsOurs(PiecesLogic unit) => Board.IsOurs(unit);
    internal int Losses => Board.mBoardData.mAllLost;

    internal bool Holds(EventNumParam wanted)
    {
        var count = wanted.paramCamp == 0 ? Board.CurPlayerUnitNum : Board.CurEnemyNum;
        return wanted.numCondition switch { 0 => count > wanted.num, 1 => count < wanted.num, _ => false };
    }

    public void addTroop(GameEventData action)
    {
        var (kind, playerId) = (action.getValue("PiecesId", -1), action.getValue("playerId", -1));
        if (TileOf(action) is not { } wanted || !GameConfigData.mPiecesConfig.TryGetValue(kind, out var row) || Board.mBoardData.getPlayerById(playerId) is not { } player) return;
        if (wanted.Around.Prepend(wanted).FirstOrDefault(tile => tile?.canBulidByEvent(row) == true) is not { } tile) return;
        if (Board.Start is { Chapter: game_ChapterState.game_ChapterOne, Level: 2 }) FirstGuide.March.Tell("gui_3_5");
        if (Board.BuildPieces(kind, player.m_countryId, playerId, tile, Global.invalid) is not { } unit) return;
        unit = PiecesExtendSeaLandChange.changeToNavyOrLand(unit) ?? unit;
        var isUsers = playerId == Board.getUserPlayerId();
        var ofScience = isUsers ? ScienceManager.getScienceLevelVal(unit.getPieceType()) : 0;
        var ofBattle = GlobalBuffManager.GetFixedLevel(Board.Start, IsOurs(unit) ? GlobalBuffManager.RanksOfFriends : GlobalBuffManager.RanksOfEnemies);
        unit.setRank(action.getValue("piecesLv", 0) + ofScience + ofBattle);
        var isSeen = !tile.isInFog() || IsOurs(unit);
        if (isSeen) unit.addFadeSkeletonAnimation();
        else unit.hide();
        if (action.getValue("generalIdx", -1) is not -1 and var general && (!isUsers || LentGenerals.LeaderOf(general) == null))
        {
            unit.addGeneral(general);
            unit.SetGeneralLevel(Math.Max(action.getValue("generalLevel", 0), unit.GeneralLevel));
        }
        if (action.getValue("tag", "") is { Length: > 0 } tag) unit.PiecesTag = tag;
        if (action.getValue("actionAble", false)) LetAct(unit);
        if (action.getValue("aiName", "") is { Length: > 0 } plan)
        {
            unit.AIName = plan;
        }
        else
        {
            unit.changeAiMode((ai_mode)action.getValue<byte>("aimode", 1));
            SetPost(unit, action);
        }
        Join(unit, action);
        if (isSeen && IsWatched && TileOf(action, "startShowTileId") is { } from) WalkIn(unit, from, tile);
    }

    void Join(PiecesLogic unit, GameEventData action)
    {
        if (LegionOf(action.getValue("legionId", -1)) is not { } legion || !legion.addUnit(unit.m_guid)) return;
        unit.LegionId = legion.mId;
        if (action.getValue("isLegionMaster", false) && unit.GeneralIdx >= 0) legion.mLeaderUnitGuid = unit.m_guid;
        unit.updateLegionFlag();
    }

    /// <summary>Lets the figure walk in from another tile. For the rules, the unit is on its own tile from the beginning.</summary>
    static void WalkIn(PiecesLogic unit, BoardTileLogic from, BoardTileLogic to)
    {
        var goal = unit.Place.Position;
        unit.Place.Position = from.Place.Position;
        unit.LookAt(to.Object);
        unit.SetAnimation(ConstantData.moveAnimation, loop: true);
        unit.Tween(WalkInSeconds, Ease.Linear).Position(goal).Then(() =>
        {
            unit.SetAnimation(ConstantData.standbyAnimation, loop: true);
            to.flushRender();
        });
    }

    /// <summary>Lets a unit act at once, if its player has the turn: a new one, or one that has acted already.</summary>
    /// <param name="mayStrike">False for a unit that may only march.</param>
    void LetAct(PiecesLogic unit, bool mayStrike = true)
    {
        (unit.IsMoved, unit.IsAttacked) = (false, !mayStrike);
        if (unit.PlayerId == Board.getUserPlayerId() && !Board.IsComputersTurn) Board.addUnUsedPieces(unit);
        unit.initActionFlag();
        unit.ShowActionFlagAgain();
    }

    /// <summary>Takes units off the field alive. Who gives up is beaten; anybody else has escaped.</summary>
    internal void Remove(GameEventData action)
    {
        var isSurrender = action.getValue(GivesUp, false);
        foreach (var unit in Chosen(action))
        {
            if (!isSurrender) Board.mBoardData.NoteEscape(unit);
            if (unit.Sight.From is { } tile) Board.RemoveSightOfGone(tile, unit);
            unit.removeWithoutDie("");
        }
        // Signs and objectives must not speak of whoever is gone, also while somebody tells of it.
        Board.updateBranchTask();
    }

    internal void Give(GameEventData action)
    {
        if (Board.mBoardData.getPlayerById(action.getValue("playerId", -1)) is not { } player) return;
        foreach (var unit in Chosen(action)) Give(unit, player);
    }

    /// <summary>Gives units to the user. Only units on his side can change hands, even if enemies have the same tag.</summary>
    internal void TakeOver(GameEventData action)
    {
        if (Board.mBoardData.getPlayerById(Board.getUserPlayerId()) is not { } user) return;
        foreach (var unit in Chosen(action))
            if (IsOurs(unit)) Give(unit, user);
    }

    /// <summary>Gives a unit to another player, with everything that depends on its owner: lists, sight in the fog, colours and flag.</summary>
    void Give(PiecesLogic unit, Player player)
    {
        var before = unit.PlayerId;
        if (before == player.m_id) return;
        Board.removeFromUnUsedPieces(unit);
        var (sees, saw) = (IsUserSide(player.m_campId), IsOurs(unit));
        if (saw && !sees && unit.Sight.From is { } left) Board.RemoveSightOfGone(left, unit);
        (unit.PlayerId, unit.CountryIdx, unit.PieceCampId) = (player.m_id, player.m_countryId, player.m_campId);
        if (unit.mBoardTileLogic is { } tile)
        {
            if (sees && !saw) Board.AddSight(tile, unit);
            if (!sees && tile.isInFog()) unit.hide();
            else unit.show();
        }
        Units.onPiecesPlayerChanged(unit, before, player.m_id);
        Board.onPiecesPlayerChanged(unit, before, player.m_id);
        unit.ShowActionFlagAgain();
        unit.ShowOwner();
        unit.flushPieceState();
        unit.updateFlag();
    }

    internal void ChangeMorale(GameEventData action)
    {
        var change = action.getValue("num", 0);
        PiecesLogic[] reached = [.. ChosenTroops(action)];
        foreach (var unit in reached)
        {
            unit.addShiqi(change, false, isShown: false);
            ShowOver(unit, action, () => unit.ShowMoraleChange(change));
        }
        ShowOnce(reached, action, units => SkillSigns.ShowMorale(units, change));
        if (IsWatched) AudioManager.playAudio(change < 1 ? "morale_down" : "morale_up");
    }

    /// <summary>Adds to the rank of units. Troops that the player brought keep their own rank, unless the action is about a legion.</summary>
    internal void ChangeRank(GameEventData action)
    {
        foreach (var unit in ChosenTroops(action))
            if (unit.TroopId < 0 || SelectorOf(action) == GameEventPieceSelect.target_legion) unit.setRank(action.getValue("num", 0));
    }

    internal void Affect(GameEventData action)
    {
        var buff = GameConfigData.mBuffConfig[action.getValue("buffId", 0)];
        PiecesLogic[] reached = [.. ChosenTroops(action)];
        // During its player's turn, a unit gets half a turn more. This way the effect lasts equally long for units of all players.
        foreach (var unit in reached) unit.hangBuff(buff.Id, action.getValue("stayTurnNums", 0) + (unit.PlayerId == Board.CurRoundPlayerId ? BuffLogic.HalfTurn : 0));
        ShowOnce(reached, action, units => SkillSigns.Show(units, buff));
    }

    /// <summary>Shows one sign for all units that the player sees, in place of one for each.</summary>
    void ShowOnce(PiecesLogic[] reached, GameEventData action, Action<PiecesLogic[]> sign)
    {
        if (Array.FindAll(reached, static unit => unit.IsSeenByPlayer) is { Length: > 0 } seen) ShowOver(seen[0], action, () => sign(seen));
    }

    internal void ChangeMode(GameEventData action)
    {
        foreach (var unit in Chosen(action))
        {
            unit.changeAiMode((ai_mode)action.getValue<byte>("aimode", 1));
            SetPost(unit, action);
        }
    }

    static void SetPost(PiecesLogic unit, GameEventData action)
    {
        if (action.getValue<byte>("aimode", 1) == (byte)ai_mode.ai_mode_def && action.getValue("defendTile", -1) is >= 0 and var post) unit.setDefendTileId(post);
    }

    internal void ChangePlan(GameEventData action)
    {
        var name = action.getValue("aiName", "");
        if (name.Length == 0) return;
        var leads = AIManager.getAiByName(name)?.FirstData?.Curaction is ai_action.ai_action_moveToTaregt or ai_action.ai_action_atkThenMoveToTaregt;
        foreach (var unit in Chosen(action))
        {
            unit.AIName = name;
            if (SelectorOf(action) == GameEventPieceSelect.user) unit.mPiecesData.mCurAiMode = ai_mode.ai_mode_none;
            if (leads) unit.setMoveToTargetAIDestination(action.getValue("targetTileId", -1));
        }
    }

    internal void ChangeRecruits(GameEventData action)
    {
        var pairs = (action.getValue<int[]?>("players", null) ?? []).Zip(action.getValue<int[]?>("productId", null) ?? []).ToArray();
        if (action.getValue("isGlobal", false))
        {
            foreach (var (player, plan) in pairs)
                if (Board.mBoardData.getPlayerById(player) is { } recruiter) recruiter.m_productId = plan;
            return;
        }
        foreach (var unit in Chosen(action))
        {
            if (unit.Get<ProductAI>() is not { } production) continue;
            var plans = production.mProudctSet?.ToList() ?? [];
            foreach (var (player, plan) in pairs)
            {
                if (plans.Find(set => set.mPlayerId == player) is { } known) known.mProductId = plan;
                else plans.Add(new() { mPlayerId = player, mProductId = plan });
            }
            production.mProudctSet = [.. plans];
        }
    }
}
