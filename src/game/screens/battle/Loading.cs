/// <summary>
/// Introduces the level while its board is made and its ground painted. When all is ready the player enters the battle with a tap.
/// </summary>
public sealed class Loading : Component
{
    const float Pause = 0.5f, OpeningSeconds = 0.7f, OpeningPart = 0.8f, ShortestLook = 1, FadeSeconds = 0.5f;

    [Control("Canvas/Progress_bg/Progress_img")] SceneObject mProgress = null!;
    [Control("Canvas/Progress_bg/txt_progress")] Text m_textProgress = null!;
    [Control("Canvas/generalIcon")] Image m_generalLh = null!;
    [Control("Canvas/title")] Text m_title = null!;
    [Control("Canvas/levelDes")] Text m_des = null!;
    [Control("Canvas/tapToContinue")] SceneObject m_tapToContinue = null!;
    [Control("Canvas/start")] Button start = null!;

    SceneLoad? operation;
    float time;
    bool isFull, canEnter;

    protected override void StartStep()
    {
        start.Click.Add(Enter);
        World.Current.Keep(Object);
        var (name, description, board, general) = Battles.Chosen;
        m_title.Content = name;
        m_des.Content = description;
        if (GameConfigData.mGeneralDatas.GetValueOrDefault(general) is { } leader) m_generalLh.Sprite = leader.m_icon;
        else m_generalLh.Object.Active = false;
        m_tapToContinue.Active = false;
        Run(Load(board));
    }

    IEnumerator<Wait> Load(string board)
    {
        yield return Wait.Seconds(Pause);
        SceneObject? made;
        try
        {
            made = Battles.Create(World.Current, board);
        }
        catch (InvalidDataException exception)
        {
            World.Current.Log.Error(exception.Message);
            made = null;
        }
        if (made == null)
        {
            Object.Destroy();
            Battles.Leave();
            yield break;
        }
        // The screen goes on moving while all cores paint.
        var (isPainted, rehearsal) = (false, BoardLooks.Rehearsal(made));
        World.Current.Files.Run(() => { made.GetBelow<GroundView>()?.Paint(); rehearsal(); }, () => isPainted = true);
        yield return Wait.Seconds(ShortestLook);
        yield return Wait.Until(() => isPainted);
        operation = World.Current.LoadSceneInBackground(Battles.Scene);
        operation.OpenWhenReady = false;
        Battles.BeginWhenOpen(World.Current, made, Object.Destroy);
    }

    protected override void FrameStep()
    {
        var input = World.Current.Input;
        if (input.KeyDown(Key.Enter) || input.KeyDown(Key.Space)) Enter();
        time += World.Current.Clock.FrameSeconds;
        var shown = Math.Min(time / OpeningSeconds, OpeningPart) + (operation is { } load ? (1 - OpeningPart) * Math.Min(load.Progress / 0.9f, 1) : 0);
        mProgress.Place.LocalScale = new(shown, 1, 1);
        m_textProgress.Content = $"{(int)(shown * 100 + 0.001f)}%";
        if (isFull || shown < 0.999f) return;
        isFull = true;
        m_textProgress.Tween(FadeSeconds).Alpha(0).Then(() => canEnter = m_tapToContinue.Active = true);
    }

    void Enter()
    {
        if (PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne) == 0) Global.OnEventTDU("gui_1_2", "param,1");
        if (canEnter) operation!.OpenWhenReady = true;
    }
}
