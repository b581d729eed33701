/*
 * Turns the text of an attribute into a value of the member's type. Read handles one value, and
 * ReadList splits at commas, calls Read for each part and lets ListOf build the array or list,
 * which TemplateReader also uses for references. Bad text ends in an exception that
 * TemplateReader.Try gives a line.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Platform;

/// <summary>Reads the simple values in templates, such as numbers and colours.</summary>
static class TemplateValues
{
    public static object? Read(Type type, string text)
    {
        if (type == typeof(string)) return text;
        if (type == typeof(bool)) return bool.Parse(text);
        if (type == typeof(Colour)) return Colour.Parse(text);
        // Enum.TryParse also accepts numbers, so IsDefined is needed to refuse "7" where no member
        // has that value.
        if (type.IsEnum) return Enum.TryParse(type, text, ignoreCase: true, out var member) && Enum.IsDefined(type, member) ? member : throw new FormatException($"{type.Name} has no \"{text}\"");
        if (type == typeof(Vector2)) return new Vector2(Numbers(text, 2));
        if (type == typeof(Vector3)) return new Vector3(Numbers(text, 3));
        if (type == typeof(Vector4)) return new Vector4(Numbers(text, 4));
        if (typeof(ControlEventBase).IsAssignableFrom(type)) return ControlEventBase.Calling(type, text);
        // The invariant culture reads "1.5" alike on every machine. A number out of range, such as
        // "300" for a byte, throws an OverflowException.
        if (type.IsPrimitive) return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        throw new FormatException($"templates cannot write a {type.Name}");
    }

    public static object ReadList(Type listType, Type itemType, string text) =>
        ListOf(listType, itemType, text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Select(part => Read(itemType, part)!).ToArray());

    public static object ListOf(Type listType, Type itemType, object[] items)
    {
        // A float[] member does not accept an object[], so CopyTo unboxes the items into an array
        // of the exact type.
        var array = Array.CreateInstance(itemType, items.Length);
        items.CopyTo(array, 0);
        if (listType.IsArray) return array;
        var list = (IList)Activator.CreateInstance(listType)!;
        foreach (var item in items) list.Add(item);
        return list;
    }

    /// <summary>Reads a certain count of numbers with blanks between them.</summary>
    public static float[] Numbers(string text, int count)
    {
        // Several blanks in a row count as one, so "1  2" is two numbers.
        var parts = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length != count) throw new FormatException($"\"{text}\" should be {count} number{(count == 1 ? "" : "s")}");
        return Array.ConvertAll(parts, static part => float.Parse(part, CultureInfo.InvariantCulture));
    }
}
