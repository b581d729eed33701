using System.Numerics;
using System.Xml;
using System.Xml.Linq;
using Bake.Tables;
using Platform;

namespace Bake;

/// <summary>
/// Reads every object template as the game does and finds what would fail there: unknown classes and members, missing controls that a class
/// needs, actions that no class has, and pictures, sounds, texts and templates that do not exist.
/// </summary>
sealed class TemplateCheck() : Step("template-check")
{
    const string Folder = "templates";

    readonly Dictionary<string, ObjectTemplate?> read = [];

    /// <summary>All the pictures, texts, sounds, board things and troops that templates may name.</summary>
    /// <param name="OnParchment">The text roles that are dark, and so belong on parchment.</param>
    sealed record Known(Native.Atlas Pictures, Words Texts, HashSet<string> Clips, HashSet<string> Things, HashSet<string> Troops, HashSet<string> OnParchment);

    /// <summary>The templates, and the content of everything that they name.</summary>
    public override IEnumerable<string> Sources => [Folder, ScreenTableCheck.Table, GuideCheck.Table, "texts", "sound", "interface/sprites.tsv", "interface/kit.xml", "board", "figures/troops.tsv"];

    public override string Fingerprint => $"{typeof(Component).Module.ModuleVersionId} {typeof(Entrance).Module.ModuleVersionId}";

    public override void Make(Kitchen kitchen)
    {
        Entrance.Register();
        var resources = kitchen.Resources;
        var dark = kitchen.NeededXml(InterfaceKit.Index).Element("roles")!.Elements().Where(static role => role.Attribute("colour")?.Value == "ink");
        var known = new Known(new(Path.Combine(resources, "pictures")), new(kitchen), [.. ClipsIn(Path.Combine(resources, "audios"))], [.. ThingsIn(resources)], [.. TroopsIn(resources)],
            [.. dark.Select(static role => role.Attribute("name")!.Value)]);
        ScreenTableCheck.Run(kitchen, path => Read(kitchen, path));
        GuideCheck.Run(kitchen, id => ScreenTableCheck.PathOf(kitchen, id) is { } path ? Read(kitchen, path) : null);
        foreach (var file in kitchen.FilesIn(Folder))
        {
            var path = Path.ChangeExtension(Path.GetRelativePath(Path.Combine(kitchen.Content, Folder), file), null).Replace('\\', '/');
            if (Read(kitchen, path) is not { } template) continue;
            var lines = new ElementLines(file);
            foreach (var at in All(template.Root))
                foreach (var component in at.Components)
                    foreach (var fault in FaultsOf(kitchen, component, known, inPart: path.StartsWith("Prefabs/parts/", StringComparison.Ordinal)))
                        kitchen.Fault(Path.GetRelativePath(kitchen.Content, file), lines.Of(at, template.Root), fault);
        }
    }

    static IEnumerable<string> ClipsIn(string folder) =>
        Directory.Exists(folder) ? Directory.EnumerateFiles(folder).Select(static file => Path.GetFileNameWithoutExtension(file)) : [];

    static IEnumerable<string> ThingsIn(string resources) =>
        Path.Combine(resources, "board", "board.drawings") is var file && File.Exists(file) ? Native.DrawingBook.Read(file).All.Select(static drawing => drawing.Name) : [];

    /// <summary>The names of all troops that have a figure.</summary>
    static IEnumerable<string> TroopsIn(string resources) =>
        Path.Combine(resources, "figures", "troops.txt") is var file && File.Exists(file) ? File.ReadLines(file).Select(static line => line.Split('\t')[0]) : [];

    ObjectTemplate? Read(Kitchen kitchen, string path)
    {
        if (read.TryGetValue(path, out var known)) return known;
        // A template counts as missing until it has been read. So a template that contains itself is reported.
        read[path] = null;
        var file = Path.Combine(kitchen.Content, Folder, path + ".xml");
        if (!File.Exists(file)) return null;
        try
        {
            using var stream = File.OpenRead(file);
            return read[path] = TemplateReader.Read(path, file, stream, name => Read(kitchen, name));
        }
        catch (TemplateException fault)
        {
            kitchen.Fault(Path.GetRelativePath(kitchen.Content, file), fault.Line, fault.Reason);
            return null;
        }
    }

    IEnumerable<string> FaultsOf(Kitchen kitchen, Component component, Known known, bool inPart)
    {
        foreach (var missing in Controls.Missing(component)) yield return missing;
        foreach (var name in Controls.Ambiguous(component)) yield return $"{component.GetType().Name} looks for \"{name}\", and there are several";
        if (!inPart)
            foreach (var operation in Controls.UnknownOperations(component)) yield return $"nothing above \"{component.Object.FullPath}\" has an operation \"{operation}\"";
        if (component is CustomText { m_autoFlush: true, m_msgTextKey: var key } && key != CustomText.NoKey && !known.Texts.Has(key)) yield return $"there is no text \"{key}\"";
        foreach (var (kind, name, exists) in NamedBy(component, known))
            if (name.Length > 0 && !exists) yield return $"there is no {kind} \"{name}\"";
        if (component is Text { HasOwnColour: false } text && !known.OnParchment.Contains(text.Role) && IsOnParchment(text.Object))
            yield return $"the role \"{text.Role}\" is too pale for parchment: take \"reading\", or give the text a dark colour";
        foreach (var template in TemplatesNamedBy(component))
            if (Read(kitchen, template) == null) yield return $"there is no template \"{template}\"";
    }

    /// <summary>True when a text stands in a sheet of parchment, and nothing else is painted between them.</summary>
    static bool IsOnParchment(SceneObject text)
    {
        var (middle, around) = (text.Box!.WorldCorners().Aggregate(Vector3.Add) / 4, new List<SceneObject>());
        for (var at = text.Parent; at != null; at = at.Parent) around.Add(at);
        if (around.Count == 0) return false;
        var below = All(around[^1]).TakeWhile(at => at != text).Select(static at => at.Get<Image>()).OfType<Image>().LastOrDefault(IsBehind);
        return below is { Sprite: "panel-parchment" or "inset-parchment" } && below.Colour == Colour.White && around.Contains(below.Object);

        bool IsBehind(Image image) => image.Colour.A > 0 && image.Object.Place.ToLocal(middle) is var own && image.Object.Box!.Contains(new(own.X, own.Y));
    }

    /// <summary>The pictures, clips, things of the board and figures that a component shows or plays.</summary>
    static IEnumerable<(string Kind, string Name, bool Exists)> NamedBy(Component component, Known known)
    {
        return component switch
        {
            Image image => [Picture(image.Sprite)],
            SpriteView view => [Picture(view.Sprite)],
            Button button => [Clip(button.Sound)],
            SoundPlayer player => [Clip(player.Clip)],
            ThingView view => [Thing(view.Thing)],
            ThingGraphic graphic => [Thing(graphic.Thing)],
            ThingSteps { m_thing.Length: > 0 } steps => Enumerable.Range(1, steps.m_count).Select(step => Thing($"{steps.m_thing}-{step}")),
            FigureGraphic { Troop: not 0 } graphic => [("troop with a figure", $"{graphic.Troop}", known.Troops.Contains($"{graphic.Troop}"))],
            _ => [],
        };

        (string, string, bool) Picture(string name) => ("picture", name, known.Pictures.Find(name) != null);
        (string, string, bool) Clip(string name) => ("clip", name, known.Clips.Contains(name));
        (string, string, bool) Thing(string name) => ("thing of the board", name, known.Things.Contains(name));
    }

    /// <summary>The templates that a component uses to fill its lists and panels. Its fields hold their names.</summary>
    static IEnumerable<string> TemplatesNamedBy(Component component) =>
        component.GetType().GetFields().SelectMany(field => field.GetValue(component) switch
        {
            string text => [text],
            IEnumerable<string> texts => texts,
            _ => [],
        }).Where(static text => text.StartsWith("Prefabs/", StringComparison.Ordinal));

    static IEnumerable<SceneObject> All(SceneObject at) => at.Children.SelectMany(All).Prepend(at);

    /// <summary>Finds the line of a template that describes an object, or the nearest object above it that this file describes.</summary>
    sealed class ElementLines(string file)
    {
        readonly XElement root = XElement.Load(file, LoadOptions.SetLineInfo);

        public int Of(SceneObject at, SceneObject top)
        {
            var names = new Stack<string>();
            for (; at != top; at = at.Parent!) names.Push(at.Name);
            var element = root;
            while (names.TryPop(out var name) && element.Elements().FirstOrDefault(child => child.Attribute("name")?.Value == name) is { } next) element = next;
            return ((IXmlLineInfo)element).LineNumber;
        }
    }
}
