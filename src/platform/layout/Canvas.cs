using System.Numerics;

namespace Platform;

/// <summary>Where a canvas lies. Overlay: over everything. Camera: on a plane before the main camera. World: at its own place in the world.</summary>
public enum CanvasMode { Overlay = 0, Camera = 1, World = 2 }

/// <summary>
/// A surface for controls. In the modes Overlay and Camera it looks the same on the screen, but the world coordinates differ:
/// as overlay a world unit is a screen unit; before the camera a world unit is 100 canvas units.
/// A canvas inside a canvas may have an order of its own.
/// </summary>
public sealed class Canvas : Component
{
    /// <summary>The size of a canvas unit in world units, on the plane before the camera.</summary>
    const float PlaneScale = 0.01f;

    CanvasMode mode;
    int order;
    bool ownOrder;
    string layer = "Default";

    public CanvasMode Mode { get => mode; set { mode = value; Follow(); } }

    /// <summary>Decides which canvas of a layer lies above the others: the one with the higher order. Of equal ones it is the one that started later.</summary>
    public int Order { get => order; set { order = value; Changed(); } }

    /// <summary>Canvases on layer "Effect" lie above all others.</summary>
    public string Layer { get => layer; set { layer = value; Changed(); } }

    /// <summary>For a canvas inside another one: true when it is placed by its own <see cref="Order"/> instead of being drawn with the outer canvas.</summary>
    public bool OwnOrder { get => ownOrder; set { if (ownOrder != value) { ownOrder = value; Changed(); } } }

    /// <summary>The canvas around this one; null if there is none.</summary>
    public Canvas? Outer => Object.Parent?.GetUpwards<Canvas>();

    internal int Age { get; private set; }

    protected override void WakeStep() => Follow();

    protected override void EnableStep() => Follow();

    protected override void StartStep()
    {
        Age = Object.World!.Canvases.Add(this);
        Follow();
    }

    protected override void DestroyStep() => World.Current.Canvases.Remove(this);

    /// <summary>Fits the canvas to the whole screen, or to the plane before the camera. Called whenever screen or camera have changed.</summary>
    internal void Follow()
    {
        if (Object?.World is not { } world || mode == CanvasMode.World || Outer != null) return;
        var box = Object.AddBox();
        box.Size = world.Screen.Size;
        if (mode == CanvasMode.Camera && world.MainCamera is { } camera)
        {
            // The plane is so far away that a canvas unit is exactly a hundredth of a world unit.
            var distance = world.Screen.Height * PlaneScale / 2 / MathF.Tan(camera.FieldOfView * (MathF.PI / 360));
            Set(camera.Place.Position + camera.Place.Forward * distance, camera.Place.Turn, PlaneScale);
        }
        else Set(new(world.Screen.Size / 2, 0), Vector3.Zero, 1);

        void Set(Vector3 position, Vector3 turn, float scale)
        {
            if (Place.Position == position && Place.Turn == turn && Place.Scale.X == scale) return;
            Place.InWorld = (position, Quaternion.CreateFromYawPitchRoll(turn.Y * (MathF.PI / 180), turn.X * (MathF.PI / 180), turn.Z * (MathF.PI / 180)), new(scale));
        }
    }

    void Changed() => Object?.World?.Changed();
}
