/// <summary>Lets something wiggle now and then, so that the player notices it.</summary>
static class Wiggle
{
    static readonly (int Angle, Ease Ease)[] swings = [(-15, Ease.QuadInOut), (0, Ease.QuadIn), (15, Ease.QuadOut), (0, Ease.QuadIn), (-15, Ease.QuadOut), (0, Ease.QuadInOut)];

    /// <param name="rest">Seconds between two times.</param>
    public static IEnumerator<Wait> Begin(SceneObject sign, float rest)
    {
        sign.MovesAlone = true;
        while (true)
        {
            yield return Wait.Seconds(rest);
            foreach (var (angle, ease) in swings) yield return Wait.For(sign.Tween(0.1f, ease).Turn(angle));
        }
    }
}
