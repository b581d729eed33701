using System.Numerics;

namespace Platform;

/// <summary>
/// Where a scene object is: position, rotation in degrees about the three axes, and scale, both relative to its parent and in the world.
/// x points right, y up, z away from the viewer. On a canvas the position follows from the object's <see cref="Box"/>.
/// </summary>
public sealed class Place(SceneObject owner)
{
    Vector3 localPosition, localTurn, localScale = Vector3.One;
    Matrix4x4 world;
    bool stale = true;

    /// <summary>The position relative to the parent's origin; on a canvas, relative to the parent's pivot.</summary>
    public Vector3 LocalPosition
    {
        get => owner.Box is { } box ? new(box.LocalPosition, localPosition.Z) : localPosition;
        set
        {
            if (owner.Box is { } box) box.LocalPosition = new(value.X, value.Y);
            localPosition = value;
            Moved();
        }
    }

    /// <summary>The rotation in degrees about x, y and z, relative to the parent.</summary>
    public Vector3 LocalTurn
    {
        get => localTurn;
        set { localTurn = value; Moved(); }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set { localScale = value; Moved(); }
    }

    public Vector3 Position
    {
        get => World.Translation;
        set => LocalPosition = owner.Parent is { } parent ? parent.Place.ToLocal(value) : value;
    }

    /// <summary>The rotation in degrees about x, y and z, in the world.</summary>
    public Vector3 Turn
    {
        get => owner.Parent == null ? localTurn : Degrees(Rotation);
        set => LocalTurn = owner.Parent is { } parent ? Degrees(Quaternion.Concatenate(FromDegrees(value), Quaternion.Inverse(parent.Place.Rotation))) : value;
    }

    /// <summary>The scale in the world: the scales of this object and all objects above it, multiplied.</summary>
    public Vector3 Scale => owner.Parent is { } parent ? parent.Place.Scale * localScale : localScale;

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>Converts a point of the world into this object's own coordinates.</summary>
    public Vector3 ToLocal(Vector3 point) => Matrix4x4.Invert(World, out var inverse) ? Vector3.Transform(point, inverse) : point;

    /// <summary>Converts a point in this object's own coordinates into one of the world.</summary>
    public Vector3 ToWorld(Vector3 point) => Vector3.Transform(point, World);

    /// <summary>The matrix that turns the object's own coordinates into those of the world.</summary>
    public Matrix4x4 World
    {
        get
        {
            // The layout is brought up to date before a place is read. That counts for objects without a box, too: they may lie in one that moves.
            owner.World?.Layout.Settle();
            if (stale)
            {
                world = owner.Parent is { } parent ? Local * parent.Place.World : Local;
                stale = false;
            }
            return world;
        }
    }

    internal Matrix4x4 Local
    {
        get
        {
            var matrix = localTurn == Vector3.Zero ? Matrix4x4.Identity : Matrix4x4.CreateFromQuaternion(FromDegrees(localTurn));
            (matrix.M11, matrix.M12, matrix.M13) = (matrix.M11 * localScale.X, matrix.M12 * localScale.X, matrix.M13 * localScale.X);
            (matrix.M21, matrix.M22, matrix.M23) = (matrix.M21 * localScale.Y, matrix.M22 * localScale.Y, matrix.M23 * localScale.Y);
            (matrix.M31, matrix.M32, matrix.M33) = (matrix.M31 * localScale.Z, matrix.M32 * localScale.Z, matrix.M33 * localScale.Z);
            matrix.Translation = LocalPosition;
            return matrix;
        }
    }

    /// <summary>Position, rotation and scale in the world. Used to keep an object where it is while it gets another parent.</summary>
    internal (Vector3 Position, Quaternion Rotation, Vector3 Scale) InWorld
    {
        get => (Position, Rotation, Scale);
        set
        {
            var above = owner.Parent?.Place;
            var scale = above?.Scale ?? Vector3.One;
            localScale = new(Divide(value.Scale.X, scale.X), Divide(value.Scale.Y, scale.Y), Divide(value.Scale.Z, scale.Z));
            localTurn = Degrees(above == null ? value.Rotation : Quaternion.Concatenate(value.Rotation, Quaternion.Inverse(above.Rotation)));
            Position = value.Position;
        }
    }

    /// <summary>Marks the place in the world as out of date. Call it after changing something on which that place depends.</summary>
    internal void Moved()
    {
        owner.Changed();
        MarkStale();
    }

    void MarkStale()
    {
        // If this place is out of date, those of its children are, too, since reading a child reads its parents first.
        if (stale) return;
        stale = true;
        foreach (var child in owner.Children) child.Place.MarkStale();
    }

    Quaternion Rotation => owner.Parent is { } parent ? Quaternion.Concatenate(FromDegrees(localTurn), parent.Place.Rotation) : FromDegrees(localTurn);

    static float Divide(float value, float by) => by == 0 ? value : value / by;

    /// <summary>Makes a rotation from degrees. It turns first about z, then about x, then about y.</summary>
    static Quaternion FromDegrees(Vector3 degrees) => degrees == Vector3.Zero
        ? Quaternion.Identity
        : Quaternion.CreateFromYawPitchRoll(Radians(degrees.Y), Radians(degrees.X), Radians(degrees.Z));

    static float Radians(float degrees) => degrees * (MathF.PI / 180);

    static Vector3 Degrees(Quaternion q)
    {
        if (q.IsIdentity) return Vector3.Zero;
        var sine = 2 * (q.W * q.X - q.Y * q.Z);
        float x, y, z;
        if (MathF.Abs(sine) > 0.99999f)
        {
            // Looking straight up or down: turns about y and z are the same there, so y takes both.
            x = MathF.CopySign(MathF.PI / 2, sine);
            y = 2 * MathF.Atan2(q.Y, q.W);
            z = 0;
        }
        else
        {
            x = MathF.Asin(sine);
            y = MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y));
            z = MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z));
        }
        return new Vector3(x, y, z) * (180 / MathF.PI);
    }
}
