using System.Xml;
using System.Xml.Linq;
using Bake.Tables;
using Platform;

namespace Bake;

/// <summary>
/// Reads every object template as the game does and looks for what it would stumble over: unknown classes and members,
/// controls that a class needs and the template lacks, operations that nobody has, pictures, clips, texts and templates that do not exist.
/// </summary>
sealed class TemplateCheck() : Step("template-check")
{
    const string Folder = "templates";

    readonly Dictionary<string, ObjectTemplate?> read = [];

    /// <summary>What templates may name.</summary>
    sealed record Known(Native.Atlas Pictures, Words Texts, HashSet<string> Clips);

    /// <summary>Only these know text keys; the rest of the sources are the templates.</summary>
    public override IEnumerable<string> Sources => [Folder, ScreenTableCheck.Table, "texts", "sound", "interface/sprites.tsv", "interface/kit.xml"];

    public override string Fingerprint => $"{typeof(Component).Module.ModuleVersionId} {typeof(Entrance).Module.ModuleVersionId}";

    public override void Make(Kitchen kitchen)
    {
        Entrance.Register();
        var known = new Known(new(Path.Combine(kitchen.Resources, "pictures")), new(kitchen), [.. ClipsIn(Path.Combine(kitchen.Resources, "audios"))]);
        ScreenTableCheck.Run(kitchen, path => Read(kitchen, path));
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

    ObjectTemplate? Read(Kitchen kitchen, string path)
    {
        if (read.TryGetValue(path, out var known)) return known;
        // Until it is read it counts as missing: a template that contains itself says so.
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
        var sprite = component switch { Image image => image.Sprite, SpriteView view => view.Sprite, _ => "" };
        if (sprite.Length > 0 && known.Pictures.Find(sprite) == null) yield return $"there is no picture \"{sprite}\"";
        var clip = component switch { Button button => button.Sound, SoundPlayer player => player.Clip, _ => "" };
        if (clip.Length > 0 && !known.Clips.Contains(clip)) yield return $"there is no clip \"{clip}\"";
        foreach (var template in TemplatesNamedBy(component))
            if (Read(kitchen, template) == null) yield return $"there is no template \"{template}\"";
    }

    /// <summary>Lists and panels hold the names of the templates that they are filled with.</summary>
    static IEnumerable<string> TemplatesNamedBy(Component component) =>
        component.GetType().GetFields().SelectMany(field => field.GetValue(component) switch
        {
            string text => [text],
            IEnumerable<string> texts => texts,
            _ => [],
        }).Where(static text => text.StartsWith("Prefabs/", StringComparison.Ordinal));

    static IEnumerable<SceneObject> All(SceneObject at) => at.Children.SelectMany(All).Prepend(at);

    /// <summary>Finds the line on which an object stands, or the nearest object above it that this file writes.</summary>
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
