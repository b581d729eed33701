namespace Platform;

public sealed partial class World
{
    internal BoardViews Board { get; } = new();
    internal Sight Sight { get; }
    internal CanvasList Canvases { get; } = new();
    internal List<InputSwitch> InputSwitches { get; } = [];
    internal List<Camera> Cameras { get; } = [];

    TextInput? focusedInput;

    /// <summary>The text field that takes what is typed; null when there is none. A field that is switched off or destroyed loses the focus.</summary>
    internal TextInput? FocusedInput
    {
        get => focusedInput is { On: true } ? focusedInput : focusedInput = null;
        set => focusedInput = value;
    }

    internal bool InputIsOn
    {
        get
        {
            foreach (var inputSwitch in InputSwitches)
                if (inputSwitch.On) return true;
            return false;
        }
    }

    /// <summary>The camera that looks at the board: the first one that is switched on. Null when there is none.</summary>
    public Camera? MainCamera
    {
        get
        {
            foreach (var camera in Cameras)
                if (camera.On) return camera;
            return null;
        }
    }
}
