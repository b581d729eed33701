/// <summary>Moves the notice in this scroll view back to its beginning when the player has pulled it too far.</summary>
[Outside]
public sealed class NoticeScroll : Component
{
    const float Furthest = 250;

    static readonly Vector2 beginning = new(-403, 101);

    [Control("")] ScrollView view = null!;
    [Control("Content")] SceneObject content = null!;

    protected override void WakeStep() => view.DragEnd.Add(_ =>
    {
        if (content.Box!.Position.Y > Furthest) content.Box.Position = beginning;
    });
}
