using System.Numerics;

namespace Platform;

/// <summary>
/// Darkens the board, but for circles of light that follow things. Canvases stay bright.
/// Lengths are in pixels of a screen that is 540 pixels high. While there is no light, nothing is dark.
/// </summary>
public sealed class DarkEffect : Component, IHasAlpha
{
    const int TargetScreenHeight = 540, MostLights = 9;

    /// <summary>A circle of light around an object.</summary>
    readonly record struct Item(SceneObject target, int radius);

    readonly List<Item> _items = [];
    Colour _darkColor = Colour.Black;

    /// <summary>The width of the soft edge of each circle.</summary>
    public int SmoothLength { get; set; } = 20;

    public Colour DarkColor { get => _darkColor; set { _darkColor = value; Changed(); } }

    public float Alpha { get => _darkColor.A; set => DarkColor = _darkColor.WithAlpha(value); }

    public bool HasLights => _items.Count > 0;

    /// <summary>Adds a light around an object, unless it has one or there are nine already.</summary>
    public void addLightItem(SceneObject trs, int Range)
    {
        if (_items.Count >= MostLights || continuesLightItem(trs)) return;
        _items.Add(new(trs, Range));
        Changed();
    }

    /// <summary>True when the object has a light.</summary>
    public bool continuesLightItem(SceneObject trs) => _items.Exists(item => item.target == trs);

    public void removeLightItem(SceneObject trs) => Remove(item => item.target == trs);

    /// <param name="id">The name of the object in the light.</param>
    public void removeLightItemById(string id) => Remove(item => item.target.Name == id);

    /// <summary>Removes all lights and the darkness. For new lights the dark colour must be set again.</summary>
    public void clearLightItem()
    {
        Remove(static _ => true);
        Alpha = 0;
    }

    internal void Draw(BoardPainter painter)
    {
        _items.RemoveAll(static item => !item.target.Alive());
        if (!On || _items.Count == 0 || Alpha <= 0) return;
        var scale = painter.Painter.Screen.Height / TargetScreenHeight;
        Span<Vector3> lights = stackalloc Vector3[_items.Count];
        for (var i = 0; i < lights.Length; i++) lights[i] = new(painter.Point(_items[i].target.Place.Position), scale * _items[i].radius);
        painter.Painter.Darken(_darkColor.Argb, lights, scale * SmoothLength);
    }

    void Remove(Predicate<Item> ends)
    {
        _items.RemoveAll(ends);
        Changed();
    }

    void Changed() => Object?.World?.Changed();
}
