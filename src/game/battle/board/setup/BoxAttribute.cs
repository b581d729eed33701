/// <summary>The size of the tile template, in hundredths of a world unit. Levels may stretch their tiles.</summary>
public sealed class BoxAttribute : Component
{
    public int m_W = 160, m_H = 185;

    /// <summary>The distance from the middle of one row to the next.</summary>
    public float m_offestY = 138.75f;
}
