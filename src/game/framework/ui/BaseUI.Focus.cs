namespace vorn.UI;

public abstract partial class BaseUI
{
    bool m_hasFocus;

    /// <summary>What the player acts on while this screen has the focus. When it changes, quick presses were meant for what was there before.</summary>
    internal virtual object InFront => this;

    /// <summary>True when the screen is on top and has the focus. Setting it gives or takes the focus, and calls the screen's own steps for that.</summary>
    public bool IsFocusView
    {
        get => m_hasFocus;
        set
        {
            if (value) requestFocus();
            else
            {
                m_hasFocus = false;
                // Otherwise a text field would take the keys that answer a question above it.
                foreach (var input in Object.GetAllBelow<TextInput>()) input.Blur();
                onDisAppear();
            }
        }
    }

    /// <summary>True when arrow keys and the like may change this screen: it has the focus, and neither a guide nor a tip keeps the player from it.</summary>
    internal bool HearsKeys => IsFocusView && !GuideManager.LocksScreen && !ui_tipsView.IsOpen;

    /// <summary>Brings the screen to the top and gives it the focus. The screen that was on top loses the focus first.</summary>
    public void requestFocus()
    {
        if (m_hasFocus) return;
        m_manager?.setToTop(this);
        m_hasFocus = true;
        m_Canvas ??= Object.GetAllBelow<Canvas>().FirstOrDefault(static canvas => canvas.Object.ActiveInScene);
        onReAppear();
    }

    /// <summary>Called when the screen loses the focus, because another one gets it or because this one closes.</summary>
    protected virtual void onDisAppear() { }

    /// <summary>Called when the screen has received the focus.</summary>
    protected virtual void onReAppear() { }
}
