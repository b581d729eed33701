/// <summary>
/// The way into a battle: its place and both leaders, while its board is made and its ground painted. It begins by itself as soon as all is ready
/// and the player has had time to look; a tap saves the rest of it. Escape leads back to the preparation.
/// </summary>
public sealed partial class Loading : Component
{
    const float Pause = 0.5f, Look = 2.6f, Held = 0.9f, FadeSeconds = 0.35f;

    /// <summary>The part of the bar that is filled at most while the battle is still being made.</summary>
    const float Unready = 0.8f;

    [Control("Canvas/Progress_bg")] SceneObject mProgressBg = null!;
    [Control("Canvas/Progress_bg/Progress_img")] SceneObject mProgress = null!;
    [Control("Canvas/title")] Text m_title = null!;
    [Control("Canvas/goal")] Text m_des = null!;
    [Control("Canvas/back")] SceneObject m_back = null!;
    [Control("Canvas/start")] Button start = null!;

    /// <summary>The level's board, switched off until the battle's scene is open.</summary>
    SceneObject? mMap;
    SceneLoad? operation;
    float m_time;

    bool isPainting, goesBack, isRefused, isOver;

    /// <summary>The player has seen enough.</summary>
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
        // The preparation has just told the story.
        m_des.Content = StarTasks.HeadlineWords;
        ShowPlace(chosen);
        // Whatever can be made before the board itself is made in small portions, so that no frame is long.
        var world = World.Current;
        world.PrepareTemplates(Battles.Templates(world, board));
        world.Files.Run(() => Battles.Rehearse(world, board) is { } record ? BattleSide.Of(record) : default, ShowSides);
        Run(BoardLogic.FillPoolsSlowly());
        Run(loadMap(board));
    }

    IEnumerator<Wait> loadMap(string board)
    {
        // Not in the frame that opens this screen, which has enough to do.
        yield return Wait.Seconds(Pause / 2);
        World.Current.PrepareGround();
        yield return Wait.Seconds(Pause / 2);
        // The board makes the longest frame. The collector would choose just that one.
        GC.Collect(0);
        yield return Wait.Frame;
        try
        {
            mMap = Battles.Create(World.Current, board);
        }
        catch (LostBattleException exception)
        {
            World.Current.Log.Warning(exception.Message);
            Refuse("key_battleLost");
            yield break;
        }
        catch (HeldFileException exception)
        {
            World.Current.Log.Warning(exception.Message);
            Refuse("key_battleHeld", Path.GetFileName(exception.Path));
            yield break;
        }
        catch (InvalidDataException exception)
        {
            World.Current.Log.Error(exception.Message);
        }
        if (mMap is not { } made)
        {
            Refuse("key_levelDamaged");
            yield break;
        }
        isPainting = true;
        yield return Wait.Frame;
        // The screen goes on moving while all cores paint.
        World.Current.Files.Run(BoardLooks.Rehearsal(made), () => isPainting = false);
        yield return Wait.Until(() => !isPainting);
        operation = World.Current.LoadSceneInBackground(Battles.Scene);
        operation.OpenWhenReady = false;
        Battles.BeginWhenOpen(World.Current, made, GiveWay);
    }

    /// <summary>The board is there, and takes clicks and keys from now on, while the picture fades away over it.</summary>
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
        // Nobody takes the board from under the painters.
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
        if (!isHurried && PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) == 0) Global.OnEventTDU("gui_1_2", "param,1");
        isHurried = true;
        goesBack |= isRefused;
    }

    /// <summary>There is nothing to enter. The player reads why, and the way leads back.</summary>
    /// <param name="about">The file that it is about.</param>
    void Refuse(string reason, string about = "")
    {
        m_des.Content = Msg.WithPath(reason, about);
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
