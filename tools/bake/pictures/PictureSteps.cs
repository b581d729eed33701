namespace Bake;

/// <summary>Panels, buttons, icons: what nearly every screen shows.</summary>
sealed class InterfaceStep() : Step("interface")
{
    public override IEnumerable<string> Sources => ["interface/kit.xml", "interface/pieces", "interface/icons"];

    public override void Make(Kitchen kitchen)
    {
        var kit = new InterfaceKit(kitchen);
        AtlasBaker.Bake(kitchen, "interface", [.. kit.Pieces(), .. kit.Icons()]);
    }
}

/// <summary>Backgrounds that fill a screen. Each is a page of its own.</summary>
sealed class FullPicturesStep() : Step("full-pictures")
{
    public override IEnumerable<string> Sources => ["interface/kit.xml", "interface/pictures"];

    public override void Make(Kitchen kitchen) => AtlasBaker.Bake(kitchen, "full", [.. new InterfaceKit(kitchen).Pictures()]);
}

/// <summary>Generals as cards, round heads and tiny heads.</summary>
sealed class PortraitsStep() : Step("portraits")
{
    public override IEnumerable<string> Sources => ["portraits"];

    public override void Make(Kitchen kitchen) => AtlasBaker.Bake(kitchen, "portraits", [.. Portraits.All(kitchen)]);
}
