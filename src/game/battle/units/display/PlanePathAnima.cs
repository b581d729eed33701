/// <summary>A row of arrows that move from one point to another.</summary>
[Outside]
public sealed class PlanePathAnima : Component
{
    const int ArrowOrder = 111;

    public string m_arrow = "";

    /// <summary>The distance between two arrows, and how far each moves in a second.</summary>
    public float m_distanceDelta = 1, m_arrowSpd = 1;

    readonly List<SceneObject> m_arrows = [];
    int curSize;
    float m_maxX;

    /// <summary>
    /// Only the distance on the ground counts; height is ignored. Arrow positions are local to this
    /// object, which is neither moved nor turned here.
    /// </summary>
    public void setTarget(SceneObject from, SceneObject to)
    {
        var way = to.Place.Position - from.Place.Position;
        // With a way of (3, 0, 4) and a spacing of 1, the length is 5, so 5 arrows start at 0 to 4
        // and m_maxX is 5.
        curSize = Math.Max(0, Global.Whole(new Vector2(way.X, way.Z).Length() / m_distanceDelta));
        m_maxX = m_distanceDelta * curSize;
        while (m_arrows.Count < curSize) m_arrows.Add(NewArrow());
        // Arrows left over from a longer path are only switched off, so that a later path can use
        // them again.
        for (var i = 0; i < m_arrows.Count; i++)
        {
            m_arrows[i].Active = i < curSize;
            m_arrows[i].Place.LocalPosition = new(m_distanceDelta * i, 0, 0);
        }
    }

    protected override void FrameStep()
    {
        for (var i = 0; i < curSize; i++)
        {
            var place = m_arrows[i].Place;
            var x = place.LocalPosition.X + World.Current.Clock.FrameSeconds * m_arrowSpd;
            // Past m_maxX, one spacing beyond the last start position, an arrow returns to 0,
            // which keeps the row looking endless.
            place.LocalPosition = new(x > m_maxX ? 0 : x, place.LocalPosition.Y, 0);
        }
    }

    SceneObject NewArrow()
    {
        var arrow = World.Current.New("patharrow", Object);
        var sprite = arrow.Add<SpriteView>();
        (sprite.Sprite, sprite.Layer, sprite.Order) = (m_arrow, "Unit", ArrowOrder);
        arrow.Place.LocalTurn = new(90, 0, 0);
        return arrow;
    }
}
