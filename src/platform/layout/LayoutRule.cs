using System.Numerics;

namespace Platform;

/// <summary>A component that arranges the children of its object, or fits the object's box to them. It runs by itself before a position or a size is read.</summary>
public abstract class LayoutRule : Component
{
    protected override void EnableStep() => Ask();

    protected void Ask() => Object?.World?.Layout.Ask(this);

    /// <summary>While the rule waits to be arranged: how many objects lie above its own in the tree. Otherwise -1.</summary>
    internal int Waits { get; set; } = -1;

    /// <summary>The size that the content needs, for boxes that follow it.</summary>
    internal abstract Vector2 ContentSize { get; }

    internal abstract void Arrange();

    protected IEnumerable<SceneObject> Arranged => Object.Children.Where(static child => child.Active && child.Box != null && child.Get<LeastSize>() is not { Ignored: true });
}

/// <summary>Remembers which layouts are out of date, and arranges them, the innermost first, before a position or a size is read.</summary>
sealed class LayoutKeeper
{
    readonly List<LayoutRule> stale = [];
    bool arranging;

    public void Ask(LayoutRule rule)
    {
        if (rule.Waits >= 0) return;
        rule.Waits = Depth(rule);
        stale.Add(rule);
    }

    public void Settle()
    {
        if (arranging || stale.Count == 0) return;
        arranging = true;
        try
        {
            // Arranging one layout may put others above it out of date. Two that do this to each other for ever are stopped.
            for (var left = 1000 + stale.Count * 10; stale.Count > 0 && left > 0; left--)
            {
                var deepest = 0;
                for (var i = 1; i < stale.Count; i++)
                    if (stale[i].Waits > stale[deepest].Waits) deepest = i;
                var rule = stale[deepest];
                stale.RemoveAt(deepest);
                rule.Waits = -1;
                if (rule.On) rule.Arrange();
            }
            foreach (var rule in stale) rule.Waits = -1;
            stale.Clear();
        }
        finally
        {
            arranging = false;
        }
    }

    static int Depth(LayoutRule rule)
    {
        var depth = 0;
        for (var at = rule.Object; at.Parent != null; at = at.Parent) depth++;
        return depth;
    }
}
