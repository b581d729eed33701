namespace vorn.UI;

public sealed partial class UIManager
{
    /// <summary>Screens whose panels are moving out. They are no longer on the stack, and cannot be closed a second time.</summary>
    readonly List<BaseUI> closing = [];

    /// <summary>Closes a screen. If it has the focus, its panel first moves off the screen; otherwise it disappears at once.</summary>
    public static void DestoryView(BaseUI screen)
    {
        if (instance is not { } manager || !screen.Alive() || manager.closing.Contains(screen)) return;
        if (screen.IsFocusView && manager.Top == screen) manager.CloseTop();
        else
        {
            manager.m_views.Remove(screen);
            screen.Object.Destroy();
        }
        manager.ResetOrder();
    }

    /// <summary>Closes the top screen. When it has moved out, the screen below gets the focus.</summary>
    public static void DestoryCurActived()
    {
        if (instance is { m_views.Count: > 0 } manager) manager.CloseTop();
    }

    /// <summary>Closes every screen with this id, at once.</summary>
    public static void DestoryAllByType(View_Id id)
    {
        if (instance is not { } manager) return;
        var topGoes = manager.Top?.m_uiId == id;
        foreach (var screen in manager.m_views.Where(screen => screen.m_uiId == id).Reverse().ToArray())
        {
            manager.m_views.Remove(screen);
            if (screen.IsFocusView) screen.IsFocusView = false;
            screen.Object.Destroy();
        }
        if (topGoes) manager.Top?.requestFocus();
        manager.ResetOrder();
    }

    /// <summary>Closes the top screen if it has this id. With <c>loop</c> it goes on until a screen with another id is on top.</summary>
    [Outside] public static void DestoryTopWithType(View_Id id, bool loop = false)
    {
        do
        {
            if (instance?.Top?.m_uiId != id) return;
            DestoryCurActived();
        }
        while (loop);
    }

    /// <summary>Closes all screens at once, without moving them out.</summary>
    public void clearAllViews()
    {
        m_maxCanvasSortLayer = 0;
        while (Top is { } screen)
        {
            m_views.RemoveAt(m_views.Count - 1);
            screen.IsFocusView = false;
            screen.Object.Destroy();
        }
        foreach (var screen in closing) screen.Object.Destroy();
        closing.Clear();
    }

    void CloseTop()
    {
        var screen = Top!;
        m_views.RemoveAt(m_views.Count - 1);
        closing.Add(screen);
        screen.IsFocusView = false;
        m_maxCanvasSortLayer--;
        // A quick second click would run the screen's action twice, so its controls are switched off.
        if (screen.getCanvas() != null) screen.WholeScreen.Interactable = false;
        screen.showExitAnimation(() =>
        {
            closing.Remove(screen);
            screen.Object.Destroy();
            Top?.requestFocus();
        });
    }

    /// <summary>Starts the order of the canvases again from 0 when at most one screen is left.</summary>
    void ResetOrder()
    {
        if (m_views.Count > 1) return;
        m_maxCanvasSortLayer = m_views.Count;
        Top?.setSortOrder(0);
    }
}
