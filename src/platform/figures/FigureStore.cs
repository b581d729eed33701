using System.Globalization;
using Native;

namespace Platform;

/// <summary>The kinds of figures, found by their name or by the id of a troop. Each is read from its file when it is first needed.</summary>
public sealed class FigureStore
{
    readonly ResourceStore resources;
    readonly Log log;
    readonly Dictionary<string, FigureData?> figures = [];
    Dictionary<int, string>? troops;

    internal FigureStore(ResourceStore resources, Log log) => (this.resources, this.log) = (resources, log);

    /// <summary>The figure of a unit in the unit table. Null for units without a figure, such as buildings.</summary>
    public FigureData? OfTroop(int id) => (troops ??= ReadTroops()).TryGetValue(id, out var name) ? Find(name) : null;

    /// <param name="name">Class, people and rank, such as "swordsman gaul 2".</param>
    public FigureData? Find(string name)
    {
        if (!figures.TryGetValue(name, out var figure)) figures[name] = figure = Read(name);
        return figure;
    }

    FigureData? Read(string name)
    {
        var path = $"figures/{name.Replace(' ', '-')}";
        using var stream = resources.Open(path);
        if (stream == null) return null;
        try
        {
            return new FigureData(Figure.Read(stream));
        }
        catch (Exception exception) when (exception is IOException or InvalidDataException or ArgumentException or IndexOutOfRangeException)
        {
            log.Error($"{resources.FileOf(path)} is damaged: {exception.Message}");
            return null;
        }
    }

    Dictionary<int, string> ReadTroops()
    {
        var found = new Dictionary<int, string>();
        foreach (var line in (resources.Text("figures/troops") ?? "").Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            if (line.Split('\t') is [var id, var name] && int.TryParse(id, CultureInfo.InvariantCulture, out var troop)) found[troop] = name;
            else log.WarnOnce($"{resources.FileOf("figures/troops")} is damaged: \"{line}\" is no troop with its figure");
        }
        return found;
    }
}
