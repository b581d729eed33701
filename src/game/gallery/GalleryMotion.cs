/// <summary>Shows every easing curve of the tweens, side by side.</summary>
public sealed class GalleryMotion : Component
{
    /// <summary>The template of a line with a moving ball. It is copied for each curve.</summary>
    [Control("Line")] SceneObject line = null!;

    protected override void StartStep()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            var copy = Object.World!.Copy(line, Object);
            copy.Active = true;
            copy.Get<Text>("Name").Content = ease.ToString();
            copy.Find("Track/Ball")!.Tween(1.6f, ease).LocalXBy(560).ThereAndBack();
        }
    }
}
