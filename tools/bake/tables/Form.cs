using System.Globalization;
using System.Text;
using System.Xml;
using System.Xml.Linq;

namespace Bake.Tables;

/// <summary>
/// The shape in which the game reads a table, with gaps that are filled from the sheets:
/// {column} of the present row, {#key} a text, {@sheet.key.column} a cell of another sheet, {...?otherwise} when that is empty,
/// {column>then?otherwise} the first when the column is filled, {column/1} the second part of a cell such as "0:8" or "100,20".
/// {#key~5~Rome} puts 5 and Rome into the places {0} and {1} of the text; {#one|other} takes the first text that there is. An attribute whose value begins with "?" is left out when it is empty.
/// An element with each="sheet" is repeated for its rows; where="column=value" chooses among them.
/// </summary>
sealed class Form(string file, Func<string, Sheet> sheets, Words words, string language)
{
    public XElement Fill(XElement root) => Fill(root, null).Single();

    IEnumerable<XElement> Fill(XElement element, SheetRow? outer)
    {
        if (element.Attribute("each")?.Value is not { } sheet) return [Filled(element, outer)];
        return sheets(sheet).Rows.Where(row => Chosen(element, row, outer)).Select(row => Filled(element, row));
    }

    XElement Filled(XElement element, SheetRow? row)
    {
        var filled = new XElement(element.Name);
        foreach (var attribute in element.Attributes())
        {
            if (attribute.Name.LocalName is "each" or "where" or "translated") continue;
            var mayLack = attribute.Value.StartsWith('?');
            var value = Value(mayLack ? attribute.Value[1..] : attribute.Value, row, attribute);
            if (!mayLack || value.Length > 0) filled.Add(new XAttribute(attribute.Name, value));
        }
        foreach (var child in element.Elements()) filled.Add(Fill(child, row));
        filled.AddAnnotation(row == null ? new Origin(file, ((IXmlLineInfo)element).LineNumber) : new Origin(row.Sheet.File, row.Line));
        return filled;
    }

    bool Chosen(XElement element, SheetRow row, SheetRow? outer)
    {
        foreach (var condition in (element.Attribute("where")?.Value ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var not = condition.Contains("!=", StringComparison.Ordinal);
            var parts = condition.Split(not ? "!=" : "=", 2);
            // The wanted value may come from the row of the element around this one.
            if (row[parts[0]] == Value(parts[1], outer, element) == not) return false;
        }
        return true;
    }

    string Value(string text, SheetRow? row, XObject at)
    {
        if (!text.Contains('{')) return text;
        var (result, i) = (new StringBuilder(), 0);
        while (i < text.Length)
        {
            if (text[i] != '{')
            {
                result.Append(text[i++]);
                continue;
            }
            var end = Closing(text, i);
            result.Append(Gap(text[(i + 1)..end], row, at));
            i = end + 1;
        }
        return result.ToString();
    }

    string Gap(string gap, SheetRow? row, XObject at)
    {
        var question = Outermost(gap, '?');
        var otherwise = question < 0 ? null : gap[(question + 1)..];
        if (otherwise != null) gap = gap[..question];
        var found = gap[0] switch
        {
            '#' => Text(Value(gap[1..], row, at), row, otherwise != null, at),
            '@' => Cell(Value(gap[1..], row, at), row, otherwise != null, at),
            _ when row == null => throw Fault(at, $"{{{gap}}} stands outside any row"),
            _ when Outermost(gap, '>') is > 0 and var then => row[gap[..then]].Length > 0 ? Value(gap[(then + 1)..], row, at) : "",
            _ when gap.Split('/') is [var column, var part] =>
                row[column].Split(':', ',').ElementAtOrDefault(int.Parse(part, CultureInfo.InvariantCulture)) ?? throw row.Fault($"\"{column}\" has too few parts between \":\" or \",\""),
            _ => row[gap],
        };
        return found.Length > 0 || otherwise == null ? found : Value(otherwise, row, at);
    }

    string Text(string key, SheetRow? row, bool mayLack, XObject at)
    {
        var parts = key.Split('~');
        foreach (var choice in parts[0].Split('|'))
            if (words.Has(choice)) return WithValues(words.Of(choice, language), parts);
        return mayLack ? "" : throw Missing(row, at, $"there is no text \"{parts[0]}\"");
    }

    static string WithValues(string text, string[] parts)
    {
        for (var i = 1; i < parts.Length; i++) text = text.Replace($"{{{i - 1}}}", int.TryParse(parts[i], out var number) ? NumberText.Grouped(number) : parts[i]);
        return text.Replace("\\n", "\n");
    }

    string Cell(string path, SheetRow? row, bool mayLack, XObject at)
    {
        if (path.Split('.') is not [var sheet, var key, var column]) throw Fault(at, $"\"{path}\" should be a sheet, a key and a column");
        return sheets(sheet).Find(key)?[column] ?? (mayLack ? "" : throw Missing(row, at, $"{sheet}.tsv has no row \"{key}\""));
    }

    /// <summary>The position of a sign in this gap, without the gaps inside it; -1 if it is not there.</summary>
    static int Outermost(string gap, char sign)
    {
        for (var (i, depth) = (0, 0); i < gap.Length; i++)
        {
            if (gap[i] == '{') depth++;
            if (gap[i] == '}') depth--;
            if (gap[i] == sign && depth == 0) return i;
        }
        return -1;
    }

    static int Closing(string text, int open)
    {
        for (var (i, depth) = (open, 0); i < text.Length; i++)
        {
            if (text[i] == '{') depth++;
            if (text[i] == '}' && --depth == 0) return i;
        }
        return text.Length - 1;
    }

    /// <summary>The fault that something is missing. It is shown at the row that needs the missing thing, because its author wants to know.</summary>
    ContentFault Missing(SheetRow? row, XObject at, string reason) => row?.Fault(reason) ?? Fault(at, reason);

    ContentFault Fault(XObject at, string reason) => new(file, ((IXmlLineInfo)at).LineNumber, reason);
}
