/// <summary>
/// Introduces the level while its board is made and its ground painted. When all is ready the player enters the battle with a tap,
/// or goes back to the preparation with Escape.
/// </summary>
public sealed class Loading : Component
{
    const float Pause = 0.5f, OpeningSeconds = 0.7f, OpeningPart = 0.8f, ShortestLook = 1, FadeSeconds = 0.5f, Held = 0.9f;

    [Control("Canvas/Progress_bg")] SceneObject mProgressBg = null!;
    [Control("Canvas/Progress_bg/Progress_img")] SceneObject mProgress = null!;
    [Control("Canvas/Progress_bg/txt_progress")] Text m_textProgress = null!;
    [Control("Canvas/generalIcon")] SceneObject frame = null!;
    [Control("Canvas/generalIcon/picture")] Image m_generalLh = null!;
    [Control("Canvas/title")] Text m_title = null!;
    [Control("Canvas/levelDes")] Text m_des = null!;
    [Control("Canvas/tapToContinue")] SceneObject m_tapToContinue = null!;
    [Control("Canvas/start")] Button start = null!;

    /// <summary>The level's board, switched off until the battle's scene is open.</summary>
    SceneObject? mMap;
    SceneLoad? operation;
    float m_time;

    /// <summary>The bar has filled up to the part that the loading itself takes.</summary>
    bool isTextFinish;
    bool m_canClickToStart, isPainting, goesBack;

    protected override void StartStep()
    {
        start.Click.Add(Enter);
        ShowProgress(0);
        World.Current.Keep(Object);
        World.Current.Resources.ReleaseUnused();
        var chosen = Battles.Chosen;
        var board = chosen.Board;
        m_title.Content = chosen.Name;
        m_des.Content = chosen.Description;
        if (GameConfigData.mGeneralDatas.GetValueOrDefault(chosen.Introducer) is { } leader) m_generalLh.Sprite = leader.m_icon;
        else frame.Active = false;
        m_tapToContinue.Active = false;
        // Whatever can be made before the board itself is made in small portions, so that no frame is long.
        var world = World.Current;
        world.PrepareTemplates(Battles.Templates(world, board));
        world.Files.Run(() => Battles.Rehearse(world, board));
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
        yield return Wait.Seconds(ShortestLook);
        yield return Wait.Until(() => !isPainting);
        operation = World.Current.LoadSceneInBackground(Battles.Scene);
        operation.OpenWhenReady = false;
        Battles.BeginWhenOpen(World.Current, made, Object.Destroy);
    }

    protected override void FrameStep()
    {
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
        if (!isTextFinish) ShowProgress(Math.Min(m_time / OpeningSeconds, OpeningPart));
        isTextFinish |= m_time >= OpeningSeconds * OpeningPart;
        if (operation is not { OpenWhenReady: false } load || !isTextFinish || m_canClickToStart) return;
        var isReady = load.Progress >= Held;
        ShowProgress(isReady ? 1 : OpeningPart + (1 - OpeningPart) * load.Progress);
        if (isReady) HideUI();
    }

    void ShowProgress(float part)
    {
        mProgress.Place.LocalScale = new(part, 1, 1);
        m_textProgress.Content = PercentText.Of((int)(part * 100 + 0.001f));
    }

    /// <summary>The number makes way for the invitation.</summary>
    void HideUI()
    {
        m_canClickToStart = true;
        m_textProgress.Tween(FadeSeconds).Alpha(0).Then(() => m_tapToContinue.Active = true);
    }

    void Enter()
    {
        if (PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) == 0) Global.OnEventTDU("gui_1_2", "param,1");
        if (!m_tapToContinue.Active) return;
        if (operation != null) operation.OpenWhenReady = true;
        else goesBack = true;
    }

    /// <summary>There is nothing to enter. The player reads why, and the way leads back.</summary>
    void Refuse(string reason)
    {
        m_des.Content = Msg.getMsgByKey(reason);
        mProgressBg.Active = false;
        m_tapToContinue.GetBelow<CustomText>()?.flushTextKey("key_back");
        m_tapToContinue.Active = true;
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
