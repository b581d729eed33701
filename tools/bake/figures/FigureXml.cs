using System.Xml.Linq;

namespace Bake;

/// <summary>Puts a figure together from its files. "swordsman gaul 2" names two files and the rank; the second file changes the first one.</summary>
sealed class FigureXml(IReadOnlyDictionary<string, XElement> files)
{
    public XElement Load(string name)
    {
        var words = name.Split(' ');
        var rank = int.TryParse(words[^1], out var last) ? last : 1;
        var merged = new XElement("figure");
        foreach (var word in words.Where(word => !int.TryParse(word, out _))) Add(word);
        return merged;

        void Add(string file)
        {
            var own = files.GetValueOrDefault(file) ?? throw new BakeException($"there is no file \"{file}.xml\" for the figure \"{name}\"");
            foreach (var parent in own.Words("extends")) Add(parent);
            Merge(merged, own, rank);
        }
    }

    /// <summary>
    /// Merges an element into the one with the same name and id, by changing its attributes. Some elements count only from a certain rank
    /// on.
    /// </summary>
    static void Merge(XElement into, XElement from, int rank)
    {
        foreach (var attribute in from.Attributes()) into.SetAttributeValue(attribute.Name, attribute.Value);
        foreach (var child in from.Elements().Where(child => child.Number("rank", 1) <= rank).OrderBy(child => child.Number("rank", 1)))
        {
            var old = into.Elements(child.Name).FirstOrDefault(other => other.Text("id") == child.Text("id"));
            if (old != null && child.Text("fresh") == "yes")
            {
                old.Remove();
                old = null;
            }
            if (old == null) into.Add(old = new XElement(child.Name));
            Merge(old, child, rank);
        }
    }
}
