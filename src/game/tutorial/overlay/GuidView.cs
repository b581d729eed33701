using System.Numerics;

/// <summary>
/// Points the player at one thing of a screen or of the board: the dark leaves a hole around it, a hand shows it, and somebody says what to do.
/// Hole and hand follow the thing, and the window's size.
/// </summary>
public sealed partial class GuidView : Component, IClicked
{
    const float OpeningSeconds = 0.5f, OpeningScale = 3, DuskSeconds = 0.25f, TextSeconds = 0.3f, HandSeconds = 0.1f, NudgeScale = 1.35f, NudgeSeconds = 0.35f;

    /// <summary>By this template it is made.</summary>
    public const string Template = "Prefabs/teachPanel";

    [Control("")] GuideHighlightMask mMaskPanel = null!;
    [Control("clip")] SceneObject mClip = null!;
    [Control("txtPanel")] SceneObject mTxtPanel = null!;
    [Control("txtPanel/Text")] Text mDescrib = null!;
    [Control("txtPanel/txt_next")] SceneObject next = null!;
    [Control("txtPanel/btn_close")] Button close = null!;
    [Control("arrow")] SceneObject mArrow = null!;

    /// <summary>Where the hand points; without one there is no hand.</summary>
    SceneObject? mTarget;

    /// <summary>What stays bright; without one nothing is dark.</summary>
    SceneObject? mMaskTarget;

    bool mBackTouchVal, showsHand = true;
    Action? mExitClicked;

    /// <summary>The hand fades in rather than being there.</summary>
    public bool ShowAnimation { get; set; } = true;

    /// <summary>The dark comes up, and the hole closes in.</summary>
    public bool ShowMaskAnima { get; set; } = true;

    /// <summary>Hears a click on the sheet, once hole and hand have arrived. Enter and the space bar are clicks, too.</summary>
    public Action? Clicked { get; set; }

    /// <summary>The hole is still on its way.</summary>
    public bool isTweening => mClip.IsTweened();

    /// <summary>Makes one that lies over everything on a canvas.</summary>
    public static GuidView? Over(SceneObject canvas) => World.Current.Create(Template, canvas)?.Get<GuidView>();

    protected override void WakeStep()
    {
        close.Click.Add(keyExit);
        mTxtPanel.Active = mArrow.Active = false;
    }

    /// <summary>For guides that the player has called himself: he sees how to close them.</summary>
    public void showTipInfo()
    {
        ShowAnimation = false;
        close.Object.Active = true;
    }

    [Outside] public void hideTipInfo() => close.Object.Active = false;

    public void setExitClickedCallback(Action? action) => mExitClicked = action;

    public void keyExit() => mExitClicked?.Invoke();

    public void setMaskColor(float r, float g, float b, float a) => mMaskPanel.Colour = new(r, g, b, a);

    [Outside] public void setTouchEnable(bool enable) => mMaskPanel.Touch = enable;

    /// <param name="handObj">What the hand shows and the player may touch.</param>
    /// <param name="maskObj">What stays bright.</param>
    /// <param name="mayUseAll">The player may touch all that is bright, such as the list from which he chooses.</param>
    public void setTargetObject(SceneObject? handObj, SceneObject? maskObj, bool mayUseAll = false)
    {
        (mTarget, mMaskTarget) = (handObj, maskObj);
        (mMaskPanel.disTouch, mMaskPanel.TouchClip) = (true, mayUseAll || maskObj == handObj || handObj?.Box == null ? mClip : handObj);
        seen = default;
        mClip.StopTweens();
        mClip.Place.LocalScale = new(maskObj == null ? 0 : ShowMaskAnima ? OpeningScale : 1);
        mMaskPanel.setClip(mClip, update: true);
        Follow();
        if (maskObj != null && ShowMaskAnima)
        {
            mClip.Tween(OpeningSeconds).Scale(1).Then(tweenerEnd);
            var dark = mMaskPanel.Alpha;
            mMaskPanel.Alpha = 0;
            mMaskPanel.Tween(DuskSeconds).Alpha(dark);
        }
        else tweenerEnd();
        mArrow.Active = showsHand && handObj != null;
        mArrow.StopTweens();
        if (!ShowAnimation || mArrow.Get<Image>() is not { } hand) return;
        hand.Alpha = 0;
        mArrow.Tween(HandSeconds).Delay(OpeningSeconds).Alpha(1);
    }

    /// <summary>Touches are decided anew: by what the owner has wished meanwhile.</summary>
    public void tweenerEnd() => mMaskPanel.disTouch = mBackTouchVal;

    /// <summary>The sheet takes every touch, from now on or as soon as the hole has arrived.</summary>
    public void blockTouch() => BlockTouch(true);

    /// <summary>Touches reach the thing that the hand shows.</summary>
    public void resumeTouchFromBlock() => BlockTouch(false);

    void BlockTouch(bool block)
    {
        mBackTouchVal = block;
        if (!isTweening) tweenerEnd();
    }

    public void ShowHand(bool show)
    {
        showsHand = show;
        mArrow.Active = show && mTarget != null;
    }

    /// <summary>An empty text hides the one who speaks.</summary>
    public void setDescrib(string msg, float delay = 0)
    {
        mTxtPanel.Active = msg.Length > 0;
        if (msg.Length == 0) return;
        mDescrib.Content = msg;
        // A click anywhere leads on: the arrow says so.
        next.Active = Clicked != null;
        seen = default;
        mTxtPanel.StopTweens();
        mTxtPanel.Place.LocalScale = new(1, 0, 1);
        mTxtPanel.Tween(TextSeconds).Delay((isTweening ? OpeningSeconds : 0) + delay).ScaleY(1);
    }

    /// <summary>What is said, and where the player is asked to press.</summary>
    internal string Words => mTxtPanel.Active ? mDescrib.Content : "";
    internal Vector2 PointsAt => mTarget.Alive() ? PlaceOf(mTarget).Middle : World.Current.Screen.Size / 2;

    protected override void FrameStep()
    {
        Follow();
        if (mClip.IsTweened()) mMaskPanel.setUpdateClip();
        var input = World.Current.Input;
        if (mExitClicked != null && input.BackReleased && input.TakeBack()) keyExit();
        else if (Clicked != null && !isTweening && (input.KeyDown(Key.Enter) || input.KeyDown(Key.Space))) Clicked();
    }

    void IClicked.Clicked(PointerAt pointer)
    {
        if (isTweening) return;
        if (Clicked != null) Clicked();
        else Nudge();
    }

    /// <summary>The player touched something else: the hole calls him.</summary>
    void Nudge()
    {
        if (mMaskTarget == null) return;
        mClip.Place.LocalScale = new(NudgeScale);
        mClip.Tween(NudgeSeconds).Scale(1);
    }
}
