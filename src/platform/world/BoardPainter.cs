using System.Numerics;
using Native;

namespace Platform;

/// <summary>Draws the things of the board where the camera sees them in this frame.</summary>
sealed class BoardPainter
{
    /// <summary>Units of a picture for one unit of the world.</summary>
    public const float UnitsPerWorldUnit = 100;

    float width, height;

    public Painter Painter { get; private set; } = null!;
    public CameraView Camera { get; private set; }

    public void Begin(Painter painter, Camera camera)
    {
        Painter = painter;
        Camera = camera.View();
        (width, height) = (painter.Screen.Width, painter.Screen.Height);
    }

    /// <summary>True when something at this place is visible, if it reaches this far around the place. The place is one that the camera has projected onto the screen.</summary>
    public bool Shows(Vector3 place, float reach)
    {
        if (place.Z <= 0.01f) return false;
        var room = reach * Camera.Factor / place.Z;
        return place.X > -room && place.X < width + room && place.Y > -room && place.Y < height + room;
    }

    /// <summary>Moves the painter to a place of the board. What is drawn next lies there, in units of pictures with y downwards.</summary>
    public void Stand(Place place) => Painter.Transform = Camera.Plane(place, UnitsPerWorldUnit);

    /// <summary>Moves the painter to the place of a view, and aside if its picture is shifted.</summary>
    public void Stand(BoardView view)
    {
        Stand(view.Place);
        if (view.Shift != default) Painter.Transform = Matrix3x2.CreateTranslation(view.Shift.X * UnitsPerWorldUnit, -view.Shift.Y * UnitsPerWorldUnit) * Painter.Transform;
    }

    /// <summary>Where a point of the world is on the screen, y downwards.</summary>
    public Vector2 Point(Vector3 point)
    {
        var place = Camera.Project(point);
        return new(place.X, height - place.Y);
    }
}
