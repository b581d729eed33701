/// <summary>An arrow, spear or stone that flies from the attacker to its target. Its picture points to the right.</summary>
public sealed class Missile : Component
{
    public float m_seconds = 0.25f;

    /// <summary>How high the missile rises on its way, and the height at which it starts.</summary>
    public float m_arc = 0.6f, m_height = 0.4f;

    public void FlyTo(SceneObject target)
    {
        var (from, to) = (Place.Position + Place.Up * m_height, target.Place.Position + Place.Up * m_height);
        var tilt = Place.Turn.X;
        Fly(0);
        this.Tween(m_seconds, Ease.Linear).Number(0, 1, Fly);

        void Fly(float part)
        {
            // The missile is turned in the direction in which it moves on the screen: along the ground, and up or down.
            var slope = m_arc * 4 * (1 - 2 * part);
            var way = to - from;
            Place.Position = Vector3.Lerp(from, to, part) + Place.Up * (m_arc * 4 * part * (1 - part));
            Place.Turn = new(tilt, 0, MathF.Atan2(way.Z + slope, way.X) * (180 / MathF.PI));
        }
    }
}
