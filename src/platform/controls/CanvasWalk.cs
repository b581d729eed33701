using System.Numerics;
using Native;

namespace Platform;

/// <summary>
/// Walks the controls of one canvas from back to front with the flat transform of each. Inside, y points down as painters have it;
/// objects have y upwards, so each local transform is mirrored on its way in.
/// </summary>
readonly struct CanvasWalk(Canvas canvas, Screen screen)
{
    public void Draw(Painter painter) => Draw(painter, canvas.Object, Start, OuterAlpha());

    /// <summary>Draws one object of the canvas, as large as the painter's screen.</summary>
    public void DrawAlone(Painter painter, SceneObject part)
    {
        var area = AreaOf(part);
        Draw(painter, part, Matrix3x2.CreateTranslation(-area.Left, -area.Top) * Matrix3x2.CreateScale(painter.Screen.Width / area.Width), 1);
    }

    public Graphic? Hit(Vector2 point)
    {
        // A canvas with an order of its own still obeys the fade groups around it: one that takes no touches locks it, too.
        for (var at = canvas.Object.Parent; at != null; at = at.Parent)
            if (at.Get<FadeGroup>() is { On: true, Touch: false }) return null;
        return Hit(canvas.Object, Start, new(point.X, screen.Height - point.Y));
    }

    /// <summary>The place of the canvas's pivot on the screen. For a canvas inside another one, it follows from its place in the outer one.</summary>
    Matrix3x2 Start
    {
        get
        {
            var start = Matrix3x2.Identity;
            var at = canvas.Object;
            for (; at.Parent?.GetUpwards<Canvas>() != null; at = at.Parent) start *= Flat(at);
            if (at.Get<Canvas>() is { Mode: CanvasMode.World } && at.World!.MainCamera is { } camera) return start * camera.View().Plane(at.Place, 1);
            return start * Matrix3x2.CreateTranslation(screen.Width / 2, screen.Height / 2);
        }
    }

    float OuterAlpha()
    {
        var alpha = 1f;
        for (var at = canvas.Object.Parent; at != null; at = at.Parent)
            if (at.Get<FadeGroup>() is { On: true } group) alpha *= group.Alpha;
        return alpha;
    }

    void Draw(Painter painter, SceneObject at, in Matrix3x2 transform, float alpha)
    {
        if (at.Get<FadeGroup>() is { On: true, Alpha: < 1 } group) alpha *= group.Alpha;
        if (alpha <= 0) return;
        var around = at.MovesAlone ? painter.BeginFigure() : null;
        DrawFaded(painter, at, transform, alpha);
        if (at.MovesAlone) painter.EndFigure(around);
    }

    void DrawFaded(Painter painter, SceneObject at, in Matrix3x2 transform, float alpha)
    {
        if (alpha == 1 || at.ChildCount == 0)
        {
            DrawWhole(painter, at, transform, alpha);
            return;
        }
        // A half transparent object is drawn as a whole and then faded, so that parts behind others do not shine through.
        painter.Transform = Matrix3x2.Identity;
        painter.PushFade(alpha, 0, 0, screen.Width, screen.Height);
        DrawWhole(painter, at, transform, 1);
        painter.PopFade();
    }

    void DrawWhole(Painter painter, SceneObject at, in Matrix3x2 transform, float alpha)
    {
        var area = AreaOf(at);
        painter.Transform = transform;
        for (var i = 0; i < at.Components.Count; i++)
        {
            if (at.Components[i] is not Graphic { Enabled: true } graphic) continue;
            try
            {
                graphic.Draw(painter, area, alpha);
            }
            catch (Exception exception) when (at.World!.CatchFaults)
            {
                graphic.GiveUpDrawing(exception);
            }
        }
        if (at.ChildCount == 0) return;
        // Label and icon follow their button: lower while it is pressed, dull when it cannot be used.
        var inside = transform;
        if (at.Get<Button>() is { } button)
        {
            if (button.State == ControlState.Disabled) alpha *= 0.45f;
            if (button.State == ControlState.Pressed) inside = Matrix3x2.CreateTranslation(0, 2) * transform;
        }
        var mask = at.Get<Mask>();
        if (mask is { On: true }) painter.PushClip(area.Left, area.Top, area.Width, area.Height, mask.Radius);
        for (var i = 0; i < at.ChildCount; i++)
            if (at.Child(i) is { Active: true } child && !HasOwnOrder(child)) Draw(painter, child, Flat(child) * inside, alpha);
        if (mask is { On: true }) painter.PopClip();
    }

    Graphic? Hit(SceneObject at, in Matrix3x2 transform, Vector2 point)
    {
        if (at.Get<FadeGroup>() is { On: true, Touch: false }) return null;
        if (!Matrix3x2.Invert(transform, out var inverse)) return null;
        var own = Vector2.Transform(point, inverse);
        own.Y = -own.Y;
        var inside = at.Box?.Contains(own) ?? false;
        if (inside || at.Get<Mask>() is not { On: true })
            for (var i = at.ChildCount - 1; i >= 0; i--)
            {
                var child = at.Child(i);
                if (child.Active && !HasOwnOrder(child) && Hit(child, Flat(child) * transform, point) is { } hit) return hit;
            }
        if (!inside) return null;
        for (var i = at.Components.Count - 1; i >= 0; i--)
            if (at.Components[i] is Graphic { Enabled: true, Touch: true } graphic && graphic.Takes(own)) return graphic;
        return null;
    }

    static bool HasOwnOrder(SceneObject child) => child.Get<Canvas>() is { On: true, OwnOrder: true };

    static Area AreaOf(SceneObject at)
    {
        if (at.Box is not { } box) return default;
        var size = box.Size;
        return new(-box.Pivot.X * size.X, (box.Pivot.Y - 1) * size.Y, size.X, size.Y);
    }

    /// <summary>The object's local transform as seen from the front, with y downwards.</summary>
    static Matrix3x2 Flat(SceneObject at)
    {
        var place = at.Place;
        var position = place.LocalPosition;
        if (place.LocalTurn == Vector3.Zero) return new(place.LocalScale.X, 0, 0, place.LocalScale.Y, position.X, -position.Y);
        var local = place.Local;
        return new(local.M11, -local.M12, -local.M21, local.M22, position.X, -position.Y);
    }
}
