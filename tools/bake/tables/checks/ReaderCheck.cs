using System.Xml;
using System.Xml.Linq;
using Platform;
using vorn.Common;

namespace Bake.Tables;

/// <summary>Reads all finished tables in every language, as the game does at its start. A fault is reported at the line that people wrote.</summary>
static class ReaderCheck
{
    public static bool Run(Kitchen kitchen, TableSources sources)
    {
        var data = Directory.CreateTempSubdirectory("vorn-tables-").FullName;
        try
        {
            using var world = new World(new WorldSettings { Folders = new Folders(kitchen.Resources, data), Threads = false });
            foreach (var language in Language.getSupportLanguage())
            {
                Language.CurrentLanguage = language;
                NewTables.Read();
            }
            return true;
        }
        catch (TableException fault)
        {
            var origin = OriginOf(fault, sources);
            kitchen.Fault(origin.File, origin.Line, fault.Message[(fault.Message.IndexOf(": ", StringComparison.Ordinal) + 2)..]);
            return false;
        }
        finally
        {
            Directory.Delete(data, recursive: true);
        }
    }

    /// <summary>
    /// The line that people wrote for a faulty element. The filled form still knows it, and its elements are in the same order as in the
    /// table.
    /// </summary>
    static Origin OriginOf(TableException fault, TableSources sources)
    {
        if (fault.Line == 0 || sources.Forms.FirstOrDefault(form => form.Name == fault.Table) is not { } form) return new(fault.File, fault.Line);
        var index = XElement.Load(fault.File, LoadOptions.SetLineInfo).DescendantsAndSelf().TakeWhile(element => ((IXmlLineInfo)element).LineNumber < fault.Line).Count();
        return form.English.DescendantsAndSelf().ElementAt(index).Annotation<Origin>()!;
    }
}
