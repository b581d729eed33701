using System.Numerics;
using Native;

namespace Platform;

/// <summary>A building or another thing of the board on a canvas, as large as fits into the box.</summary>
public sealed class ThingGraphic : Graphic
{
    string thing = "", side = "grey";

    /// <summary>The name of the thing, such as "buildings/city"; empty for nothing.</summary>
    public string Thing { get => thing; set { thing = value ?? ""; Changed(); } }

    /// <summary>The colour of flags and cloth, by the side that owns the building, such as "red" or "grey".</summary>
    public string Side { get => side; set { side = value; Changed(); } }

    internal override void Draw(Painter painter, in Area area, float alpha)
    {
        if (thing.Length == 0) return;
        var films = Object.World!.Films;
        var room = films.RoomOf(thing);
        var before = painter.Transform;
        var scale = Math.Min(area.Width / room.Width, area.Height / room.Height);
        var foot = new Vector2(area.Left + area.Width / 2, area.Top + area.Height / 2) - new Vector2(room.Left + room.Width / 2, room.Top + room.Height / 2) * scale;
        painter.Transform = Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(foot) * before;
        films.Draw(painter, thing, side, Tint(alpha));
        painter.Transform = before;
    }
}
