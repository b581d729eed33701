/// <summary>A dialogue over the board: one line at a time, above or below. A click, Enter or the space bar leads on, Escape skips the rest.</summary>
public sealed class CinemaView : BaseUI, IClicked
{
    const float OpenSeconds = 0.2f;

    /// <summary>A click so soon after it came was on its way to something else.</summary>
    const float Glance = 0.35f;

    double openedAt;

    /// <summary>The height of a portrait.</summary>
    public const int mIconHeight = 200;

    /// <summary>The dialogue that plays, or -1.</summary>
    public static int m_currentActiveCinemaIdx { get; private set; } = -1;

    /// <summary>Hears that the dialogue has ended, and which it was.</summary>
    public Action<int>? mEndCallBack;

    [Control("Canvas/Panel/Image_up")] SceneObject mUpRoot = null!;
    [Control("Canvas/Panel/Image_down")] SceneObject mDownRoot = null!;

    Cinema mCurCinema = new();

    /// <summary>The line that comes next.</summary>
    int mCinemaFrameIdx;

    /// <summary>A line is on its way; the next click only hurries it.</summary>
    Tween? entrance;
    Text? tweenerText;

    /// <returns>None when there is no such screen.</returns>
    public static CinemaView? showDialog(int cinemaId)
    {
        if (UIManager.LoadDialg(View_Id.CinemaView) is not CinemaView view) return null;
        view.setCinemaId(cinemaId);
        return view;
    }

    public void setCinemaId(int id)
    {
        mCurCinema = GameConfigData.mCiname.GetValueOrDefault(id) ?? new() { mId = id };
        mCinemaFrameIdx = 0;
        m_currentActiveCinemaIdx = id;
    }

    protected override void StartStep()
    {
        base.StartStep();
        openedAt = World.Current.Clock.Time;
        nextCinema();
    }

    protected override void FrameStep()
    {
        if (World.Current.Input.KeyDown(Key.Enter) || World.Current.Input.KeyDown(Key.Space)) LeadOn();
    }

    protected override void DestroyStep()
    {
        m_currentActiveCinemaIdx = -1;
        base.DestroyStep();
    }

    public void Clicked(PointerAt pointer)
    {
        if (World.Current.Clock.Time - openedAt >= Glance) LeadOn();
    }

    void LeadOn()
    {
        nextCinema();
        AudioManager.playAudio("click_button");
    }

    public void keySkip()
    {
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
        var isAbove = line.mPos == 0;
        (mUpRoot.Active, mDownRoot.Active) = (isAbove, !isAbove);
        var panel = isAbove ? mUpRoot : mDownRoot;
        ShowSpeaker(panel, line);
        panel.Get<Text>("Text_name").Content = line.mName;
        tweenerText = panel.Get<Text>("Text_content");
        tweenerText.Content = "";
        panel.Place.LocalScale = new(0, 1, 1);
        entrance = panel.Tween(OpenSeconds, Ease.SineOut).Scale(1).Then(() => tweenerText.Content = line.mContent);
    }

    static void ShowSpeaker(SceneObject panel, CinameFrame line)
    {
        var (portrait, unit) = (panel.Get<Image>("mask/Image"), panel.Find("mask/img_unit")!);
        portrait.Object.Active = line.mHeadiconType == CinameIconType.general_icon && line.mHeadIcon.Length > 0;
        unit.Active = false;
        panel.Find("mask/frame")!.Active = portrait.Object.Active;
        if (portrait.Object.Active)
        {
            portrait.Sprite = line.mHeadIcon;
            if (World.Current.Resources.Sprite(line.mHeadIcon) is { Height: > 0 } picture) portrait.Object.Box!.Size = new(mIconHeight * picture.Width / picture.Height, mIconHeight);
        }
        else if (line.mHeadiconType == CinameIconType.troop_icon && int.TryParse(line.mHeadIcon, out var kind) && GameConfigData.mPiecesConfig.TryGetValue(kind, out var row))
        {
            unit.Active = true;
            UnitArt.Show(unit, row, row.m_country);
        }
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
