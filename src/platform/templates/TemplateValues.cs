using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Platform;

/// <summary>Reads the simple values that templates write.</summary>
static class TemplateValues
{
    public static object? Read(Type type, string text)
    {
        if (type == typeof(string)) return text;
        if (type == typeof(bool)) return bool.Parse(text);
        if (type == typeof(Colour)) return Colour.Parse(text);
        if (type.IsEnum) return Enum.TryParse(type, text, ignoreCase: true, out var member) && Enum.IsDefined(type, member) ? member : throw new FormatException($"{type.Name} has no \"{text}\"");
        if (type == typeof(Vector2)) return Numbers(text) is [var x, var y] ? new Vector2(x, y) : throw new FormatException($"\"{text}\" should be 2 numbers");
        if (type == typeof(Vector3)) return Numbers(text) is [var a, var b, var c] ? new Vector3(a, b, c) : throw new FormatException($"\"{text}\" should be 3 numbers");
        if (type == typeof(Vector4)) return Numbers(text) is [var l, var t, var r, var o] ? new Vector4(l, t, r, o) : throw new FormatException($"\"{text}\" should be 4 numbers");
        if (typeof(ControlEventBase).IsAssignableFrom(type)) return ControlEventBase.Calling(type, text);
        if (type.IsPrimitive) return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        throw new FormatException($"templates cannot write a {type.Name}");
    }

    public static object ReadList(Type listType, Type itemType, string text) =>
        ListOf(listType, itemType, text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(part => Read(itemType, part)!).ToArray());

    public static object ListOf(Type listType, Type itemType, object[] items)
    {
        var array = Array.CreateInstance(itemType, items.Length);
        items.CopyTo(array, 0);
        if (listType.IsArray) return array;
        var list = (IList)Activator.CreateInstance(listType)!;
        foreach (var item in items) list.Add(item);
        return list;
    }

    static float[] Numbers(string text) => text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(part => float.Parse(part, CultureInfo.InvariantCulture)).ToArray();
}
