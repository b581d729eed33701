/// <summary>Plays the screen guides. So far it knows that none is running.</summary>
public sealed class GuideManager : Component
{
    public static bool isRunning => false;
}
