using System.Numerics;

/// <summary>
/// A dialogue over the board, one line at a time. The speaker stands large beside his words, the listener is smaller and darker. A click, Enter or the space
/// bar shows the next line, Escape skips the rest. <see cref="Speech"/> decides which clicks count.
/// </summary>
public sealed class CinemaView : BaseUI, IClicked
{
    const float OpenSeconds = 0.2f, DuskSeconds = 0.8f;

    /// <summary>The size of the speaker's and of the listener's picture, and how bright the listener is.</summary>
    const float Speaking = 1.6f, Listening = 1.1f, Shade = 0.55f;

    /// <summary>Space between the title and the branches on both sides of it.</summary>
    const float BesideTitle = 60;

    /// <summary>The number of the dialogue that is shown, or -1.</summary>
    [Outside] public static int m_currentActiveCinemaIdx => UIManager.findViewAndDialogById(View_Id.CinemaView) is [CinemaView view, ..] ? view.mCurCinema.mId : -1;

    /// <summary>Called when the dialogue has ended, with its number.</summary>
    public Action<int>? mEndCallBack;

    /// <summary>Called for a click that is an order and not meant for the words, with its place on the screen.</summary>
    internal Action<Vector2> ClickedBeside { private get; set; } = static _ => { };

    [Control("Canvas/Panel/stage/speech")] SceneObject sheet = null!;
    [Control("Canvas/Panel/stage/speech/Text_content")] Text tweenerText = null!;
    [Control("Canvas/Panel/stage/speech/next")] SceneObject next = null!;
    [Control("Canvas/Panel/stage/left")] SceneObject left = null!;
    [Control("Canvas/Panel/stage/right")] SceneObject right = null!;
    [Control("Canvas/Panel/dusk")] SceneObject dusk = null!;
    [Control("Canvas/Panel/ending")] SceneObject ending = null!;

    Cinema mCurCinema = new();

    /// <summary>The index of the dialogue's next line.</summary>
    int mCinemaFrameIdx;

    Speech speech = null!;

    /// <returns>Null when the game has no such screen.</returns>
    public static CinemaView? showDialog(int cinemaId)
    {
        if (UIManager.LoadDialg(View_Id.CinemaView) is not CinemaView view) return null;
        view.setCinemaId(cinemaId);
        return view;
    }

    /// <summary>Shows the last dialogue of a battle: the field grows dark, and the battle's name stands above.</summary>
    public static CinemaView? TellEnding(int cinemaId, string battle)
    {
        var view = showDialog(cinemaId);
        view?.CloseWith(battle);
        return view;
    }

    public void setCinemaId(int id)
    {
        mCurCinema = GameConfigData.mCiname.GetValueOrDefault(id) ?? new() { mId = id };
        mCinemaFrameIdx = 0;
    }

    internal void CloseWith(string battle)
    {
        dusk.Active = ending.Active = true;
        var title = ending.Get<Text>("title");
        title.Content = battle;
        var away = title.PreferredWidth / 2 + BesideTitle;
        title.Object.Find("left")!.Box!.Position = new(-away, 0);
        title.Object.Find("right")!.Box!.Position = new(away, 0);
        var light = dusk.Add<FadeGroup>();
        light.Alpha = 0;
        dusk.Tween(DuskSeconds).Alpha(1);
    }

    protected override void StartStep()
    {
        base.StartStep();
        speech = new(sheet, next);
        // If only one side speaks, its words get the room of the other picture, too.
        var room = HasTwoSides ? 0 : right.Box!.Width * Speaking;
        (sheet.Box!.Width, sheet.Box.Position) = (sheet.Box.Width + room, sheet.Box.Position + new Vector2(room / 2, 0));
        nextCinema();
    }

    bool HasTwoSides => mCurCinema.mFrames.Any(static line => line.mPos == 0) && mCurCinema.mFrames.Any(static line => line.mPos != 0);

    protected override void FrameStep()
    {
        speech.Step();
        if (IsFocusView && (World.Current.Input.KeyDown(Key.Enter) || World.Current.Input.KeyDown(Key.Space)) && speech.LeadsOn()) LeadOn();
    }

    public void Clicked(PointerAt pointer)
    {
        if (speech.IsLedOn(pointer.Position, ClickedBeside)) LeadOn();
    }

    void LeadOn()
    {
        nextCinema();
        AudioManager.playAudio("click_button");
    }

    public void keySkip()
    {
        if (!speech.LeadsOn()) return;
        AudioManager.playAudio("click_off");
        End();
    }

    /// <summary>Shows the next line, or ends the dialogue after the last one.</summary>
    public void nextCinema()
    {
        if (mCinemaFrameIdx >= mCurCinema.mFrames.Count) End();
        else Show(mCurCinema.mFrames[mCinemaFrameIdx++]);
    }

    void Show(CinameFrame line)
    {
        var isRight = HasTwoSides && line.mPos == 0;
        var (speaker, listener) = isRight ? (right, left) : (left, right);
        ShowSpeaker(speaker, line);
        Step(speaker, Speaking, 1);
        if (listener.Active) Step(listener, Listening, Shade);
        tweenerText.Content = line.mContent;
        speech.Begin(line.mContent);
    }

    static void Step(SceneObject card, float size, float light)
    {
        card.Tween(OpenSeconds, Ease.SineOut).Scale(size);
        (card.Get<FadeGroup>() ?? card.Add<FadeGroup>()).Alpha = light;
    }

    static void ShowSpeaker(SceneObject card, CinameFrame line)
    {
        if (line.mHeadiconType == CinameIconType.troop_icon && int.TryParse(line.mHeadIcon, out var kind) && GameConfigData.mPiecesConfig.TryGetValue(kind, out var row))
            LeaderCard.Show(card, row, row.m_country, line.mName);
        else LeaderCard.Show(card, line.mHeadiconType == CinameIconType.general_icon ? line.mHeadIcon : "", line.mName);
    }

    /// <summary>Ends the dialogue. The callback is called last, because it may open the next dialogue.</summary>
    void End()
    {
        var ended = mEndCallBack;
        mEndCallBack = null;
        UIManager.DestoryView(this);
        ended?.Invoke(mCurCinema.mId);
    }
}
