using Platform;

namespace Bake.Tables;

/// <summary>Checks all tables and texts for faults that would disturb the game or its players.</summary>
sealed class TablesCheck() : Step("tables-check")
{
    /// <summary>The files of the tables, and of all things that tables name.</summary>
    public override IEnumerable<string> Sources => [.. TableSources.Folders, KnownGaps.File, "computer", "interface", "levels", "portraits", "sound", "templates"];

    public override string Fingerprint => $"{typeof(TablesCheck).Module.ModuleVersionId} {typeof(Entrance).Module.ModuleVersionId}";

    public override void Make(Kitchen kitchen)
    {
        if (TableSources.Read(kitchen) is not { } sources) return;
        // This check makes sure that numbers are numbers. The other checks rely on that, so they come after it.
        if (!ReaderCheck.Run(kitchen, sources)) return;
        TextCheck.Run(kitchen, sources.Words);
        CodeCheck.Run(kitchen, sources.Words, typeof(Entrance).Assembly);
        var gaps = new KnownGaps(kitchen);
        new LinkCheck(kitchen, sources, gaps).Run();
        gaps.ReportClosed();
        new RuleCheck(kitchen, sources).Run();
    }
}
