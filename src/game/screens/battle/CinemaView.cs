/// <summary>
/// A dialogue over the board, one line at a time. Who speaks stands large beside his words, who listens steps back.
/// A click, Enter or the space bar leads on, Escape skips the rest.
/// </summary>
public sealed class CinemaView : BaseUI, IClicked
{
    const float OpenSeconds = 0.2f, DuskSeconds = 0.8f;

    /// <summary>How large the cards are of who speaks and who listens, and how much of the light the listener has.</summary>
    const float Speaking = 1.6f, Listening = 1.1f, Shade = 0.55f;

    /// <summary>A click or a key so soon after it came was on its way to something else: nobody has read a line by then.</summary>
    const float Glance = 0.6f;

    /// <summary>Last words come while the next attack is on the player's mind. So long they do not give way to his clicks.</summary>
    const float Evening = 1.2f;

    /// <summary>Between a title and the branches beside it.</summary>
    const float BesideTitle = 60;

    /// <summary>None before its first frame.</summary>
    double openedAt = double.PositiveInfinity;

    /// <summary>The dialogue that plays, or -1.</summary>
    [Outside] public static int m_currentActiveCinemaIdx { get; private set; } = -1;

    /// <summary>Hears that the dialogue has ended, and which it was.</summary>
    public Action<int>? mEndCallBack;

    [Control("Canvas/Panel/stage/speech")] SceneObject speech = null!;
    [Control("Canvas/Panel/stage/speech/Text_content")] Text tweenerText = null!;
    [Control("Canvas/Panel/stage/left")] SceneObject left = null!;
    [Control("Canvas/Panel/stage/right")] SceneObject right = null!;
    [Control("Canvas/Panel/dusk")] SceneObject dusk = null!;
    [Control("Canvas/Panel/ending")] SceneObject ending = null!;

    Cinema mCurCinema = new();

    /// <summary>The line that comes next.</summary>
    int mCinemaFrameIdx;

    /// <summary>A line is on its way; the next click only hurries it.</summary>
    Tween? entrance;

    /// <returns>None when there is no such screen.</returns>
    public static CinemaView? showDialog(int cinemaId)
    {
        if (UIManager.LoadDialg(View_Id.CinemaView) is not CinemaView view) return null;
        view.setCinemaId(cinemaId);
        return view;
    }

    /// <summary>The last words of a battle: evening falls over the field, and the battle's name stands above.</summary>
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
        m_currentActiveCinemaIdx = id;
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
        openedAt = World.Current.Clock.Time;
        // Alone with his words nobody needs room for an answer.
        if (!HasTwoSides) speech.Box!.Width += right.Box!.Width * Speaking;
        nextCinema();
    }

    bool HasTwoSides => mCurCinema.mFrames.Any(static line => line.mPos == 0) && mCurCinema.mFrames.Any(static line => line.mPos != 0);

    protected override void FrameStep()
    {
        if (World.Current.Input.KeyDown(Key.Enter) || World.Current.Input.KeyDown(Key.Space)) LeadOn();
    }

    protected override void DestroyStep()
    {
        m_currentActiveCinemaIdx = -1;
        base.DestroyStep();
    }

    public void Clicked(PointerAt pointer) => LeadOn();

    bool IsOpenFor(float seconds) => World.Current.Clock.Time - openedAt >= seconds;

    void LeadOn()
    {
        if (entrance is not { Running: true } && !IsOpenFor(dusk.Active ? Evening : Glance)) return;
        nextCinema();
        AudioManager.playAudio("click_button");
    }

    public void keySkip()
    {
        if (!IsOpenFor(Glance)) return;
        AudioManager.playAudio("click_off");
        End();
    }

    /// <summary>Hurries the present line, or shows the next one, or ends.</summary>
    public void nextCinema()
    {
        if (entrance is { Running: true } open)
        {
            open.Finish();
            return;
        }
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
        tweenerText.Content = "";
        entrance = tweenerText.Object.Tween(OpenSeconds).Number(0, 1, static _ => { }).Then(() => tweenerText.Content = line.mContent);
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

    /// <summary>Whoever is called back may open the next dialogue.</summary>
    void End()
    {
        m_currentActiveCinemaIdx = -1;
        var ended = mEndCallBack;
        mEndCallBack = null;
        UIManager.DestoryView(this);
        ended?.Invoke(mCurCinema.mId);
    }

    static void Reset() => m_currentActiveCinemaIdx = -1;
}
