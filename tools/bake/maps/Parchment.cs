namespace Bake;

/// <summary>The parchment on which all maps are painted.</summary>
static class Parchment
{
    const int Side = 512;

    static readonly byte[] fibres = Weave();

    /// <summary>How much light the parchment gives back at a pixel, up to 256.</summary>
    public static uint LightAt(int column, int row) => fibres[row % Side * Side + column % Side] + 1u;

    /// <summary>Makes the pattern of the parchment. Its fibres lie along the sheet, and a few are darker than the rest.</summary>
    static byte[] Weave()
    {
        var (all, dice) = (new byte[Side * Side], new MapDice(7));
        for (var i = 0; i < all.Length; i += 2) all[i] = all[i + 1] = (byte)(255 - dice.Next(13) - (dice.Next(90) == 0 ? 12 : 0));
        return all;
    }
}
