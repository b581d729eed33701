/// <summary>
/// Lets Enter press the golden button in front: on the open panel, in the box of a skill, or on the whole screen. Where a click could reach several of them, Enter
/// presses none. On a control that is not golden, this component makes it count as golden for Enter.
/// </summary>
public sealed class EnterKey : Component
{
    /// <summary>For how many seconds Enter does nothing at first, because the player shall see this control before he presses it.</summary>
    public float m_pause;

    protected override void FrameStep() => m_pause -= World.Current.Clock.FrameSeconds;

    /// <summary>Presses the button that Enter stands for on this screen.</summary>
    public static void PressIn(BaseUI screen)
    {
        var front = screen.InFront switch { Component part => part.Object, SceneObject part => part, _ => screen.Object };
        if (front.GetAllBelow<Button>().Where(static button => IsMeant(button) && !GuideManager.HoldsBack(button) && button.CanBeReached).Take(2).ToArray() is [var only]) only.PressByKey();
    }

    static bool IsMeant(Button button) => button.Get<EnterKey>() is { } mark ? mark.m_pause <= 0 : button.IsGolden();
}
