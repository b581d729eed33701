/// <summary>Spreads and fades where the player tapped.</summary>
public sealed class TapRipple : Component
{
    protected override void StartStep()
    {
        Place.LocalScale = new(0.3f, 0.3f, 1);
        Object.Tween(0.4f).Scale(1).Alpha(0);
    }
}
