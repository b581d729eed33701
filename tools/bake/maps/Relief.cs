using System.Globalization;
using System.Numerics;

namespace Bake;

/// <summary>The shores, and what lies on the land. All points are east and north in degrees.</summary>
sealed class Relief
{
    static readonly string[] kinds = ["river", "mountains", "hills", "woods", "palms", "fields", "lake", "green", "sand", "valley"];

    /// <param name="Size">The width of a river, the size of a mountain.</param>
    public sealed record Feature(string Kind, float Size, Vector2[] Points);

    public List<Vector2[]> Shores { get; } = [];
    public List<Feature> Features { get; } = [];

    public Relief(Kitchen kitchen)
    {
        foreach (var (_, line) in Lines(kitchen, "maps/coasts.txt")) Shores.Add(Rounded(Rounded([.. line.Split(' ').Select(Point)])));
        foreach (var (number, line) in Lines(kitchen, "maps/relief.txt"))
        {
            var words = line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var size = words.Skip(1).Where(word => !word.Contains(',')).ToArray();
            if (!kinds.Contains(words[0])) kitchen.Fault("maps/relief.txt", number, $"\"{words[0]}\" is none of {string.Join(", ", kinds)}");
            else Features.Add(new(words[0], size.Length > 0 ? Number(size[0]) : 1, [.. words.Skip(1).Where(word => word.Contains(',')).Select(Point)]));
        }
    }

    /// <summary>Cuts the corners of a shore, so that it looks washed by the sea and not sawn.</summary>
    static Vector2[] Rounded(Vector2[] ring) =>
        [.. ring.SelectMany((point, at) => new[] { Vector2.Lerp(point, ring[(at + 1) % ring.Length], 0.25f), Vector2.Lerp(point, ring[(at + 1) % ring.Length], 0.75f) })];

    static IEnumerable<(int Number, string Text)> Lines(Kitchen kitchen, string file) =>
        File.ReadLines(Path.Combine(kitchen.Content, file)).Select((text, index) => (index + 1, text)).Where(line => line.text.Length > 0 && line.text[0] != '#');

    static Vector2 Point(string text) => text.Split(',') is [var east, var north] ? new(Number(east), Number(north)) : throw new FormatException($"\"{text}\" is no point");

    static float Number(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
