namespace vorn.UI;

public sealed partial class UIManager
{
    /// <summary>Screens that play their exit. They are no longer on the stack and cannot be closed again.</summary>
    readonly List<BaseUI> closing = [];

    /// <summary>Closes a screen: the focused one with its exit, any other at once.</summary>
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

    /// <summary>Closes the top screen. When its exit is over, the one below has the focus.</summary>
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

    /// <summary>Closes the top screen if it has this id; with the loop, also those below until another one is on top.</summary>
    [Outside] public static void DestoryTopWithType(View_Id id, bool loop = false)
    {
        do
        {
            if (instance?.Top?.m_uiId != id) return;
            DestoryCurActived();
        }
        while (loop);
    }

    /// <summary>Closes everything at once.</summary>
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
        // The second click of a hasty hand would do everything twice.
        if (screen.getCanvas() != null) screen.WholeScreen.Interactable = false;
        screen.showExitAnimation(() =>
        {
            closing.Remove(screen);
            screen.Object.Destroy();
            Top?.requestFocus();
        });
    }

    /// <summary>With one screen left, orders start afresh.</summary>
    void ResetOrder()
    {
        if (m_views.Count > 1) return;
        m_maxCanvasSortLayer = m_views.Count;
        Top?.setSortOrder(0);
    }
}
