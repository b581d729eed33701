using Platform;

namespace Bake.Tables;

/// <summary>Looks at all tables and texts for what the game or its players would stumble over.</summary>
sealed class TablesCheck() : Step("tables-check")
{
    /// <summary>With all from which the things are made that tables name.</summary>
    public override IEnumerable<string> Sources => [.. TableSources.Folders, KnownGaps.File, "computer", "interface", "levels", "portraits", "sound", "templates"];

    public override string Fingerprint => $"{typeof(TablesCheck).Module.ModuleVersionId} {typeof(Entrance).Module.ModuleVersionId}";

    public override void Make(Kitchen kitchen)
    {
        if (TableSources.Read(kitchen) is not { } sources) return;
        // The other checks lean on numbers being numbers.
        if (!ReaderCheck.Run(kitchen, sources)) return;
        TextCheck.Run(kitchen, sources.Words);
        CodeCheck.Run(kitchen, sources.Words, typeof(Entrance).Assembly);
        var gaps = new KnownGaps(kitchen);
        new LinkCheck(kitchen, sources, gaps).Run();
        gaps.ReportClosed();
        new RuleCheck(kitchen, sources).Run();
    }
}
