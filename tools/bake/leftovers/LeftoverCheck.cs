using Bake.Sound;

namespace Bake.Leftovers;

/// <summary>Finds pictures, templates, sounds and parts of portraits that nothing uses. Missing ones are found by the other checks.</summary>
sealed class LeftoverCheck() : Step("leftovers")
{
    const string Templates = "templates";

    /// <summary>
    /// Templates that are needed though nothing names them: the gallery lists its pages by itself, and the tests of the stage use a scene.
    /// </summary>
    static readonly string[] unnamed = ["Gallery/pages/", "Scenes/BareScene"];

    /// <summary>The content that may be left over, and all content that may use it.</summary>
    public override IEnumerable<string> Sources => ["interface", Templates, "screens", "settings", "tables", "texts", "levels", "maps", "sound", "portraits"];

    public override string Fingerprint => string.Join(' ', ((Type[])[typeof(LeftoverCheck), typeof(Platform.World), typeof(Entrance)]).Select(static type => type.Module.ModuleVersionId));

    public override void Make(Kitchen kitchen)
    {
        var names = new NamesInUse(kitchen);
        Pictures(kitchen, names);
        Parts(kitchen);
        foreach (var (clip, line) in ClipTable.Read(kitchen.Content))
            if (!names.Has(clip)) kitchen.Fault(ClipTable.File, line, $"nothing plays \"{clip}\"");
        foreach (var file in kitchen.FilesIn(Templates))
        {
            var name = Path.ChangeExtension(Path.GetRelativePath(Path.Combine(kitchen.Content, Templates), file), null).Replace('\\', '/');
            var isNamed = names.Has(name) || names.Has($"Resources/{name}.xml");
            if (!isNamed && !unnamed.Any(start => name.StartsWith(start, StringComparison.Ordinal))) Fault(kitchen, file, $"nothing opens the template \"{name}\"");
        }
    }

    static void Pictures(Kitchen kitchen, NamesInUse names)
    {
        var behindSprites = new HashSet<string>();
        foreach (var row in SpriteTable.Rows(kitchen))
        {
            var isUsed = row.Sprite.Split("{}") is [var beginning, var ending] ? names.HasAny(beginning, ending) : names.Has(row.Sprite);
            var isOutside = row.File == SpriteTable.OutsideFile;
            if (isUsed == isOutside) kitchen.Fault(row.File, row.Line, isUsed ? $"the game shows \"{row.Sprite}\": the line belongs in {SpriteTable.File}" : $"nothing shows \"{row.Sprite}\"");
            behindSprites.UnionWith(row.Layers);
        }
        foreach (var file in ((string[])["pieces", "icons", "pictures"]).SelectMany(folder => kitchen.FilesIn($"interface/{folder}")))
        {
            // A picture that is drawn for small sizes comes by itself wherever the large one is shown.
            var name = InterfaceKit.NameOf(file);
            var large = name.EndsWith(Native.Atlas.SmallEnding, StringComparison.Ordinal) ? name[..^Native.Atlas.SmallEnding.Length] : name;
            if (!names.Has(large) && !names.HasAny(large + ".") && !behindSprites.Contains(large)) Fault(kitchen, file, $"nothing shows the picture \"{name}\"");
        }
    }

    static void Parts(Kitchen kitchen)
    {
        var kit = new PortraitKit(kitchen);
        var worn = new PortraitRecipes(kitchen, kit).All.SelectMany(static recipe => recipe.Columns).Select(static column => $"{column.Key}/{column.Value}").ToHashSet();
        foreach (var part in kit.PartNames.Where(part => !worn.Contains(part))) kitchen.Fault($"portraits/parts/{part}.svg", 1, $"no general wears \"{part}\"");
    }

    static void Fault(Kitchen kitchen, string file, string reason) => kitchen.Fault(Path.GetRelativePath(kitchen.Content, file), 1, reason);
}
