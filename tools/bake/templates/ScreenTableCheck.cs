using System.Xml;
using System.Xml.Linq;
using Platform;
using vorn.UI;

namespace Bake;

/// <summary>Checks that every row of the screen table names a template that can be opened as a screen.</summary>
static class ScreenTableCheck
{
    public const string Table = "screens/view.xml";
    const string Start = "Resources/", Dialog = "Prefabs/parts/dialog";

    /// <param name="read">Gives a template by its path; <c>null</c> if the file is missing or broken.</param>
    public static void Run(Kitchen kitchen, Func<string, ObjectTemplate?> read)
    {
        foreach (var row in kitchen.Xml(Table)?.Elements("view") ?? [])
            if (FaultOf(row, read) is { } fault) kitchen.Fault(Table, ((IXmlLineInfo)row).LineNumber, fault);
    }

    /// <summary>The path of a screen's template, by the screen's number; <c>null</c> if there is none.</summary>
    public static string? PathOf(Kitchen kitchen, int id) =>
        kitchen.Xml(Table)?.Elements("view").FirstOrDefault(row => row.Text("id") == $"{id}")?.Text("path") is { } path ? Path.ChangeExtension(path[Start.Length..], null) : null;

    static string? FaultOf(XElement row, Func<string, ObjectTemplate?> read)
    {
        if (!int.TryParse(row.Text("id"), out var id) || !Enum.IsDefined((View_Id)id)) return $"no screen has the id \"{row.Text("id")}\"";
        foreach (var needed in (ReadOnlySpan<string>)["guid", "name", "describ"])
            if (row.Text(needed) == null) return $"the screen has no \"{needed}\"";
        var path = row.Text("path") ?? "";
        if (!path.StartsWith(Start, StringComparison.Ordinal) || read(Path.ChangeExtension(path[Start.Length..], null)) is not { } template) return $"there is no template \"{path}\"";
        if (template.Root.Get<BaseUI>() is not { } screen) return $"the outermost object of \"{path}\" has no screen";
        var switches = template.Root.GetAllBelow<InputSwitch>().ToArray();
        if (switches.Length > 1 || switches is [{ Name: not "EventSystem" }]) return $"\"{path}\" needs one InputSwitch, on an object \"EventSystem\", to be a view, and none to be a dialog";
        if (switches.Length == 0 && !screen.m_letsThrough)
        {
            if (template.Root.Find("Canvas/Panel")?.Get<Image>() is not { Touch: true })
                return $"clicks would fall through \"{path}\" to the screen below: let its outermost element be <use template=\"{Dialog}\">";
            if (template.Root.GetBelow<BackKey>() == null) return $"Escape does nothing in \"{path}\": give the button that closes it a <BackKey/>";
        }
        return null;
    }
}
