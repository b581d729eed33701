/// <summary>How the parts of a view between battles come in: from the edges to where they stand.</summary>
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
