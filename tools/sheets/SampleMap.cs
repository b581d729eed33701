using System.Xml.Linq;
using Native;

namespace Sheets;

/// <summary>
/// A board written as text, with two letters for each tile: the ground, and the road or river on it. BOARD.md describes the format.
/// </summary>
sealed record SampleMap(GroundPlan Plan, List<(string Art, int Column, int Row, string Side, string State)> Buildings)
{
    /// <param name="resources">The folder with the game's finished resources. Its list of grounds explains the letters.</param>
    public static SampleMap Read(string file, string resources)
    {
        var grounds = XElement.Load(Path.Combine(resources, "board", "terrain.xml")).Elements("kind").ToDictionary(kind => (string)kind.Attribute("sign")!, kind => (string)kind.Attribute("id")!);
        var lines = File.ReadAllLines(file).Where(line => !line.StartsWith("//", StringComparison.Ordinal) && line.Trim().Length > 0).ToList();
        var (first, end) = (lines.IndexOf("ground") + 1, lines.IndexOf("buildings"));
        var buildings = lines.Skip(end + 1).Select(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            .Select(words => (words[0], int.Parse(words[1]), int.Parse(words[2]), words.ElementAtOrDefault(3) ?? "grey", words.ElementAtOrDefault(4) ?? "whole")).ToList();
        var plan = new GroundPlan(new GroundKinds(resources), (lines[first].Length + 1) / 2, end - first);
        for (var row = 0; row < plan.Rows; row++)
        {
            var line = lines[first + row][(row & 1)..].PadRight(plan.Columns * 2);
            for (var column = 0; column < plan.Columns; column++)
                plan.Set(column, row, grounds[line[column * 2].ToString()], (Runs)Math.Max(0, " =|#%".IndexOf(line[column * 2 + 1])),
                    buildings.Any(building => building.Item2 == column && building.Item3 == row));
        }
        return new(plan, buildings);
    }
}
