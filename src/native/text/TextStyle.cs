namespace Native;

/// <summary>The three typefaces of the game: headlines, running text, and names and numbers that must stand out.</summary>
public enum Face { Display, Text, Strong }

/// <summary>How letters look, whatever their colour.</summary>
/// <param name="Size">Of the letters in units. Chinese and Japanese letters are evened out.</param>
/// <param name="Spacing">Extra room after each letter, as a share of the size.</param>
public readonly record struct TextStyle(Face Face, float Size, float Spacing = 0);

/// <summary>The room that a text has. The default: as wide as it likes, broken only where it says so.</summary>
/// <param name="Width">Lines are no wider than this. 0: no limit.</param>
/// <param name="Height">The text is no higher than this. 0: no limit.</param>
/// <param name="Wrap">Lines that are too long go on below.</param>
/// <param name="Shrink">What does not fit is set at down to 0.8 of its size, then up to an eighth narrower.</param>
/// <param name="Lines">The most lines that it may have. 0: no limit.</param>
/// <param name="Even">Lines get like lengths, so that no single word is left for the last one. For centred texts.</param>
public readonly record struct TextRoom(float Width = 0, float Height = 0, bool Wrap = false, bool Shrink = false, int Lines = 0, bool Even = false);

public enum Across { Left, Centre, Right }
public enum Upright { Top, Middle, Bottom }
