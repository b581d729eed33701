using System.Globalization;

namespace Bake;

/// <summary>One line of a text file in the content, without its comment.</summary>
/// <param name="File">The file's path below the content folder.</param>
sealed record SourceLine(string File, int Number, string Text)
{
    public string[] Words { get; } = Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public string Word(int index) => index < Words.Length ? Words[index] : throw Fault($"something is missing after '{Words[^1]}'");
    public double Value(int index) => Value(Word(index));

    public double Value(string text) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var value) ? value : throw Fault($"'{text}' is not a number");

    public ContentFault Fault(string reason) => new(File, Number, reason);

    /// <summary>All lines of a file, without empty lines and comments. "# ..." is a comment, but "f#4" is a note.</summary>
    public static IEnumerable<SourceLine> Read(string content, string file) =>
        System.IO.File.ReadLines(Path.Combine(content, file))
            .Select((text, index) => new SourceLine(file, index + 1, (" " + text).Split(" #")[0].Trim()))
            .Where(line => line.Text != "");
}
