/// <summary>
/// The screen on the way into a battle. It shows the place and both leaders while the board is made and its ground is painted. The battle begins when all is
/// ready and the player has had time to look; a click shortens that. Escape leads back to the preparation.
/// </summary>
public sealed partial class Loading : Component
{
    const float Pause = 0.5f, Look = 2.6f, Held = 0.9f, FadeSeconds = 0.35f;

    /// <summary>How full the progress bar can get while the battle is not ready.</summary>
    const float Unready = 0.8f;

    [Control("Canvas/Progress_bg")] SceneObject mProgressBg = null!;
    [Control("Canvas/Progress_bg/Progress_img")] SceneObject mProgress = null!;
    [Control("Canvas/title")] Text m_title = null!;
    [Control("Canvas/goal")] Text m_des = null!;
    [Control("Canvas/back")] SceneObject m_back = null!;
    [Control("Canvas/start")] Button start = null!;

    /// <summary>The board of the level. It is switched off until the scene of the battle opens.</summary>
    SceneObject? mMap;
    SceneLoad? operation;
    float m_time;

    bool isPainting, goesBack, isRefused, isOver;

    /// <summary>True when the player has clicked because he does not want to look any longer.</summary>
    bool isHurried;

    protected override void StartStep()
    {
        start.Click.Add(Enter);
        ShowProgress(0);
        World.Current.Keep(Object);
        World.Current.Resources.ReleaseUnused();
        var chosen = Battles.Chosen;
        var board = chosen.Board;
        m_title.Content = chosen.Name;
        // Only the objective is shown, because the player has just read the story in the preparation.
        m_des.Content = StarTasks.HeadlineWords;
        ShowPlace(chosen);
        // Prepare as much as possible before the board itself, in small portions, so that no frame takes long.
        var world = World.Current;
        world.PrepareTemplates(Battles.Templates(world, board));
        world.Files.Run(() => Battles.Rehearse(world, board) is { } record ? BattleSide.Of(record) : default, ShowSides);
        Run(BoardLogic.FillPoolsSlowly());
        Run(loadMap(board));
    }

    IEnumerator<Wait> loadMap(string board)
    {
        // Wait a little: the frame that opens this screen has enough to do.
        yield return Wait.Seconds(Pause / 2);
        World.Current.PrepareGround();
        yield return Wait.Seconds(Pause / 2);
        // Otherwise the game would take the most memory here: for the pictures of the last screens together with the ground of this battle.
        World.Current.FreeHiddenPictures();
        if (Battles.Chosen.GoesOn) yield return PlayerData.UntilAllowed(Battles.Chosen.SaveFile);
        // Making the board takes the longest frame. Collect memory before, or .NET would do it in that same frame.
        GC.Collect(0);
        yield return Wait.Frame;
        try
        {
            mMap = Battles.Create(World.Current, board);
        }
        catch (Exception exception) when (exception is LostBattleException or HeldFileException or InvalidDataException)
        {
            World.Current.Log.Warning(exception.Message);
            Refuse(Battles.WhyClosed(exception));
            yield break;
        }
        if (mMap is not { } made)
        {
            Refuse(Msg.getMsgByKey("key_levelDamaged"));
            yield break;
        }
        isPainting = true;
        yield return Wait.Frame;
        // The ground is painted on worker threads, so the screen goes on moving.
        World.Current.Files.Run(BoardLooks.Rehearsal(made), () => isPainting = false);
        yield return Wait.Until(() => !isPainting);
        operation = World.Current.LoadSceneInBackground(Battles.Scene);
        operation.OpenWhenReady = false;
        Battles.BeginWhenOpen(World.Current, made, GiveWay);
    }

    /// <summary>Fades this screen out. The battle below it has begun and already takes clicks and keys.</summary>
    void GiveWay()
    {
        isOver = true;
        start.Object.Active = false;
        var canvas = start.Object.Parent!;
        canvas.Add<FadeGroup>();
        canvas.Tween(FadeSeconds, Ease.SineIn).Alpha(0).Then(Object.Destroy);
    }

    protected override void FrameStep()
    {
        if (isOver) return;
        var input = World.Current.Input;
        if (input.KeyDown(Key.Enter) || input.KeyDown(Key.Space)) Enter();
        goesBack |= input.TakeBack();
        // The board must not be removed while worker threads still paint it.
        if (goesBack && !isPainting)
        {
            GoBack();
            return;
        }
        m_time += World.Current.Clock.FrameSeconds;
        var isReady = operation is { Progress: >= Held };
        var begins = isReady && (isHurried || m_time >= Look);
        ShowProgress(begins ? 1 : Math.Min(m_time / Look, isReady ? 1 : Unready));
        if (begins) operation!.OpenWhenReady = true;
    }

    void ShowProgress(float part) => mProgress.Place.LocalScale = new(part, 1, 1);

    void Enter()
    {
        if (PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) == 0) Global.OnEventTDU("gui_1_2", "param,1");
        isHurried = true;
        goesBack |= isRefused;
    }

    /// <summary>Says why the battle cannot be opened, and shows the way back.</summary>
    void Refuse(string reason)
    {
        m_des.Content = reason;
        mProgressBg.Active = armies.Active = own.Active = foe.Active = false;
        isRefused = m_back.Active = true;
    }

    void GoBack()
    {
        mMap?.Destroy();
        GameobjectPool.getIntance().clearCall();
        Object.Destroy();
        AwayInBattle.ReleaseUnlessSaved(Battles.Chosen);
        Battles.Leave(Battles.WayToPreparation());
    }
}
