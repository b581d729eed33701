namespace Platform;

/// <summary>What a control that can be used looks like now.</summary>
public enum ControlState { Normal, Hover, Pressed, Disabled, Selected }

/// <summary>Something that can be pressed, on an object with a picture. Listeners hear the event after the control's own handling.</summary>
public sealed class Button : Component, IPressed, IReleased, IClicked, IHovered
{
    bool interactable = true, over, down;

    public ControlEvent Click { get; set; } = new();
    public ControlEvent Press { get; set; } = new();
    public ControlEvent Release { get; set; } = new();

    /// <summary>The clip that a click plays; none by itself.</summary>
    public string Sound { get; set; } = "";

    /// <summary>Off: shown dull, and presses end here without an effect.</summary>
    public bool Interactable
    {
        get => interactable;
        set { interactable = value; ShowState(); }
    }

    /// <summary>How the button looks. On a screen that leaves or waits it keeps its looks: only a button that is switched off itself is dull.</summary>
    public ControlState State => !interactable ? ControlState.Disabled : down && over ? ControlState.Pressed : over ? ControlState.Hover : ControlState.Normal;

    bool CanBeUsed => interactable && FadeGroup.LetsUse(Object);

    protected override void EnableStep()
    {
        over = down = false;
        ShowState();
    }

    /// <summary>A click raised by code is a click.</summary>
    public void DoClick()
    {
        if (!CanBeUsed) return;
        if (Sound.Length > 0) Object.World?.Sound.PlayOnce(Sound);
        Click.Invoke(Object);
    }

    /// <summary>A key that stands for this button does what a click could do now: whatever lies over the button keeps the key from it, too.</summary>
    /// <returns>Whether the button was there to be pressed.</returns>
    public bool PressByKey()
    {
        if (Object.World?.Input is not { } input || !input.Route.Reaches(Object) || !input.Taps.MayPress(this)) return false;
        DoClick();
        return true;
    }

    void IPressed.Pressed(PointerAt pointer)
    {
        if (!CanBeUsed) return;
        over = down = true;
        ShowState();
        Press.Invoke(Object);
    }

    void IReleased.Released(PointerAt pointer)
    {
        if (!down) return;
        down = false;
        ShowState();
        Release.Invoke(Object);
    }

    void IClicked.Clicked(PointerAt pointer) => DoClick();

    void IHovered.Hovered(bool isOver)
    {
        over = isOver;
        ShowState();
    }

    void ShowState()
    {
        if (Object?.Get<Image>() is { } image) image.State = State;
    }
}
