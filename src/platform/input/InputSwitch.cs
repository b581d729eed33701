namespace Platform;

/// <summary>Controls get input while at least one of these components is on. Each full screen has one, on a child named "EventSystem".</summary>
public sealed class InputSwitch : Component
{
    protected override void WakeStep() => Object.World!.InputSwitches.Add(this);
    protected override void DestroyStep() => World.Current.InputSwitches.Remove(this);
}
