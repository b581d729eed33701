namespace Bake;

abstract class PictureStep(string name) : Step(name)
{
    public sealed override int Version => AtlasBaker.Version;
}

/// <summary>Makes the pictures of panels, buttons and icons, which nearly every screen shows.</summary>
sealed class InterfaceStep() : PictureStep("interface")
{
    public override IEnumerable<string> Sources => ["interface/kit.xml", "interface/pieces", "interface/icons"];

    public override void Make(Kitchen kitchen)
    {
        var kit = new InterfaceKit(kitchen);
        AtlasBaker.Bake(kitchen, "interface", [.. kit.Pieces(), .. kit.Icons()]);
    }
}

/// <summary>Makes the backgrounds of screens and windows. They are shown one by one, so each has a page of its own; only small ones share pages.</summary>
sealed class FullPicturesStep() : PictureStep("full-pictures")
{
    /// <summary>The side of shared pages in pixels. A picture that is wider than half of it, and higher than a quarter, gets a page of its own.</summary>
    const int PageSide = 512;

    public override IEnumerable<string> Sources => ["interface/kit.xml", "interface/pictures"];

    public override void Make(Kitchen kitchen) => AtlasBaker.Bake(kitchen, "full", [.. new InterfaceKit(kitchen).Pictures()], pageSide: PageSide);
}

/// <summary>Makes the portraits of generals, as cards and as round heads.</summary>
sealed class PortraitsStep() : PictureStep("portraits")
{
    public override IEnumerable<string> Sources => ["portraits"];

    public override void Make(Kitchen kitchen) => AtlasBaker.Bake(kitchen, "portraits", [.. Portraits.All(kitchen)]);
}

/// <summary>
/// Makes the list of names that tables, templates and code use for pictures, and the pictures that are put together for these names.
/// </summary>
sealed class SpritesStep() : PictureStep("sprites")
{
    public override IEnumerable<string> Sources =>
        [SpriteTable.File, SpriteTable.OutsideFile, "interface/kit.xml", "interface/pieces", "interface/icons", "interface/pictures", "portraits/generals.txt", ChapterMap.File];

    public override void Make(Kitchen kitchen)
    {
        var kit = new InterfaceKit(kitchen);
        var table = new SpriteTable(kitchen, kit);
        table.Read([
            .. kit.Pieces().Concat(kit.Icons()).Concat(kit.Pictures()).Concat(Portraits.All(kitchen)).Select(drawing => drawing.Name),
            .. ChapterMap.Read(kitchen).Select(map => map.Name),
        ]);
        AtlasBaker.Bake(kitchen, "sprites", table.Composed, table.Names);
    }
}

/// <summary>Makes pictures of digits, because the first number that is shown on the board must not wait for a font.</summary>
sealed class DigitsStep() : PictureStep("digits")
{
    public override IEnumerable<string> Sources => ["interface/kit.xml", Digits.Font];

    public override void Make(Kitchen kitchen) => AtlasBaker.Bake(kitchen, "digits", [.. Digits.All(kitchen, new InterfaceKit(kitchen))]);
}
