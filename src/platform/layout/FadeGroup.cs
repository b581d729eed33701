namespace Platform;

/// <summary>Fades an object with all below it; alphas multiply down the tree. It can switch their input off, too.</summary>
public sealed class FadeGroup : Component, IHasAlpha
{
    float alpha = 1;

    public float Alpha
    {
        get => alpha;
        set { alpha = value; Object?.World?.Changed(); }
    }

    /// <summary>Whether controls in this group can be used.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>Whether all groups around a control let it be used.</summary>
    internal static bool LetsUse(SceneObject control)
    {
        for (var at = control; at != null; at = at.Parent)
            if (at.Get<FadeGroup>() is { On: true, Interactable: false }) return false;
        return true;
    }

    /// <summary>Whether this group takes touches at all; without, they go to what lies behind.</summary>
    public bool Touch { get; set; } = true;
}

/// <summary>Shows only what lies inside the object's box, with the corners as round as asked.</summary>
public sealed class Mask : Component
{
    public float Radius { get; set; }
}
