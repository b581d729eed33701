using System.Numerics;

/// <summary>What the camera has in view.</summary>
public sealed partial class MianCamera
{
    /// <summary>How far from the edge something must be to be followed without moving the camera, as a part of the screen.</summary>
    const float Margin = 0.18f;

    /// <summary>The board's camera, if the battle has one.</summary>
    public static MianCamera? Main => World.Current.MainCamera?.Get<MianCamera>();

    /// <summary>Whether the player sees a place well enough without the camera going there.</summary>
    public bool ShowsWell(Vector3 place)
    {
        if (selfCamera == null) return true;
        var (screen, point) = (World.Current.Screen, selfCamera.ToScreen(place));
        return point.X > screen.Width * Margin && point.X < screen.Width * (1 - Margin) && point.Y > screen.Height * Margin && point.Y < screen.Height * (1 - Margin);
    }
}
