/// <summary>Finds the control that a step of a guide is about, points at it, and notices when the step is over.</summary>
public sealed partial class GuideManager
{
    /// <summary>By this name a screen exposes the picture of the person or troop that it shows. The words of a guide never cover it.</summary>
    internal const string Shown = "shown";

    /// <summary>The guide that last began by itself, and its screen. If nothing could be shown there, the guide waits until the screen is opened anew.</summary>
    (BaseUI Screen, FirstGuide Guide)? offered;

    /// <summary>The button that the player must click to go on.</summary>
    Button? awaited;

    /// <summary>Lets Enter press the awaited button, too, as long as the guide points at it.</summary>
    EnterKey? enter;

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
            // If the player has left the screen of this step, the guide ends. If the screen has not been there yet, it may still be opening.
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
        if (ui_tipsView.IsOpen || (UIManager.getCurActiveDialog() ?? UIManager.GetCurrView()) != screen)
        {
            // A question or the tips cover the screen of this step, so the guide hides until they are gone.
            Hide();
            dismissBlockInput();
            return;
        }
        if (IsFading(screen))
        {
            // While a screen still fades, clicks are blocked. The player could buy something or leave before the guide has explained it.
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

    /// <summary>Begins a guide that is due on the open screen and that the player has not seen.</summary>
    void BeginWhatIsDue()
    {
        if (!beginsByItself || UIManager.instance == null || !Global.m_initRes) return;
        if ((UIManager.getCurActiveDialog() ?? UIManager.GetCurrView()) is not { IsFocusView: true } screen) return;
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

    /// <summary>Finds a control by a path below the screen, by a name that the screen exposes, or by the name of an object on its canvas. Null if there is none.</summary>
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
        if (step.mQuitTrigger == QuitTrigger.QuitTrigger_clickTarget && target.Get<Button>() == null) World.Current.Log.Warning("QuitTrigger_clickTarget need target is button!");
        if (mInterruptible) overlay.showTipInfo();
        overlay.setExitClickedCallback(quitGuid);
        // A button that the player cannot press now only needs a click anywhere.
        var isDull = target.Get<PriceButton>() is { IsReady: false };
        var waitsForClick = step.mQuitTrigger == QuitTrigger.QuitTrigger_clickTarget && step.mRemain <= 0 && target.Get<Button>() != null && !isDull;
        if (step.mQuitTrigger == QuitTrigger.QuitTrigger_allScreen || step.mQuitTrigger == QuitTrigger.QuitTrigger_clickTarget && !waitsForClick) overlay.Clicked = nextGuide;
        overlay.ShowMaskAnima = step.mShowMaskAnima;
        overlay.ShowHand(step.mShowHand && waitsForClick);
        overlay.KeepsClearOf = screen.invokExposeFun<SceneObject>(Shown);
        overlay.LocksScreen = step.mShowMask;
        if (!step.mShowMask) overlay.setMaskColor(0, 0, 0, 0);
        if (waitsForClick) overlay.resumeTouchFromBlock();
        else overlay.blockTouch();
        // A dull button stays dark. The light then falls on the one of whom the screen tells.
        if (isDull && overlay.KeepsClearOf is { } likeness) overlay.setTargetObject(likeness, likeness);
        else overlay.setTargetObject(target, Resolve(screen, step.mMaskObject) ?? target);
        if (step.mTextPos != default) overlay.setTextPanelPos(step.mTextPos.X, step.mTextPos.Y);
        overlay.setDescrib(TextNumbers.Fill(step.mDescrib));
        if (!waitsForClick) return;
        awaited = target.Get<Button>();
        // The guide handles the click last, so that the screen handles it first.
        awaited!.Click.Add(nextGuide);
        if (step.mShowMask && awaited.Get<EnterKey>() == null) enter = awaited.Object.Add<EnterKey>();
    }

    void Unwire()
    {
        if (awaited.Alive()) awaited.Click.Remove(nextGuide);
        if (enter.Alive()) enter.Remove();
        (awaited, enter) = (null, null);
    }

    /// <summary>True while a guide points at something else and the rest is dark. The Enter key must not press this button then.</summary>
    internal static bool HoldsBack(Button button) => HasKeys && LocksScreen && Instance!.awaited != button;
}
