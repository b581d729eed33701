/*
 * Builds a Figure from the XML that FigureXml has merged. Read first sorts the bones and numbers
 * them, because the rest poses, the tracks and the drawn parts refer to bones by these numbers. It
 * then builds the views, and after them the clips, which need each view's position and facing.
 * Content that does not fit ends in a BakeException, which FiguresStep reports at the line of the
 * troop.
 */
using System.Xml.Linq;
using Native;

namespace Bake;

/// <summary>Turns the merged XML of a figure into the form that the game animates.</summary>
/// <param name="arts">The names of all drawn parts. "helmet.back" is the helmet for the view "back", if there is one.</param>
sealed class FigureReader(IReadOnlySet<string> arts, XElement formations)
{
    /// <summary>
    /// The position here is the channel's number and must agree with the Channel enum, which View
    /// compares it with. Rest poses and tracks share the layout bone * 8 + channel: "turn" of bone
    /// 2 has slot 2 * 8 + 2 = 18.
    /// </summary>
    static readonly string[] channels = ["x", "y", "turn", "lean", "slope", "scale-x", "scale-y", "alpha"];

    public Figure Read(string name, XElement xml)
    {
        var bones = ParentsFirst([.. xml.Elements("bone")]);
        // From here on a bone's number is its place in the sorted list, so reordering that list
        // later would misdirect all that was built from it.
        var index = bones.Select((bone, i) => (Id: bone.Needed("id"), i)).ToDictionary(pair => pair.Id, pair => pair.i);
        var views = xml.Elements("view").Select(view => View(xml, view, bones, index)).ToArray();
        var formation = formations.Elements("formation").FirstOrDefault(one => one.Text("id") == (xml.Text("formation") ?? "single"))
            ?? throw new BakeException($"there is no formation \"{xml.Text("formation")}\"");
        // A bone without a parent gets -1; otherwise the parent's number is lower than the bone's
        // own.
        return new Figure
        {
            Name = name,
            Width = xml.Number("width", 80),
            Height = xml.Number("height", 100),
            Squad = [.. formation.Elements("man").Select(man => new Soldier(man.Number("x"), man.Number("y"), man.Number("late")))],
            SoldierSize = formation.Number("scale", 1),
            Bones = [.. bones.Select(bone => new Bone(bone.Text("parent") is { } parent ? Index(index, parent) : -1, bone.Yes("steady")))],
            Colours = xml.Elements("colour").ToDictionary(colour => colour.Needed("id"), colour => XmlValues.Colour(colour.Needed("value"))),
            Views = views,
            Clips = [.. xml.Elements("animation").SelectMany(animation => Clips(animation, views, index))],
        };
    }

    /// <summary>
    /// The clips of an animation: a single one if the animation has a view of its own, otherwise one for each view, named after the way it
    /// faces.
    /// </summary>
    static IEnumerable<FigureClip> Clips(XElement animation, FigureView[] views, Dictionary<string, int> bones)
    {
        // The length is in seconds. Events are stored in seconds as well, so "at" 40 in a clip of
        // 1.5 s gives 0.6, whereas key times stay fractions of the length. Events are sorted by
        // time because FiguresStep checks the order of a blow's moments.
        var (name, length) = (animation.Needed("id"), animation.Number("length", 1));
        if (length < 0.05f) throw new BakeException($"the animation \"{name}\" is shorter than 0.05 s");
        // Only channels with keys get a track. The clips made from one animation share these
        // arrays.
        Track[] tracks = [.. animation.Elements("bone").SelectMany(bone => channels
            .Select((channel, c) => (Keys: bone.Text(channel), Slot: Index(bones, bone.Needed("id")) * channels.Length + c))
            .Where(track => track.Keys != null).Select(track => Track(track.Slot, track.Keys!)))];
        (float, string)[] events = [.. animation.Elements("event").Select(moment => (moment.Number("at") / 100 * length, moment.Needed("id"))).OrderBy(moment => moment.Item1)];
        var own = animation.Text("view");
        for (var view = 0; view < views.Length; view++)
            if (own == null || own == views[view].Name)
                yield return new FigureClip { Name = own == null ? name + views[view].Facing : name, Length = length, Loop = animation.Yes("loop"), Events = events, View = view, Tracks = tracks };
    }

    /// <summary>
    /// Fills the rest pose for all channels of all bones and resolves the parts to draw, layer by
    /// layer.
    /// </summary>
    FigureView View(XElement figure, XElement view, List<XElement> bones, Dictionary<string, int> index)
    {
        var name = view.Needed("id");
        var rest = new float[bones.Count * channels.Length];
        for (var i = 0; i < bones.Count; i++)
        {
            // A value is taken from the view's bone, then from the figure's bone, then from the
            // usual one. With a parent of length 20, a bone without "y" rests at 20; "y" 12 in the
            // figure replaces that, and "y" 5 in the view replaces both.
            var changed = view.Elements("bone").FirstOrDefault(bone => bone.Text("id") == bones[i].Text("id"));
            var parent = bones.Find(bone => bone.Text("id") == bones[i].Text("parent"));
            for (var c = 0; c < channels.Length; c++)
            {
                // A joint without a position sits at the tip of its parent.
                var usual = c >= (int)Channel.ScaleX ? 1 : c == (int)Channel.Y ? parent.Number("length") : 0;
                rest[i * channels.Length + c] = changed.Number(channels[c], bones[i].Number(channels[c], usual));
            }
        }
        // Bars separate layers and blanks separate parts. Parts with nothing to draw drop out, and
        // a layer left empty by that is dropped too.
        var layers = view.Needed("order").Split('|').Select(layer => layer.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
            .Select(part => Part(figure, part, name, index)).OfType<FigurePart>().ToArray());
        return new(name, (int)view.Number("facing"), view.Yes("mirror"), rest, [.. layers.Where(layer => layer.Length > 0)]);
    }

    /// <summary>
    /// Returns null when there is nothing to draw, as when a part names something to wear that this
    /// figure has no drawing for. An unknown part or drawing is an error instead.
    /// </summary>
    FigurePart? Part(XElement figure, string id, string view, Dictionary<string, int> bones)
    {
        var part = figure.Elements("part").FirstOrDefault(one => one.Text("id") == id) ?? throw new BakeException($"the view \"{view}\" names a part \"{id}\" that is not there");
        // The drawing of what a part wears is named in the people's file, unless the part has a drawing of its own.
        var worn = part.Text("art") == null ? figure.Elements("wear").FirstOrDefault(wear => wear.Text("id") == part.Text("wear")) : null;
        if ((worn ?? part).Text("art") is not { Length: > 0 } art) return null;
        // A drawing made for this view alone is enough, and it is preferred to the general one.
        if (!arts.Contains(art) && !arts.Contains($"{art}.{view}")) throw new BakeException($"no sheet has a part \"{art}\"");
        // Offsets and turns add up while scales multiply: 0.5 on the part and 2 on what is worn
        // give 1. Without a worn element these add 0 and multiply by 1.
        return new(Index(bones, part.Needed("bone")), arts.Contains($"{art}.{view}") ? $"{art}.{view}" : art,
            part.Number("x") + worn.Number("x"), part.Number("y") + worn.Number("y"), part.Number("turn") + worn.Number("turn"),
            part.Number("scale", 1) * worn.Number("scale", 1), part.Number("dim") / 100, part.Text("ink") != "no");
    }

    /// <summary>Reads keys such as "0:10 40:-25:fast 100:10": percent of the length, value and, if wanted, how the value gets there.</summary>
    static Track Track(int slot, string keys)
    {
        // "40:-25:fast" becomes time 0.4, value -25 and Way.Fast, at the same index in three
        // parallel arrays. Keys keep the order in which they are written.
        var parts = keys.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries).Select(key => key.Split(':')).ToArray();
        if (parts.FirstOrDefault(part => part.Length is < 2 or > 3) is { } wrong) throw new BakeException($"\"{string.Join(':', wrong)}\" is no key; write time:value or time:value:way");
        return new(slot, [.. parts.Select(part => XmlValues.Number(part[0]) / 100)], [.. parts.Select(part => XmlValues.Number(part[1]))], [.. parts.Select(part => Way(part.ElementAtOrDefault(2)))]);
    }

    /// <summary>
    /// A key without a third piece is smooth. Native.Way is spelled out because Way alone means
    /// this method here.
    /// </summary>
    static Way Way(string? word) => word switch
    {
        null or "smooth" => Native.Way.Smooth,
        "even" => Native.Way.Even,
        "fast" => Native.Way.Fast,
        "soft" => Native.Way.Soft,
        "hold" => Native.Way.Hold,
        _ => throw new BakeException($"\"{word}\" is no way to a key; there are smooth, even, fast, soft and hold"),
    };

    static int Index(Dictionary<string, int> bones, string name) => bones.TryGetValue(name, out var index) ? index : throw new BakeException($"there is no bone \"{name}\"");

    /// <summary>
    /// Puts each bone behind its parent and otherwise keeps the order of the file.
    /// </summary>
    static List<XElement> ParentsFirst(List<XElement> bones)
    {
        var sorted = new List<XElement>();
        foreach (var bone in bones) Add(bone, bones.Count);
        return sorted;

        // The count left limits the climb to the root. Two bones that name each other start with
        // 2, and the third call arrives with 0 and throws, where the recursion would otherwise
        // never end.
        void Add(XElement bone, int left)
        {
            if (sorted.Contains(bone)) return;
            if (left == 0) throw new BakeException($"the bone \"{bone.Text("id")}\" hangs on itself");
            if (bone.Text("parent") is { } parent) Add(bones.Find(other => other.Text("id") == parent) ?? throw new BakeException($"there is no bone \"{parent}\""), left - 1);
            sorted.Add(bone);
        }
    }
}
