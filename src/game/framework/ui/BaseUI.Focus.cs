namespace vorn.UI;

public abstract partial class BaseUI
{
    bool m_hasFocus;

    /// <summary>What Enter and the space bar act on while this screen has the focus. When it changes, keys that are tapped quickly are no longer meant for it.</summary>
    internal virtual object InFront => this;

    /// <summary>True when Enter decides something here: it presses another button than Escape.</summary>
    internal virtual bool IsQuestion => Object.GetAllBelow<EnterKey>().Any(static key => key.Get<BackKey>() == null);

    /// <summary>Whether the screen is the focused top of the stack. Setting it gains or loses the focus, with the screen's own steps for that.</summary>
    public bool IsFocusView
    {
        get => m_hasFocus;
        set
        {
            if (value) requestFocus();
            else
            {
                m_hasFocus = false;
                onDisAppear();
            }
        }
    }

    /// <summary>Brings the screen to the top. The one that was there loses the focus first.</summary>
    public void requestFocus()
    {
        if (m_hasFocus) return;
        m_manager?.setToTop(this);
        m_hasFocus = true;
        m_Canvas ??= Object.GetAllBelow<Canvas>().FirstOrDefault(static canvas => canvas.Object.ActiveInScene);
        onReAppear();
    }

    /// <summary>Another screen took the focus, or this one closes.</summary>
    protected virtual void onDisAppear() { }

    /// <summary>The screen has the focus now.</summary>
    protected virtual void onReAppear() { }
}
