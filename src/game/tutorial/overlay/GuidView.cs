using System.Numerics;

/// <summary>
/// Points the player at a control or a tile: the screen is dark except for a hole around it, a hand points there, and a speaker says what to do. Hole and hand
/// follow when the thing moves or the window changes its size.
/// </summary>
public sealed partial class GuidView : Component, IClicked
{
    const float OpeningSeconds = 0.5f, OpeningScale = 3, DuskSeconds = 0.25f, HandSeconds = 0.1f, NudgeScale = 1.35f;

    /// <summary>The template from which this view is made.</summary>
    public const string Template = "Prefabs/teachPanel";

    [Control("")] GuideHighlightMask mMaskPanel = null!;
    [Control("clip")] SceneObject mClip = null!;
    [Control("txtPanel")] SceneObject mTxtPanel = null!;
    [Control("txtPanel/Text")] Text mDescrib = null!;
    [Control("txtPanel/txt_next")] SceneObject next = null!;
    [Control("txtPanel/btn_close")] Button close = null!;
    [Control("arrow")] SceneObject mArrow = null!;

    /// <summary>What the hand points at. If it is null, there is no hand.</summary>
    SceneObject? mTarget;

    /// <summary>The part of the screen that stays bright. If it is null, nothing is darkened.</summary>
    SceneObject? mMaskTarget;

    bool mBackTouchVal, showsHand = true;
    Action? mExitClicked;

    /// <summary>True when the pointing hand fades in, false when it is there at once.</summary>
    public bool ShowAnimation { get; set; } = true;

    /// <summary>True when the dark fades in and the hole closes around its thing, false when both are there at once.</summary>
    public bool ShowMaskAnima { get; set; } = true;

    /// <summary>False when the player may use the whole screen at once. Nothing is darkened then.</summary>
    public bool LocksScreen { get; set; } = true;

    Speech speech = null!;

    /// <summary>Called for a click anywhere, as soon as the words could be read. Enter and the space bar count as clicks.</summary>
    public Action? Clicked { get; set; }

    /// <summary>Called for a click that is an order and not meant for the words, with its place on the screen.</summary>
    internal Action<Vector2>? ClickedBeside { private get; set; }

    /// <summary>True while the hole still closes around its thing.</summary>
    public bool isTweening => mClip.IsTweened();

    /// <summary>True when clicks count. For what the player has to press, the hole must have arrived there, too.</summary>
    internal bool TakesClicks => speech.TakesClicks && (Clicked != null || !isTweening);

    /// <summary>Creates a view that covers everything on a canvas. Null if its template is missing.</summary>
    public static GuidView? Over(SceneObject canvas) => World.Current.Create(Template, canvas)?.Get<GuidView>();

    /// <summary>Has the speaker's picture loaded by worker threads, because a view will open in a moment.</summary>
    public static void LookAhead() =>
        World.Current.PreparePictures(World.Current.Resources.Template(Template)?.Root.GetAllBelow<Image>().Select(static image => image.Sprite) ?? []);

    protected override void WakeStep()
    {
        speech = new(mTxtPanel, next);
        speech.Begin();
        close.Click.Add(keyExit);
        mTxtPanel.Active = mArrow.Active = false;
    }

    /// <summary>Shows the close button. It is for guides that the player has opened himself.</summary>
    public void showTipInfo()
    {
        ShowAnimation = false;
        close.Object.Active = true;
    }

    [Outside] public void hideTipInfo() => close.Object.Active = false;

    public void setExitClickedCallback(Action? action) => mExitClicked = action;

    public void keyExit()
    {
        mExitClicked?.Invoke();
        if (!this.Alive()) World.Current.Input.MeansWords = true;
    }

    public void setMaskColor(float r, float g, float b, float a) => mMaskPanel.Colour = new(r, g, b, a);

    [Outside] public void setTouchEnable(bool enable) => mMaskPanel.Touch = enable;

    /// <param name="handObj">What the hand points at and the player may click.</param>
    /// <param name="maskObj">The part of the screen that stays bright.</param>
    /// <param name="mayUseAll">True when the player may click everything that is bright, such as a list from which he chooses.</param>
    public void setTargetObject(SceneObject? handObj, SceneObject? maskObj, bool mayUseAll = false)
    {
        (mTarget, mMaskTarget) = (handObj, maskObj);
        (mMaskPanel.disTouch, mMaskPanel.TouchClip) = (LocksScreen || mBackTouchVal, !LocksScreen ? null : mayUseAll || maskObj == handObj || handObj?.Box == null ? mClip : handObj);
        seen = default;
        mClip.StopTweens();
        mClip.Place.LocalScale = new(maskObj == null ? 0 : ShowMaskAnima ? OpeningScale : 1);
        mMaskPanel.setClip(mClip, update: true);
        Follow();
        if (maskObj != null && ShowMaskAnima)
        {
            mClip.Tween(OpeningSeconds).Scale(1);
            var dark = mMaskPanel.Alpha;
            mMaskPanel.Alpha = 0;
            mMaskPanel.Tween(DuskSeconds).Alpha(dark);
        }
        mArrow.Active = showsHand && handObj != null;
        mArrow.StopTweens();
        if (!ShowAnimation || mArrow.Get<Image>() is not { } hand) return;
        hand.Alpha = 0;
        mArrow.Tween(HandSeconds).Delay(OpeningSeconds).Alpha(1);
    }

    /// <summary>Called when clicks begin to count. From now on they are blocked or let through, as <see cref="BlockTouch"/> was last told.</summary>
    public void tweenerEnd() => mMaskPanel.disTouch = mBackTouchVal;

    /// <summary>Blocks all clicks on the screen below.</summary>
    public void blockTouch() => BlockTouch(true);

    /// <summary>Lets clicks reach what the hand points at.</summary>
    public void resumeTouchFromBlock() => BlockTouch(false);

    void BlockTouch(bool block)
    {
        mBackTouchVal = block;
        if (TakesClicks) tweenerEnd();
    }

    public void ShowHand(bool show)
    {
        showsHand = show;
        mArrow.Active = show && mTarget != null;
    }

    /// <summary>Shows what the speaker says. An empty text hides him.</summary>
    /// <param name="delay">Seconds before the speaker begins.</param>
    public void setDescrib(string msg, float delay = 0)
    {
        if (delay > 0)
        {
            After(delay, () => setDescrib(msg));
            return;
        }
        mTxtPanel.Active = msg.Length > 0;
        if (msg.Length == 0) return;
        mDescrib.Content = msg;
        // The little arrow below the words says that a click anywhere leads on.
        next.Active = Clicked != null;
        seen = default;
        Follow();
        speech.Begin(msg);
    }

    /// <summary>The words that are shown, and the point on the screen where the player is asked to click. Tests read both.</summary>
    internal string Words => mTxtPanel.Active ? mDescrib.Content : "";
    internal Vector2 PointsAt => mTarget.Alive() ? PlaceOf(mTarget).Middle : World.Current.Screen.Size / 2;

    protected override void FrameStep()
    {
        speech.Step();
        if (TakesClicks) tweenerEnd();
        Follow();
        if (mClip.IsTweened()) mMaskPanel.setUpdateClip();
        var input = World.Current.Input;
        if (mExitClicked != null && input.BackReleased && input.TakeBack()) keyExit();
        else if (!input.IsAgain && (input.KeyDown(Key.Enter) || input.KeyDown(Key.Space))) LeadOn();
    }

    /// <summary>Does what a click on the words does.</summary>
    internal void LeadOn()
    {
        if (Clicked != null && speech.LeadsOn()) Clicked();
    }

    void IClicked.Clicked(PointerAt pointer)
    {
        if (Clicked is not { } goOn)
        {
            // The hole pulses, because the player has clicked something else.
            if (TakesClicks && mMaskTarget != null) Speech.Nudge(mClip, NudgeScale);
            return;
        }
        var lit = BrightButtonAt(pointer.Position);
        // Whoever has asked for this guide himself gives no orders while he reads.
        if (!speech.IsLedOn(pointer.Position, ClickedBeside, isMeant: HasBeenAskedFor || lit != null, isAgain: World.Current.Input.IsAgain)) return;
        if (lit != null) Press(lit);
        goOn();
    }

    bool HasBeenAskedFor => close.Object.Active;

    /// <summary>The bright button at this point, if a lesson is about this very button. What the player has only asked to be explained is never pressed.</summary>
    Button? BrightButtonAt(Vector2 point) => !HasBeenAskedFor && mMaskTarget.Alive() && mMaskTarget.Get<Button>() is { } lit && Speech.IsAt(lit.Object, point) ? lit : null;

    /// <summary>Whoever presses a button may press it again at once. That is no click for the words that follow.</summary>
    void Press(Button lit)
    {
        mMaskPanel.Touch = false;
        lit.PressByKey();
        mMaskPanel.Touch = true;
        Speech.BreakOff();
    }
}
