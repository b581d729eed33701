/// <summary>Lets Enter press the button on this object while its screen has the focus.</summary>
public sealed class EnterKey : Component
{
    /// <summary>For how many seconds Enter does nothing at first. A player who was still tapping it to hurry something along wants to see what has come up.</summary>
    public float m_pause;

    protected override void FrameStep()
    {
        m_pause -= World.Current.Clock.FrameSeconds;
        if (m_pause > 0 || !World.Current.Input.KeyDown(Key.Enter) || Object.GetUpwards<BaseUI>() is not { IsFocusView: true }) return;
        if (Get<Button>() is { } button && !GuideManager.HoldsBack(button)) button.PressByKey();
    }
}
