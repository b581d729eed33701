/// <summary>Lets the parts of a screen slide from its edges to their places.</summary>
static class SlideIn
{
    const float Seconds = 0.25f;

    public static void From(SceneObject part, Vector2 away)
    {
        var rest = part.Place.LocalPosition;
        part.Place.LocalPosition += new Vector3(away, 0);
        part.Tween(Seconds, Ease.SineOut).LocalPosition(rest);
    }
}
