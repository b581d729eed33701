using System.Collections.Concurrent;
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Bake.Tables;

/// <summary>Every data table from its form and the sheets: one for all, or one for each language where it holds texts. Then the texts themselves.</summary>
sealed class TablesStep() : Step("tables")
{
    const string Forms = "tables/forms";

    public override IEnumerable<string> Sources => ["tables", "texts"];

    public override void Make(Kitchen kitchen)
    {
        try
        {
            var words = new Words(kitchen.Content);
            var sheets = new ConcurrentDictionary<string, Lazy<Sheet>>();
            Sheet Open(string name) => sheets.GetOrAdd(name, name => new(() => Sheet.Read(kitchen.Content, $"tables/{name}.tsv"))).Value;

            foreach (var file in kitchen.FilesIn(Forms))
            {
                var path = Path.GetRelativePath(kitchen.Content, file);
                var form = XElement.Load(file, LoadOptions.SetLineInfo);
                var name = Path.GetFileNameWithoutExtension(file);
                var languages = form.Attribute("translated")?.Value == "yes" ? Words.Languages : [""];
                foreach (var language in languages)
                {
                    var filled = new Form(path, Open, words, language.Length > 0 ? language : "en").Fill(form);
                    kitchen.Write($"xmlData/{language}{(language.Length > 0 ? "/" : "")}{name}.xml", filled.ToString());
                }
            }
            foreach (var language in Words.Languages) kitchen.Write($"xmlData/msg_{language}.txt", TextFile(words, language));
        }
        catch (TableFault fault)
        {
            kitchen.Fault(fault.File, fault.Line, fault.Message);
        }
        catch (XmlException fault)
        {
            kitchen.Fault(Forms, fault.LineNumber, fault.Message);
        }
    }

    /// <summary>A line for each text: its key, "=", and the text.</summary>
    static string TextFile(Words words, string language)
    {
        var text = new StringBuilder();
        foreach (var row in words.OfInterface) text.Append(row.Cells[0]).Append('=').Append(words.Of(row.Cells[0], language)).Append('\n');
        return text.ToString();
    }
}
