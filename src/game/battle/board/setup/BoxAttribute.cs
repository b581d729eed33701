/// <summary>The measures of the tile template, in hundredths of a world unit. Levels may stretch the tiles.</summary>
public sealed class BoxAttribute : Component
{
    public int m_W = 160, m_H = 185;

    /// <summary>From the middle of a row to that of the next.</summary>
    public float m_offestY = 138.75f;
}
