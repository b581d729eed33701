namespace Bake.Sound;

/// <summary>Prints how loud each part of a piece of music is by itself, for people who write music and wonder which part drowns another.</summary>
static class MixTable
{
    public static void Print(string content, string piece)
    {
        var instruments = Patch.Read(content, "sound/instruments.txt").ToDictionary(patch => patch.Name);
        var score = new Score(content, $"sound/music/{piece}.txt", instruments);
        foreach (var part in score.Parts) Console.WriteLine($"{part.Name,-14} {Measure.Loudness(new Band(score).Play(part.Name)),6:0.0}");
    }
}
