/// <summary>
/// Turns to the map of another chapter: the old map is rolled up and uncovers the new one. It rolls to the left for a later chapter, to the right for an
/// earlier one.
/// </summary>
public sealed class ChapterTurn : Component
{
    const float Seconds = 0.7f;

    [Control("leaf")] SceneObject leaf = null!;
    [Control("leaf/old")] Image old = null!;
    [Control("roll")] SceneObject roll = null!;

    /// <param name="map">The old map in its present place. Its battles have been removed already.</param>
    public void Play(SceneObject map, bool forward)
    {
        var view = Object.Box!.Size;
        var half = roll.Box!.Width / 2;
        old.Sprite = map.Get<Image>()!.Sprite;
        old.Object.Box!.Size = map.Box!.Size;
        old.Place.LocalScale = map.Place.LocalScale;
        var side = forward ? 0 : 1;
        (leaf.Box!.AnchorMin, leaf.Box.AnchorMax, leaf.Box.Pivot) = (new(side, 0), new(side, 1), new(side, 0.5f));
        leaf.Box.Position = Vector2.Zero;
        // The old map gets narrower, but its picture does not move.
        var rest = map.Place.LocalPosition + new Vector3(forward ? view.X / 2 : -view.X / 2, 0, 0);
        Object.Active = true;
        Object.StopTweens();
        Object.Tween(Seconds, Ease.SineInOut).Number(view.X + half, -half, at =>
        {
            var left = Math.Clamp(at, 0, view.X);
            leaf.Box.Size = new(left, view.Y);
            old.Place.LocalPosition = rest;
            roll.Box.Position = roll.Box.Position with { X = forward ? at : view.X - at };
        }).Then(() => Object.Active = false);
    }
}
