using System.Numerics;

/// <summary>The screen over the battle. Each of its parts has a file of its own.</summary>
public sealed partial class GameUI : BaseUI
{
    const float Away = 1000, LeaveSeconds = 1, HeightAbove = 56, HeightBelow = 132;

    BoardLogic mBoardLogic = null!;

    [Control("Canvas/Panel")] SceneObject mViewRoot = null!;
    [Control("Canvas/Panel/UI_TopPart")] SceneObject top = null!;
    [Control("Canvas/Panel/UI_LiftTop")] SceneObject left = null!;
    [Control("Canvas/Panel/turn")] SceneObject turnButtons = null!;
    [Control("Canvas/Panel/chosen")] SceneObject chosen = null!;
    [Control("Canvas/Panel/dock")] SceneObject dock = null!;
    [Control("Canvas/ClearTouchPanel")] SceneObject mTouchBlock = null!;

    /// <summary>The battle that this screen shows. The board sets it right after opening the screen, before its start step runs.</summary>
    public BoardLogic setBoardLogic { set => mBoardLogic = value; }

    /// <summary>True while a step of a lesson is running. It tells the player what to do, so most other controls are switched off.</summary>
    internal static bool IsLessonRunning => TeachManager.isActive();

    int UserCountry => mBoardLogic.mBoardData.getPlayerById(mBoardLogic.getUserPlayerId())?.m_countryId ?? Global.invalid;

    /// <summary>Opens the screen. Null if the game does not have it, or if the battle runs without a player.</summary>
    public static GameUI? showView(View_Id id = View_Id.GameUI) => UIManager.loadView(id) as GameUI;

    protected override void StartStep()
    {
        base.StartStep();
        // Drawn below every other screen that opens over a battle.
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
        InitPause();
        InitGivingUp();
        InitInfoPanels();
        LegionSkills.Begin();
        SkillList.Begin();
        SetExitFunc(GoBack);
        if (MianCamera.Main is { } camera) (camera.CoveredAbove, camera.CoveredBelow) = (HeightAbove, HeightBelow);
        setBackBtnVisiable(false);
        showCmd(null, null, []);
        // The buttons for ending the turn are hidden while troops are being placed, because the cards of the troops lie there.
        turnButtons.Active = false;
    }

    protected override void DestroyStep()
    {
        BroadcastCenter.removeListener(ConstantData.REFRESH_KD, RefreshKDUI);
        if (World.Current.TakesCareOfClosing == TakeCareOfClosing) World.Current.TakesCareOfClosing = null;
        base.DestroyStep();
    }

    /// <summary>Shows the places for the player's troops, his other units if there is room, and the objectives if their window covers neither a place nor an objective.</summary>
    internal void onDeployStart()
    {
        top.Active = left.Active = true;
        mBoardLogic.setPlayerPopulationVal();
        if (MianCamera.Main is { } view) view.CoveredBelow = ui_deployTroop.High + BoardWords.High;
        Words.LieOn(ui_deployTroop.High);
        OpenObjectives(true);
        if (mBoardLogic.Deployment?.Places.ToArray() is not { Length: > 0 } places || FingerContral.s_Instance is not { } camera) return;
        var covered = CoveredByObjectives;
        mBoardLogic.View.ShowOwn(covered);
        var isBeside = Array.TrueForAll(places, IsBeside);
        if (!isBeside) mBoardLogic.View.ShowOwn();
        OpenObjectives(isBeside && Array.TrueForAll(mBoardLogic.PlacesOfMainTasks(), goal => IsBeside(goal) || !camera.Shows(goal.Place.Position, default)));

        bool IsBeside(BoardTileLogic tile) => camera.Shows(tile.Place.Position, covered);
    }

    /// <summary>The width and height that the window with the objectives covers in the upper left corner; zero while it is closed.</summary>
    Vector2 CoveredByObjectives => m_missionPanelOpen ? new(left.Box!.Position.X + mission.Box!.Width, mission.Box.Height - left.Box.Position.Y) : default;

    /// <summary>Closes the window with the objectives, because the battle is about to begin and the bar lists them now.</summary>
    internal void onDeployEnd()
    {
        closeMissionPanel();
        if (MianCamera.Main is not { } camera) return;
        camera.CoveredBelow = HeightBelow;
        // If the player has moved the map, the battle begins in his picture.
        if (camera.HasMoved) camera.Keep();
    }

    public void onGameStart()
    {
        top.Active = left.Active = dock.Active = turnButtons.Active = true;
        Words.LieOn(HeightBelow - BoardWords.High);
        ShowObjectives();
        updatePopulationUI();
        flushUnControlNum();
        if (mBoardLogic.WhySetBack is { } why) MsgDialog.Tell(why);
    }

    /// <summary>Marks that the board takes no clicks, because others have their turn or something moves. The map can still be moved.</summary>
    public void BlockTouch(bool blocked) => mTouchBlock.Active = blocked;

    /// <summary>Shows a short message over the board.</summary>
    public void showMessage(string? text) => Toast(text);

    /// <summary>Plays the music for a victory or a defeat. Nothing is drawn.</summary>
    public void showGameEndEft(bool isWin) => NextMusic.PlayOnce(isWin ? MusicChoice.Victory : MusicChoice.Defeat, MusicChoice.Map);

    public void showSettlement(bool isWin)
    {
        LeaveField();
        if (mBoardLogic.Start.IsLesson) EndTutorial(isWin);
        else if (ui_settlement.showDialog(isWin) == null) Battles.Leave();
    }

    bool hasLeft;

    /// <summary>Removes all controls at the end of the battle, so that only the board remains.</summary>
    internal void LeaveField()
    {
        if (hasLeft) return;
        hasLeft = true;
        fallen.Clear();
        showCmd(null, null, []);
        foreach (var panel in Panels) panel.Close();
        ui_OutGameSetting.Close();
        mSkipBtn.Object.Active = false;
        ChallengeEffects.Close();
        var isHidden = Bars.IsOpen;
        foreach (var part in new[] { top, left, challengePanel }) Leave(part, Away);
        foreach (var part in new[] { dock, turnButtons, chosen, wordsLine }) Leave(part, -Away);
        closeBlackEdge(null);

        void Leave(SceneObject part, float height)
        {
            var way = part.Tween(LeaveSeconds).AnchoredY(height);
            // Behind the black bars of a script nobody sees them go, and they must not come back with the end of the bars.
            if (isHidden) way.Finish();
        }
    }
}
