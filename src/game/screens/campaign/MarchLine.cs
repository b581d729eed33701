/// <summary>The dotted line on the map that leads from one battle to the next, like a march on a general's map. Measured in units of the map.</summary>
public sealed class MarchLine : MeshGraphic
{
    const float Step = 17, Radius = 2.6f, Bend = 0.1f, Clear = 40, ClearEnd = 46;

    static readonly Colour ink = Colour.Parse("#7A2B1D");

    Vector2 from, to;

    /// <summary>Draws the line between the middles of two battles' marks.</summary>
    public void Draw(Vector2 start, Vector2 end)
    {
        (from, to) = (start, end);
        Mark();
    }

    protected override void Build(Mesh mesh)
    {
        var way = to - from;
        var length = way.Length();
        if (length < Clear + ClearEnd + Step) return;
        // The line is bent a little, because an army does not march straight.
        var over = (from + to) / 2 + new Vector2(-way.Y, way.X) * Bend;
        for (var at = Clear; at < length - ClearEnd; at += Step)
        {
            var t = at / length;
            var point = (1 - t) * (1 - t) * from + 2 * t * (1 - t) * over + t * t * to;
            var forward = Vector2.Normalize((1 - t) * (over - from) + t * (to - over));
            Dash(mesh, point, forward);
        }
    }

    /// <summary>Draws one dash of the line, with blunt ends.</summary>
    static void Dash(Mesh mesh, Vector2 middle, Vector2 forward)
    {
        var (along, across) = (forward * (Radius * 1.6f), new Vector2(-forward.Y, forward.X) * Radius);
        var corners = new[] { middle - along, middle - along * 0.6f + across, middle + along * 0.6f + across, middle + along, middle + along * 0.6f - across, middle - along * 0.6f - across };
        var first = 0;
        for (var i = 0; i < corners.Length; i++)
        {
            var corner = mesh.Corner(corners[i].X, corners[i].Y, ink);
            if (i == 0) first = corner;
            else if (i > 1) mesh.Triangle(first, corner - 1, corner);
        }
    }
}
