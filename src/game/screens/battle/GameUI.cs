using System.Numerics;

/// <summary>The screen over the battle. Each of its parts has a file of its own.</summary>
public sealed partial class GameUI : BaseUI
{
    const float Away = 1000, LeaveSeconds = 1, HeightAbove = 56, HeightBelow = 132, ObjectivesEnd = 300;

    BoardLogic mBoardLogic = null!;

    [Control("Canvas/Panel")] SceneObject mViewRoot = null!;
    [Control("Canvas/Panel/UI_TopPart")] SceneObject top = null!;
    [Control("Canvas/Panel/UI_LiftTop")] SceneObject left = null!;
    [Control("Canvas/Panel/turn")] SceneObject turnButtons = null!;
    [Control("Canvas/Panel/chosen")] SceneObject chosen = null!;
    [Control("Canvas/Panel/dock")] SceneObject dock = null!;
    [Control("Canvas/ClearTouchPanel")] SceneObject mTouchBlock = null!;

    /// <summary>The battle that the screen shows. It opened the screen, whose start step runs later.</summary>
    public BoardLogic setBoardLogic { set => mBoardLogic = value; }

    /// <summary>A lesson tells the player what comes next, so nothing else is at hand.</summary>
    internal static bool IsLessonRunning => TeachManager.isActive();

    int UserCountry => mBoardLogic.mBoardData.getPlayerById(mBoardLogic.getUserPlayerId())?.m_countryId ?? Global.invalid;

    /// <summary>Opens the screen; none where the game has no such screen or nobody watches.</summary>
    public static GameUI? showView(View_Id id = View_Id.GameUI) => UIManager.loadView(id) as GameUI;

    protected override void StartStep()
    {
        base.StartStep();
        // Below everything that opens over a battle.
        setSortOrder(-1);
    }

    protected override void initView(uiParam? param)
    {
        TopBar.Begin(UserCountry);
        RefreshKDUI();
        BroadcastCenter.addListener(ConstantData.REFRESH_KD, RefreshKDUI);
        InitTurns();
        InitObjectives();
        ChallengeEffects.List(mBoardLogic.Start);
        flushTeachTaskPanel();
        InitPause();
        InitGivingUp();
        InitInfoPanels();
        LegionSkills.Begin();
        SkillList.Begin();
        SetExitFunc(GoBack);
        if (MianCamera.Main is { } camera) (camera.CoveredAbove, camera.CoveredBelow) = (HeightAbove, HeightBelow);
        setBackBtnVisiable(false);
        showCmd(null, null, []);
        // Before the first turn the edge belongs to those who wait for their places.
        turnButtons.Active = false;
    }

    protected override void DestroyStep()
    {
        BroadcastCenter.removeListener(ConstantData.REFRESH_KD, RefreshKDUI);
        if (World.Current.TakesCareOfClosing == TakeCareOfClosing) World.Current.TakesCareOfClosing = null;
        base.DestroyStep();
    }

    /// <summary>Troops so many tiles from a place will fight beside whoever is set up there. They are seen, too, unless the aims would have to go for them.</summary>
    const int NearPlaces = 4;

    /// <summary>While troops are set up the player can read what is asked of him. At the edge of some maps their places need the room.</summary>
    internal void onDeployStart()
    {
        top.Active = left.Active = true;
        top.Find("UI_Round")!.Active = false;
        mBoardLogic.setPlayerPopulationVal();
        if (MianCamera.Main is { } view) view.CoveredBelow = ui_deployTroop.High;
        BoardTileLogic[] places = [.. mBoardLogic.Deployment?.Places ?? []];
        var troops = PieceManager.mInstance!.getPiecesByPlayerIdWithoutBuild(mBoardLogic.getUserPlayerId()).Select(static unit => unit.mBoardTileLogic).OfType<BoardTileLogic>();
        LookOver([.. places, .. troops.Where(tile => Array.Exists(places, place => mBoardLogic.getDistanceByTile(place.mTile, tile.mTile) <= NearPlaces))], places);
    }

    /// <summary>While troops are set up, nothing that puts other things away takes the aims with it, unless they are in the way.</summary>
    bool hasObjectivesBeside;

    Vector2 CoveredByObjectives => new(left.Box!.Position.X + left.Box.Width, ObjectivesEnd);

    /// <summary>From as near as all these tiles are seen, with the aims beside them if they have room there.</summary>
    /// <param name="choices">The first that has room beside the aims counts.</param>
    void LookOver(params BoardTileLogic[][] choices)
    {
        OpenObjectives(hasObjectivesBeside = choices[^1].Length == 0 || FingerContral.s_Instance is not { } camera
            || camera.LookOver(Array.ConvertAll(choices, static tiles => Array.ConvertAll(tiles, static tile => tile.Place.Position)), CoveredByObjectives));
        ShowObjectives();
    }

    /// <summary>Whoever was given a place that the player does not see comes into view, with the whole army.</summary>
    /// <param name="newcomers">So many were set up last.</param>
    internal void ShowArmy(int newcomers)
    {
        BoardTileLogic[] army = [.. (mBoardLogic.Deployment?.Placed ?? []).Select(static unit => unit.mBoardTileLogic).OfType<BoardTileLogic>()];
        if (FingerContral.s_Instance is not { } camera || army.TakeLast(newcomers).All(tile => camera.Shows(tile.Place.Position, m_missionPanelOpen ? CoveredByObjectives : default))) return;
        lookout.Forget();
        camera.Glide(() => LookOver(army));
    }

    /// <summary>The battle is about to begin: the bar has room for the aims.</summary>
    internal void onDeployEnd()
    {
        hasObjectivesBeside = false;
        closeMissionPanel();
        lookout.Forget();
        if (MianCamera.Main is { } camera) camera.CoveredBelow = HeightBelow;
    }

    public void onGameStart()
    {
        top.Find("UI_Round")!.Active = true;
        // Whatever was clicked before was not meant for this battle.
        wantsToEnd = wantsNext = false;
        top.Active = left.Active = dock.Active = turnButtons.Active = true;
        ShowObjectives();
        updatePopulationUI();
        flushUnControlNum();
        if (!mBoardLogic.SaveWasDamaged || MsgDialog.showDialog() is not { } notice) return;
        notice.m_showMessage = Msg.getMsgByKey("key_saveDamaged");
        notice.m_dialogType = DialogType.Check;
    }

    /// <summary>Marks that the board takes no taps, while others play or something moves. The map can still be dragged and looked at.</summary>
    public void BlockTouch(bool blocked) => mTouchBlock.Active = blocked;

    /// <summary>A short message over the board.</summary>
    public void showMessage(string? text) => Toast(text);

    public void showGameEndEft(bool isWin) => NextMusic.PlayOnce(isWin ? MusicChoice.Victory : MusicChoice.Defeat, MusicChoice.Map);

    public void showSettlement(bool isWin)
    {
        LeaveField();
        if (mBoardLogic.Start.IsLesson) EndTutorial(isWin);
        else if (ui_settlement.showDialog(isWin) == null) Battles.Leave();
    }

    bool hasLeft;

    /// <summary>The board alone remains.</summary>
    internal void LeaveField()
    {
        if (hasLeft) return;
        hasLeft = true;
        fallen.Clear();
        showCmd(null, null, []);
        foreach (var panel in Panels) panel.Close();
        // A report that closes would show them, too.
        PutHarmsAway();
        ui_OutGameSetting.Close();
        mSkipBtn.Object.Active = false;
        ChallengeEffects.Close();
        foreach (var part in new[] { top, left, challengePanel }) part.Tween(LeaveSeconds).AnchoredY(Away);
        foreach (var part in new[] { dock, turnButtons, chosen }) part.Tween(LeaveSeconds).AnchoredY(-Away);
    }
}
