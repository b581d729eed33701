namespace Platform;

/// <summary>Fades an object with everything below it; the alphas of groups inside each other multiply. A group can also keep its controls from being used.</summary>
public sealed class FadeGroup : Component, IHasAlpha
{
    float alpha = 1;

    public float Alpha
    {
        get => alpha;
        set { alpha = value; Object?.Changed(); }
    }

    /// <summary>True when the controls in this group can be used.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>True when a control can be used as far as the groups around it are concerned.</summary>
    internal static bool LetsUse(SceneObject control)
    {
        for (var at = control; at != null; at = at.Parent)
            if (at.Get<FadeGroup>() is { On: true, Interactable: false }) return false;
        return true;
    }

    /// <summary>True when the controls in this group take touches. False lets touches through to what lies behind the group.</summary>
    public bool Touch { get; set; } = true;
}

/// <summary>Cuts off what lies outside the object's box. The radius rounds the corners.</summary>
public sealed class Mask : Component
{
    public float Radius { get; set; }
}
