using System.Globalization;
using Native;

namespace Platform;

/// <summary>The figures of the game by name or by the id of a troop. Each is read when somebody first asks for it.</summary>
public sealed class FigureStore
{
    readonly ResourceStore resources;
    readonly Dictionary<string, FigureData?> figures = [];
    Dictionary<int, string>? troops;

    internal FigureStore(ResourceStore resources) => this.resources = resources;

    /// <summary>The figure of a line of the unit table; none for what has no figure, such as buildings.</summary>
    public FigureData? OfTroop(int id) => (troops ??= ReadTroops()).TryGetValue(id, out var name) ? Find(name) : null;

    /// <param name="name">Class, people and rank: "swordsman gaul 2".</param>
    public FigureData? Find(string name)
    {
        if (!figures.TryGetValue(name, out var figure)) figures[name] = figure = Read(name);
        return figure;
    }

    FigureData? Read(string name)
    {
        using var stream = resources.Open($"figures/{name.Replace(' ', '-')}");
        return stream == null ? null : new FigureData(Figure.Read(stream));
    }

    Dictionary<int, string> ReadTroops()
    {
        var found = new Dictionary<int, string>();
        foreach (var line in (resources.Text("figures/troops") ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var cells = line.Split('\t');
            found[int.Parse(cells[0], CultureInfo.InvariantCulture)] = cells[1];
        }
        return found;
    }
}
