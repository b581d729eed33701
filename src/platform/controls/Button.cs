namespace Platform;

/// <summary>The looks of a control that can be used.</summary>
public enum ControlState { Normal, Hover, Pressed, Disabled, Selected }

/// <summary>A button: an object with a picture that can be clicked. Its listeners are called after the button has handled the click itself.</summary>
public sealed class Button : Component, IPressed, IReleased, IClicked, IHovered
{
    bool interactable = true, over, down;

    /// <summary>True when the button could be used when the present press began. A press on a dull button was not meant for what it does a moment later.</summary>
    bool isMeant;

    public ControlEvent Click { get; set; } = new();
    public ControlEvent Press { get; set; } = new();
    public ControlEvent Release { get; set; } = new();

    /// <summary>The name of the sound that a click plays; empty for none.</summary>
    public string Sound { get; set; } = "";

    /// <summary>False shows the button dull. Clicks then have no effect, and do not reach what lies behind it.</summary>
    public bool Interactable
    {
        get => interactable;
        set { interactable = value; ShowState(); }
    }

    /// <summary>How the button looks. While its screen closes or is locked, it keeps its looks: only a button that is switched off itself is dull.</summary>
    public ControlState State => !interactable ? ControlState.Disabled : down && over ? ControlState.Pressed : over ? ControlState.Hover : ControlState.Normal;

    bool CanBeUsed => interactable && FadeGroup.LetsUse(Object);

    protected override void EnableStep()
    {
        over = down = false;
        ShowState();
    }

    /// <summary>Clicks the button by code, with sound and listeners.</summary>
    public void DoClick()
    {
        if (!CanBeUsed) return;
        if (Sound.Length > 0) Object.World?.Sound.PlayOnce(Sound);
        Click.Invoke(Object);
    }

    /// <summary>True when a click could press the button: it is not dull, and nothing lies over it.</summary>
    public bool CanBeReached => interactable && Object.World?.Input.Route.Reaches(Object) == true;

    /// <summary>Clicks the button by its key. Nothing happens when the mouse could not click it either, for example because a box lies over it.</summary>
    /// <returns>True when the button could be clicked.</returns>
    public bool PressByKey()
    {
        if (Object.World?.Input is not { } input || !input.Route.Reaches(Object) || !input.Hands.MayPress(this)) return false;
        DoClick();
        return true;
    }

    void IPressed.Pressed(PointerAt pointer)
    {
        isMeant = CanBeUsed;
        if (!isMeant) return;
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

    void IClicked.Clicked(PointerAt pointer)
    {
        if (isMeant) DoClick();
    }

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
