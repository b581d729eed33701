/// <summary>The ripple where the player has tapped. It spreads and fades.</summary>
public sealed class TapRipple : Component
{
    protected override void StartStep()
    {
        Place.LocalScale = new(0.3f, 0.3f, 1);
        Object.Tween(0.4f).Scale(1).Alpha(0);
    }
}
