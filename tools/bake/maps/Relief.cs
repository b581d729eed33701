using System.Numerics;

namespace Bake;

/// <summary>
/// The shores of the ancient world, and what lies on the land, such as rivers and mountains. All points are east and north in degrees.
/// </summary>
sealed class Relief
{
    static readonly string[] kinds = ["river", "mountains", "hills", "woods", "palms", "fields", "lake", "green", "sand", "valley"];

    /// <param name="Size">The width of a river, the size of a mountain.</param>
    public sealed record Feature(string Kind, float Size, Vector2[] Points);

    public List<Vector2[]> Shores { get; } = [];
    public List<Feature> Features { get; } = [];

    public Relief(Kitchen kitchen)
    {
        foreach (var line in SourceLine.Read(kitchen.Content, "maps/coasts.txt")) Shores.Add(Rounded(Rounded([.. line.Words.Select(word => Point(line, word))])));
        foreach (var line in SourceLine.Read(kitchen.Content, "maps/relief.txt"))
        {
            if (!kinds.Contains(line.Words[0])) throw line.Fault($"\"{line.Words[0]}\" is none of {string.Join(", ", kinds)}");
            var words = line.Words.Skip(1).ToLookup(static word => word.Contains(','));
            Features.Add(new(line.Words[0], words[false].FirstOrDefault() is { } size ? (float)line.Value(size) : 1, [.. words[true].Select(word => Point(line, word))]));
        }
    }

    /// <summary>Cuts the corners of a shore, so that it looks washed by the sea and not sawn.</summary>
    static Vector2[] Rounded(Vector2[] ring) =>
        [.. ring.SelectMany((point, at) => new[] { Vector2.Lerp(point, ring[(at + 1) % ring.Length], 0.25f), Vector2.Lerp(point, ring[(at + 1) % ring.Length], 0.75f) })];

    static Vector2 Point(SourceLine line, string text) =>
        text.Split(',') is [var east, var north] ? new((float)line.Value(east), (float)line.Value(north)) : throw line.Fault($"\"{text}\" is no point; write east,north");
}
