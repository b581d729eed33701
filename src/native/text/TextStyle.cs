namespace Native;

/// <summary>The three typefaces of the game: headlines, running text, and names and numbers that must stand out.</summary>
public enum Face { Display, Text, Strong }

/// <summary>How the letters of a text look, apart from their colour.</summary>
/// <param name="Size">The size of the letters in units. Chinese and Japanese letters look larger and are drawn a little smaller.</param>
/// <param name="Spacing">The extra space after each letter, as a share of the size.</param>
public readonly record struct TextStyle(Face Face, float Size, float Spacing = 0);

/// <summary>The room that a text has. By default it is as wide as it needs, and lines end only where the text says so.</summary>
/// <param name="Width">The greatest width of a line; 0 for no limit.</param>
/// <param name="Height">The greatest height of the text; 0 for no limit.</param>
/// <param name="Wrap">True when lines that are too long go on below.</param>
/// <param name="Shrink">True when a text that does not fit may get smaller, down to 0.8 of its size, and then narrower by up to an eighth.</param>
/// <param name="Lines">The most lines that the text may have; 0 for no limit.</param>
/// <param name="Even">True for lines of similar length, so that no single word is left for the last one. For centred texts.</param>
public readonly record struct TextRoom(float Width = 0, float Height = 0, bool Wrap = false, bool Shrink = false, int Lines = 0, bool Even = false);

public enum Across { Left, Centre, Right }
public enum Upright { Top, Middle, Bottom }
