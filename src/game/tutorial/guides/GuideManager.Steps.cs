/// <summary>How a step finds its thing, shows it and ends.</summary>
public sealed partial class GuideManager
{
    const float MaskAlpha = 0.75f;

    /// <summary>Under this name a screen exposes whom it shows. No words lie over him.</summary>
    internal const string Shown = "shown";

    /// <summary>What began by itself last, and where. If nothing of it was in sight it waits for the screen to be opened anew.</summary>
    (BaseUI Screen, FirstGuide Guide)? offered;

    /// <summary>The button on whose click the step waits.</summary>
    Button? awaited;

    protected override void FrameStep()
    {
        if (current is not { } step)
        {
            BeginWhatIsDue();
            return;
        }
        waited += World.Current.Clock.FrameSeconds;
        var screen = ScreenOf(step);
        if (screen == null)
        {
            // One that was left takes its guide along; the next may still be on its way.
            if (wasThere) End();
            else if (waited > step.mDelay + ScreenPatience)
            {
                World.Current.Log.Error($"can't start guide {step.mId}, cause view with id {step.mViewId} not exist!");
                End();
            }
            else if (waited > step.mDelay && step.mAutoCreateView) UIManager.LoadDialg(step.mViewId);
            else blockInput();
            return;
        }
        wasThere = true;
        if ((UIManager.getCurActiveDialog() ?? UIManager.GetCurrView()) != screen)
        {
            // A question lies over it.
            Hide();
            dismissBlockInput();
            return;
        }
        if (IsFading(screen))
        {
            // Whoever still presses something would buy what he has not seen yet, or leave before he is told.
            Hide();
            blockInput();
            return;
        }
        if (mGuideView.Alive())
        {
            if (step.mRemain > 0 && waited > step.mDelay + step.mRemain) nextGuide();
            return;
        }
        missing += World.Current.Clock.FrameSeconds;
        if (waited < step.mDelay) blockInput();
        else if (Resolve(screen, step.mViewObject) is { ActiveInScene: true } target)
        {
            if (missing < MovePatience && IsMoving(target)) blockInput();
            else Show(step, screen, target);
        }
        else if (missing > Patience) nextGuide();
        else blockInput();
    }

    /// <summary>What the player has not seen yet and needs now, on the screen that he looks at.</summary>
    void BeginWhatIsDue()
    {
        if (!beginsByItself || UIManager.instance == null || !Global.m_initRes) return;
        if ((UIManager.getCurActiveDialog() ?? UIManager.GetCurrView()) is not { IsFocusView: true } screen || screen is bigMap { HasGift: true }) return;
        foreach (var guide in FirstGuide.All)
            if (offered != (screen, guide) && guide.IsDueOn(screen) && GameConfigData.mGuideConfig.ContainsKey(guide.Start))
            {
                offered = (screen, guide);
                showGuid(guide.Start, interruptible: false);
                return;
            }
    }

    static BaseUI? ScreenOf(GuideConfig step) => UIManager.findViewAndDialogById(step.mViewId).FirstOrDefault();

    static bool IsFading(BaseUI screen) => screen.getCanvas()?.Get<FadeGroup>() is { Alpha: < 1 };

    /// <summary>A path below the screen, a name that its class exposes, or that of an object on its canvas.</summary>
    static SceneObject? Resolve(BaseUI screen, string name) =>
        name.Length == 0 ? null : name.Contains('/') ? screen.Object.Find(name)
        : screen.hasExposeFun(name) ? screen.invokExposeFun<SceneObject>(name) : BaseUI.Find(screen.getCanvas()!.Object, name, recursive: true);

    static bool IsMoving(SceneObject thing)
    {
        for (var at = thing; at != null; at = at.Parent)
            if (at.IsTweened()) return true;
        return false;
    }

    void Show(GuideConfig step, BaseUI screen, SceneObject target)
    {
        dismissBlockInput();
        var isNew = mTargetView == null;
        mTargetView = screen;
        if (isNew) mEvents?.Invoke(step);
        mGuideView = GuidView.Over(screen.getCanvas()!.Object);
        if (mGuideView is not { } overlay)
        {
            End();
            return;
        }
        if (mInterruptible) overlay.showTipInfo();
        overlay.setExitClickedCallback(quitGuid);
        // Nobody is asked to press what cannot be had.
        var waitsForClick = step.mQuitTrigger == QuitTrigger.QuitTrigger_clickTarget && step.mRemain <= 0 && target.Get<Button>() != null && target.Get<PriceButton>() is not { IsReady: false };
        if (step.mQuitTrigger == QuitTrigger.QuitTrigger_allScreen || step.mQuitTrigger == QuitTrigger.QuitTrigger_clickTarget && !waitsForClick) overlay.Clicked = nextGuide;
        overlay.ShowMaskAnima = step.mShowMaskAnima;
        overlay.ShowHand(step.mShowHand && waitsForClick);
        if (screen.invokExposeFun<SceneObject>(Shown) is { } likeness) overlay.KeepsClearOf = () => [ScreenArea.Of(likeness)];
        if (!step.mShowMask) overlay.setMaskColor(0, 0, 0, 0);
        if (waitsForClick) overlay.resumeTouchFromBlock();
        else overlay.blockTouch();
        overlay.setTargetObject(target, Resolve(screen, step.mMaskObject) ?? target);
        if (step.mTextPos != default) overlay.setTextPanelPos(step.mTextPos.X, step.mTextPos.Y);
        overlay.setDescrib(TextNumbers.Fill(step.mDescrib));
        if (!waitsForClick) return;
        awaited = target.Get<Button>();
        // After whatever the screen itself does.
        awaited!.Click.Add(nextGuide);
    }

    void Unwire()
    {
        if (awaited.Alive()) awaited.Click.Remove(nextGuide);
        awaited = null;
    }

    /// <summary>While a guide points elsewhere, no key presses this button.</summary>
    internal static bool HoldsBack(Button button) => HasKeys && Instance!.awaited != button;
}
