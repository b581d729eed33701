/*
 * Builds a tree of scene objects out of one XML template and reports what it cannot read with the
 * file and line. Read loads the XML, and the constructor makes the root, either new or as a copy
 * of another template. Fill then goes down the elements in document order: it sets an object's own
 * values first, then its components and children, for which it calls itself again. Component
 * values are found by name through Members and converted by TemplateValues. Texts that point to
 * other objects are only collected on the way, and ResolveReferences sets them once the whole tree
 * stands.
 */
using System.Collections;
using System.Numerics;
using System.Reflection;
using System.Xml;
using System.Xml.Linq;
using static Platform.TemplateValues;

namespace Platform;

/// <summary>
/// Reads an object template from XML. An element "object" is a child object, and "use" puts in another template.
/// Any other element is a component by its class name; its attributes are the component's public values.
/// </summary>
public sealed class TemplateReader
{
    /// <summary>
    /// "name" and "template" are listed so that ReadOwnValues accepts them, though ChildFor, Use
    /// and CopyOfUsed are what read them. An attribute that is missing here is rejected, even if
    /// code below asks for it.
    /// </summary>
    static readonly HashSet<string> ownAttributes = ["name", "at", "size", "anchor", "pivot", "margin", "scale", "turn", "active", "tag", "template"];

    readonly string file;
    readonly Func<string, ObjectTemplate?> used;
    /// <summary>
    /// Each entry keeps its XML node, so that a reference that fails at the very end can still name
    /// its line.
    /// </summary>
    readonly List<(object Target, Member Member, string Path, XObject Source)> references = [];
    readonly SceneObject root;

    TemplateReader(string file, string name, XElement element, Func<string, ObjectTemplate?> used)
    {
        // Both fields must be set before CopyOfUsed runs, which calls "used" and needs "file" for
        // its messages.
        this.file = file;
        this.used = used;
        // A template may begin with "use" and so build on another one, as all dialogs do.
        root = element.Name.LocalName == "use" ? CopyOfUsed(element) : new SceneObject(name);
        // A copied root would otherwise keep the name it had in the used template. The name always
        // comes from the path; a "name" attribute on the root element has no effect.
        root.Name = name;
    }

    /// <param name="path">The path of the template among the resources.</param>
    /// <param name="file">The name of the file, for messages.</param>
    /// <param name="used">Finds the templates that this one uses.</param>
    public static ObjectTemplate Read(string path, string file, Stream xml, Func<string, ObjectTemplate?> used)
    {
        XElement element;
        try
        {
            // A document type declaration makes the reader throw an XmlException, which is turned
            // into a TemplateException below. Without a resolver, no outside resource is loaded.
            using var reader = XmlReader.Create(xml, new XmlReaderSettings { DtdProcessing = DtdProcessing.Prohibit, XmlResolver = null });
            // Fault takes its line numbers from this option; without it they would all be 0.
            element = XElement.Load(reader, LoadOptions.SetLineInfo);
        }
        catch (XmlException exception)
        {
            throw new TemplateException(file, exception.LineNumber, exception.Message);
        }
        // "Prefabs/uiPrefab/MsgDialog" gives "MsgDialog". Without a slash LastIndexOf returns -1,
        // so the slice starts at 0 and takes the whole path.
        var templateReader = new TemplateReader(file, path[(path.LastIndexOf('/') + 1)..], element, used);
        templateReader.Fill(templateReader.root, element);
        templateReader.ResolveReferences();
        return new ObjectTemplate(path, templateReader.root);
    }

    void Fill(SceneObject target, XElement element)
    {
        // This comes before the loop because ChildFor and Use look at the parent's box when they
        // add a child.
        ReadOwnValues(target, element);
        foreach (var child in element.Elements())
        {
            switch (child.Name.LocalName)
            {
                case "object": Fill(ChildFor(target, child), child); break;
                // The copy is filled like any other object, so the attributes and children of the
                // "use" element change or extend what the used template brought along.
                case "use": Fill(Use(target, child), child); break;
                default: ReadComponent(target, child); break;
            }
        }
        // Objects inside a canvas always have a rectangle, even if the template does not mention it.
        if (target.Parent?.Box != null || target.Get<Canvas>() != null) target.AddBox();
    }

    /// <summary>Finds or makes the child for an element. If a used template already has a child of this name, the element changes that child.</summary>
    static SceneObject ChildFor(SceneObject parent, XElement element)
    {
        var given = element.Attribute("name")?.Value;
        // Of two elements named "Row", the first may change a "Row" that is already there, and the
        // second adds a new one. Only "object" elements are compared, so an object named like an
        // earlier "use" changes that copy. Objects without a name are always new.
        var isSecond = element.ElementsBeforeSelf("object").Any(before => before.Attribute("name")?.Value == given);
        if (given != null && !isSecond && parent.Children.FirstOrDefault(child => child.Name == given) is { } known) return known;
        var name = given ?? "object";
        var made = new SceneObject(name);
        parent.Adopt(made);
        if (parent.Box != null) made.AddBox();
        return made;
    }

    SceneObject CopyOfUsed(XElement element)
    {
        var path = element.Attribute("template")?.Value ?? throw Fault(element, "\"use\" needs the name of a template");
        var template = used(path) ?? throw Fault(element, $"there is no template \"{path}\", or it contains this one");
        // Fill goes on to change this tree, so it must be a copy; otherwise the changes would show
        // in the used template itself.
        return TreeCopy.Of(template.Root);
    }

    /// <summary>
    /// Unlike ChildFor, this adds a new child even if the name is taken. Without a "name" the copy
    /// keeps the name of the used template's root.
    /// </summary>
    SceneObject Use(SceneObject parent, XElement element)
    {
        var copy = CopyOfUsed(element);
        if (element.Attribute("name") is { } name) copy.Name = name.Value;
        parent.Adopt(copy);
        if (parent.Box != null) copy.AddBox();
        return copy;
    }

    void ReadOwnValues(SceneObject target, XElement element)
    {
        foreach (var attribute in element.Attributes())
        {
            if (!ownAttributes.Contains(attribute.Name.LocalName)) throw Fault(attribute, $"objects have no \"{attribute.Name.LocalName}\"");
            // These four attributes need a box, and the statements below rely on it being there
            // when they write target.Box with "!".
            if (attribute.Name.LocalName is "size" or "anchor" or "pivot" or "margin") target.AddBox();
        }
        // From here on the order of these statements counts, not the order of the attributes in
        // the file.
        if (element.Attribute("tag") is { } tag) target.Tag = tag.Value;
        // The anchor is read first, because it decides what position and size mean.
        if (element.Attribute("anchor") is { } anchor) Try(anchor, () => target.Box!.Anchor(anchor.Value));
        if (element.Attribute("pivot") is { } pivot) Try(pivot, () => target.Box!.SetPivot(pivot.Value));
        if (element.Attribute("size") is { } size) Try(size, () => target.Box!.SizeDelta = new(Numbers(size.Value, 2)));
        // "2" gives (2, 2, 2), and "2 3" gives (2, 3, 1), so that a flat scale leaves the depth
        // alone.
        if (element.Attribute("scale") is { } scale) Try(scale, () => target.Place.LocalScale = Vector3Of(scale.Value, 1));
        // A single number turns about Z only: "90" gives (0, 0, 90), while "10 20" gives (10, 20,
        // 0).
        if (element.Attribute("turn") is { } turn)
            Try(turn, () => target.Place.LocalTurn = turn.Value.Contains(' ') ? Vector3Of(turn.Value, 0) : new(0, 0, Numbers(turn.Value, 1)[0]));
        if (element.Attribute("at") is { } at) Try(at, () =>
        {
            var place = Vector3Of(at.Value, 0);
            // With a box the third number is read but dropped, since a box position has only X and
            // Y.
            if (target.Box is { } box) box.Position = new(place.X, place.Y);
            else target.Place.LocalPosition = place;
        });
        // In the directions in which the box fills its parent, the margin decides the position, whatever "at" says.
        if (element.Attribute("margin") is { } margin) Try(margin, () => target.Box!.SetMargin(Numbers(margin.Value, 4)));
        if (element.Attribute("active") is { } active) Try(active, () => target.Active = bool.Parse(active.Value));
    }

    void ReadComponent(SceneObject target, XElement element)
    {
        var name = element.Name.LocalName;
        var type = ComponentTypes.Find(name) ?? throw Fault(element, $"there is no component \"{name}\"");
        // The type must match exactly; a component of a derived class is not taken for it.
        var component = target.Components.FirstOrDefault(known => known.GetType() == type && !IsSecond(element));
        if (component == null)
        {
            component = (Component)Activator.CreateInstance(type)!;
            // The component is attached first, so the setters that ReadValues calls run on one
            // that already belongs to its object.
            target.Attach(component);
        }
        ReadValues(component, element);
    }

    /// <summary>True when an element before this one has the same component type, so that this one adds another component. Otherwise it may change one of a used template.</summary>
    static bool IsSecond(XElement element) => element.ElementsBeforeSelf(element.Name).Any();

    void ReadValues(object target, XElement element)
    {
        var members = Members.Of(target.GetType());
        foreach (var attribute in element.Attributes())
        {
            // Members stops before the class Component, so a search there would not find Enabled.
            if (target is Component component && attribute.Name.LocalName == "enabled")
            {
                Try(attribute, () => component.Enabled = bool.Parse(attribute.Value));
                continue;
            }
            var member = members.Find(attribute.Name.LocalName) ?? throw Fault(attribute, $"{target.GetType().Name} has no \"{attribute.Name.LocalName}\"");
            Set(target, member, attribute.Value, attribute);
        }
        foreach (var child in element.Elements())
        {
            // A child element stands for a member whose value is a record or a list of records,
            // which one attribute could not hold.
            var member = members.Find(child.Name.LocalName) ?? throw Fault(child, $"{target.GetType().Name} has no \"{child.Name.LocalName}\"");
            member.Set(target, ReadRecord(member.Type, child));
        }
    }

    object ReadRecord(Type type, XElement element)
    {
        // Any generic type counts as a list of its first type argument here, and the result is
        // then a List of that type.
        var itemType = type.IsArray ? type.GetElementType()! : type.IsGenericType ? type.GetGenericArguments()[0] : null;
        if (itemType == null)
        {
            var record = Activator.CreateInstance(type)!;
            ReadValues(record, element);
            return record;
        }
        var items = (IList)Activator.CreateInstance(typeof(List<>).MakeGenericType(itemType))!;
        // Elements with other names are passed over. Without any "item" the result is an empty
        // list or array, not null.
        foreach (var item in element.Elements("item"))
        {
            var record = Activator.CreateInstance(itemType)!;
            ReadValues(record, item);
            items.Add(record);
        }
        if (!type.IsArray) return items;
        var array = Array.CreateInstance(itemType, items.Count);
        items.CopyTo(array, 0);
        return array;
    }

    void Set(object target, Member member, string text, XObject source)
    {
        var (type, item) = (member.Type, member.Type.IsArray ? member.Type.GetElementType() : IsList(member.Type) ? member.Type.GetGenericArguments()[0] : null);
        // The item type decides for lists, so a list of components waits just like a single one.
        // Until ResolveReferences runs, the member keeps the value it had.
        if (IsReference(item ?? type))
        {
            references.Add((target, member, text, source));
            return;
        }
        Try(source, () => member.Set(target, item == null ? TemplateValues.Read(type, text) : ReadList(type, item, text)));
    }

    void ResolveReferences()
    {
        foreach (var (target, member, text, source) in references)
        {
            var item = member.Type.IsArray ? member.Type.GetElementType()! : IsList(member.Type) ? member.Type.GetGenericArguments()[0] : null;
            if (item == null)
            {
                member.Set(target, Reference(member.Type, text, source));
                continue;
            }
            // Empty parts are dropped, so an empty text gives an empty list. For a single
            // reference it is a fault, because it does not begin with "@".
            var found = text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(path => Reference(item, path, source)).ToArray();
            member.Set(target, ListOf(member.Type, item, found));
        }
    }

    object Reference(Type type, string text, XObject source)
    {
        if (!text.StartsWith('@')) throw Fault(source, $"\"{text}\" is no reference; write @ and a path from the template's root");
        // Paths count from the root of the template being read, even for elements inside a "use".
        return Controls.Resolve(root, type, text[1..]) ?? throw Fault(source, $"there is no {type.Name} at \"{text[1..]}\"");
    }

    static bool IsReference(Type type) => type == typeof(SceneObject) || typeof(Component).IsAssignableFrom(type) || type == typeof(Place);
    static bool IsList(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>);

    /// <summary>
    /// Runs a step that reads a value and adds the file and line to its error. Exceptions of other
    /// types pass through unchanged, among them a TemplateException, which already has its line.
    /// </summary>
    void Try(XObject source, Action read)
    {
        try
        {
            read();
        }
        catch (Exception exception) when (exception is FormatException or ArgumentException or OverflowException or TargetInvocationException or InvalidCastException)
        {
            // Reflection wraps what a setter throws in a TargetInvocationException, so the useful
            // message is in the inner exception.
            throw Fault(source, (exception.InnerException ?? exception).Message);
        }
    }

    /// <summary>
    /// Returns the exception instead of throwing it, so that callers can write "?? throw
    /// Fault(...)".
    /// </summary>
    TemplateException Fault(XObject source, string reason) => new(file, ((IXmlLineInfo)source).LineNumber, reason);

    /// <summary>Reads three numbers. A single one stands for all three; if there are two, the third is given by the caller.</summary>
    static Vector3 Vector3Of(string text, float third) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length switch
    {
        1 => new(Numbers(text, 1)[0]),
        2 => new(new Vector2(Numbers(text, 2)), third),
        _ => new(Numbers(text, 3)),
    };
}
