using System.Numerics;
using Native;

namespace Platform;

/// <summary>Puts things of the board on the screen through the camera as it stands in this frame.</summary>
sealed class BoardPainter
{
    /// <summary>Units of a picture for a world unit.</summary>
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

    /// <summary>Whether something at a projected place can be seen when it reaches so far around it.</summary>
    public bool Shows(Vector3 place, float reach)
    {
        if (place.Z <= 0.01f) return false;
        var room = reach * Camera.Factor / place.Z;
        return place.X > -room && place.X < width + room && place.Y > -room && place.Y < height + room;
    }

    /// <summary>What is drawn next lies in the plane of this place, in units of pictures with y downwards.</summary>
    public void Stand(Place place) => Painter.Transform = Camera.Plane(place, UnitsPerWorldUnit);

    /// <summary>The same for a thing with a shifted picture.</summary>
    public void Stand(BoardView view)
    {
        Stand(view.Place);
        if (view.Shift != default) Painter.Transform = Matrix3x2.CreateTranslation(view.Shift.X * UnitsPerWorldUnit, -view.Shift.Y * UnitsPerWorldUnit) * Painter.Transform;
    }

    /// <summary>A point of the world on the screen, y downwards.</summary>
    public Vector2 Point(Vector3 point)
    {
        var place = Camera.Project(point);
        return new(place.X, height - place.Y);
    }
}
