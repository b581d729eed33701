namespace Platform;

/// <summary>A switch that is on or off. Its own picture shows the state, or that of the object "Box" below it, if there is one.</summary>
public sealed class Toggle : Component, IClicked, IHovered
{
    bool on, over;

    [Control("Box", Optional = true)] Image? box = null;

    /// <summary>Raised whenever the switch is turned on or off, with the new state.</summary>
    public ControlEvent<bool> Change { get; set; } = new();

    /// <summary>The group to which the switch belongs; at most one switch of a group is on. If it is null, a group on the parent counts.</summary>
    public ToggleGroup? Group { get; set; }

    public bool Interactable { get; set; } = true;

    public bool IsOn
    {
        get => on;
        set
        {
            if (on == value) return;
            // A template that sets this value has no world yet, and so no other switches to turn off.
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

/// <summary>A group of switches of which only one can be on: switching one on switches the others off. It stands on their parent, or they name it.</summary>
public sealed class ToggleGroup : Component
{
    /// <summary>True when a click may switch off the only switch that is on. Any group may start with none switched on.</summary>
    public bool MayBeEmpty { get; set; }

    internal void SwitchOffOthers(Toggle chosen)
    {
        // A copy, because a switch may rebuild a list.
        foreach (var toggle in Object.World!.Roots.SelectMany(static root => root.GetAllBelow<Toggle>()).ToArray())
            if (toggle != chosen && toggle.IsOn && (toggle.Group == this || toggle.Group == null && toggle.Object.Parent == Object)) toggle.IsOn = false;
    }
}
