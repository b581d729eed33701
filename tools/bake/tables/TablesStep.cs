using System.Text;

namespace Bake.Tables;

/// <summary>
/// Makes every data table from its form and the sheets: one for all languages, or one for each if it holds texts. The texts themselves
/// follow.
/// </summary>
sealed class TablesStep() : Step("tables")
{
    public override IEnumerable<string> Sources => TableSources.Folders;

    /// <summary>Making the tables is so quick that every change of this program makes all of them anew.</summary>
    public override string Fingerprint => typeof(TablesStep).Module.ModuleVersionId.ToString();

    public override void Make(Kitchen kitchen)
    {
        if (TableSources.Read(kitchen) is not { } sources) return;
        var tables = from form in sources.Forms from language in form.Translated ? Words.Languages : ["en"] select (form, language);
        foreach (var (path, text) in tables.AsParallel().Select(table => (PathOf(table.form, table.language), table.form.Fill(table.language).ToString())))
            kitchen.Write(path, text);
        foreach (var language in Words.Languages) kitchen.Write($"xmlData/msg_{language}.txt", TextFile(sources.Words, language));
    }

    static string PathOf(TableForm form, string language) => form.Translated ? $"xmlData/{language}/{form.Name}.xml" : $"xmlData/{form.Name}.xml";

    /// <summary>The file with all texts of a language. Each line has the text's key, "=", and the text.</summary>
    static string TextFile(Words words, string language)
    {
        var text = new StringBuilder();
        foreach (var row in words.OfInterface) text.Append(row.Cells[0]).Append('=').Append(words.Of(row.Cells[0], language)).Append('\n');
        return text.ToString();
    }
}
