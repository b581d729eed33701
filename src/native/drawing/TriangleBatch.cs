using System.Numerics;
using SkiaSharp;

namespace Native;

/// <summary>
/// Collects triangles in pixels that share one paint, and draws them with a single call: far faster than one call for each picture.
/// Skia takes whole arrays only. So there is one set of arrays for each power of two, used again in every frame; the triangles that
/// are left over in them shrink to a point.
/// </summary>
sealed class TriangleBatch
{
    const int MostCorners = ushort.MaxValue;

    SKPoint[] places = new SKPoint[1024], texture = new SKPoint[1024];
    SKColor[] colours = new SKColor[1024];
    ushort[] indices = new ushort[2048];
    int corners, used;
    bool oneColour;

    readonly SKPoint[]?[] placesOf = new SKPoint[18][], textureOf = new SKPoint[18][];
    readonly SKColor[]?[] coloursOf = new SKColor[18][];
    readonly ushort[]?[] indicesOf = new ushort[20][];

    public bool Empty => used == 0;

    public bool HasRoomFor(int moreCorners) => corners + moreCorners <= MostCorners;

    public void Corner(Vector2 place, Vector2 source, uint colour)
    {
        if (corners == places.Length)
        {
            Array.Resize(ref places, corners * 2);
            Array.Resize(ref texture, corners * 2);
            Array.Resize(ref colours, corners * 2);
        }
        oneColour = corners == 0 || oneColour && (uint)colours[0] == colour;
        places[corners] = new(place.X, place.Y);
        texture[corners] = new(source.X, source.Y);
        colours[corners++] = new(colour);
    }

    /// <summary>Adds a triangle to the batch. Its numbers count corners backwards: 1 is the corner that was added last.</summary>
    public void Triangle(int a, int b, int c)
    {
        if (used + 3 > indices.Length) Array.Resize(ref indices, indices.Length * 2);
        indices[used++] = (ushort)(corners - a);
        indices[used++] = (ushort)(corners - b);
        indices[used++] = (ushort)(corners - c);
    }

    /// <summary>Draws all triangles of the batch and empties it. The canvas must be without a transform.</summary>
    public void Draw(SKCanvas canvas, SKPaint paint, bool textured)
    {
        if (used == 0) return;
        // Drawing in memory takes many times as long if each corner has a colour of its own.
        var plain = oneColour && !textured;
        // The paint's alpha also fades corners with their own colours, so a colour from an earlier batch must not stay in it.
        if (!textured) paint.Color = plain ? colours[0] : SKColors.Black;
        using (var vertices = SKVertices.CreateCopy(SKVertexMode.Triangles, Filled(placesOf, places, corners, places[0])!,
            textured ? Filled(textureOf, texture, corners, default) : null, plain ? null : Filled(coloursOf, colours, corners, default), Filled(indicesOf, indices, used, default, unit: 3)))
            canvas.DrawVertices(vertices, textured ? SKBlendMode.Modulate : SKBlendMode.Dst, paint);
        corners = used = 0;
    }

    /// <param name="unit">The array's length is a multiple of this. Hardware draws neighbouring batches as one: a list that ends inside a triangle would tear all that follow.</param>
    static T[] Filled<T>(T[]?[] sizes, T[] values, int count, T rest, int unit = 1)
    {
        var power = BitOperations.Log2((uint)Math.Max((count + unit - 1) / unit, 16) - 1) + 1;
        var array = sizes[power] ??= new T[unit << power];
        values.AsSpan(0, count).CopyTo(array);
        array.AsSpan(count).Fill(rest);
        return array;
    }
}
