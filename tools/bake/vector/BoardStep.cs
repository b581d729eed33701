/*
 * Turns the SVG files of three board folders into one file of drawings, and writes the terrain
 * table beside it. A picture that SvgShapes.Whole refuses is reported and left out, while the
 * others go on. Then the art that the table names is checked against the drawings.
 */
using System.Xml;
using System.Xml.Linq;
using Native;

namespace Bake;

/// <summary>Makes one file with the drawings of all that lies and stands on the battle's board, and the list of the kinds of ground.</summary>
sealed class BoardStep() : Step("board")
{
    public override IEnumerable<string> Sources => ["board"];

    public override void Make(Kitchen kitchen)
    {
        var terrain = kitchen.NeededXml("board/terrain.xml");
        var drawings = new List<VectorDrawing>();
        foreach (var file in ((string[])["terrain", "buildings", "markers"]).SelectMany(folder => kitchen.FilesIn("board/" + folder)))
        {
            if (kitchen.Xml(file) is not { } art) continue;
            // The folder stays in the name and ".svg" goes, so board/terrain/oak.svg becomes
            // "terrain/oak", as the check of the art expects.
            var name = Path.GetRelativePath(Path.Combine(kitchen.Content, "board"), file).Replace('\\', '/');
            try
            {
                drawings.Add(SvgShapes.Whole(name[..^4], art));
            }
            catch (BakeException exception)
            {
                kitchen.Fault("board/" + name, 1, exception.Message);
            }
        }
        kitchen.Write("board/board.drawings", new DrawingBook(drawings).ToBytes());

        // A picture that was refused is missing here too, so art that names it brings a second
        // fault.
        var known = drawings.Select(drawing => drawing.Name).ToHashSet();
        foreach (var objects in terrain.Elements("kind").Elements("objects"))
            foreach (var art in objects.Words("art").Where(art => !known.Contains("terrain/" + art)))
                kitchen.Fault("board/terrain.xml", ((IXmlLineInfo)objects).LineNumber, $"there is no picture terrain/{art}.svg");
        kitchen.Write("board/terrain.xml", terrain.ToString());
    }
}
