namespace Platform;

/// <summary>A switch. Its picture shows whether it is on, or that of the object "Box" below it, where there is one.</summary>
public sealed class Toggle : Component, IClicked, IHovered
{
    bool on, over;

    [Control("Box", Optional = true)] Image? box = null;

    /// <summary>Raised on every change, either way.</summary>
    public ControlEvent<bool> Change { get; set; } = new();

    /// <summary>At most one toggle of a group is on. Toggles find the group of their parents by themselves.</summary>
    public ToggleGroup? Group { get; set; }

    public bool Interactable { get; set; } = true;

    public bool IsOn
    {
        get => on;
        set
        {
            if (on == value) return;
            // A template that writes it has no world yet, and nobody to switch off.
            if (value && Object.World != null) GroupNow?.SwitchOffOthers(this);
            on = value;
            Show();
            Change.Invoke(Object, on);
        }
    }

    ToggleGroup? GroupNow => Group.Alive() ? Group : Object.Parent?.Get<ToggleGroup>();

    protected override void WakeStep() => Show();

    void IClicked.Clicked(PointerAt pointer)
    {
        if (!Interactable || !FadeGroup.LetsUse(Object) || on && GroupNow is { MayBeEmpty: false }) return;
        IsOn = !on;
    }

    void IHovered.Hovered(bool isOver)
    {
        over = isOver;
        Show();
    }

    void Show()
    {
        if ((box ?? Object?.Get<Image>()) is { } image) image.State = on ? ControlState.Selected : over ? ControlState.Hover : ControlState.Normal;
    }
}

/// <summary>On the parent of toggles, or named by them: switching one on switches the others off.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>Whether a click may switch the last one off. A group may start empty either way.</summary>
    public bool MayBeEmpty { get; set; }

    internal void SwitchOffOthers(Toggle chosen)
    {
        foreach (var toggle in Object.World!.Roots.SelectMany(static root => root.GetAllBelow<Toggle>()))
            if (toggle != chosen && toggle.IsOn && (toggle.Group == this || toggle.Group == null && toggle.Object.Parent == Object)) toggle.IsOn = false;
    }
}
