using System.Xml;

namespace vorn.Common;

/// <summary>
/// The element of a table that is being read now. The file is read once, from front to back:
/// take the attributes of an element first, and then its children.
/// </summary>
sealed partial class TableRow(string table, string file, XmlReader xml)
{
    /// <summary>Goes through the child elements with this name, in the order of the file. All others are skipped.</summary>
    public IEnumerable<TableRow> Children(string name)
    {
        if (xml.IsEmptyElement) yield break;
        var depth = xml.Depth + 1;
        Step(skip: false);
        while (xml.Depth >= depth)
        {
            if (xml.NodeType == XmlNodeType.Element && xml.Name == name) yield return this;
            Step(skip: true);
        }
    }

    /// <summary>Goes through the rows of the table, which lie below its outermost element.</summary>
    public IEnumerable<TableRow> Rows(string root, string element)
    {
        while (xml.NodeType != XmlNodeType.Element) Step(skip: false);
        if (xml.Name != root) throw Fault(null, $"the outermost element is <{xml.Name}>, not <{root}>");
        foreach (var row in Children(element)) yield return row;
        while (!xml.EOF) Step(skip: false);
    }

    /// <summary>Goes on to the next node; with <c>skip</c>, past the present element and everything in it.</summary>
    void Step(bool skip)
    {
        try
        {
            if (skip) xml.Skip();
            else xml.Read();
        }
        catch (XmlException exception)
        {
            throw new TableException(table, file, exception.LineNumber, null, exception.Message, exception);
        }
    }

    public TableException Fault(string? attribute, string reason)
    {
        if (attribute != null) xml.MoveToAttribute(attribute);
        var line = ((IXmlLineInfo)xml).LineNumber;
        xml.MoveToElement();
        return new(table, file, line, attribute, reason);
    }
}
