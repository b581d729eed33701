/*
 * Checks two pure helpers of Global, the short form of a time span and the bit sets kept in int
 * arrays, without a game world.
 */
namespace Game.Tests.Framework;

public sealed class GlobalTests
{
    /// <summary>
    /// Seconds are cut and not rounded, days appear only when there are some, and less than a
    /// minute or a negative time gives an empty text.
    /// </summary>
    [Theory]
    [InlineData("2.00:05:00", "2D:00H:05M")]
    [InlineData("05:07:59", "05H:07M")]
    [InlineData("00:05:00", "00H:05M")]
    [InlineData("00:00:30", "")]
    [InlineData("-3.00:00:00", "")]
    public void Time_left_is_written_short(string time, string text) =>
        Assert.Equal(text, Global.timeFormat(TimeSpan.Parse(time, System.Globalization.CultureInfo.InvariantCulture)));

    [Fact]
    public void Bits_reach_over_words_and_minus_one_is_none()
    {
        var bits = new int[2];
        Global.setBit(33, bits);
        Global.setBit(31, bits);
        Global.setBit(-1, bits);
        // Bit 33 is bit 1 of the second word, which is 2; bit 31 is the sign bit of the first,
        // which is int.MinValue.
        Assert.Equal([int.MinValue, 2], bits);
        Assert.True(Global.haveBit(31, bits));
        Global.clearBit(31, bits);
        Global.clearBit(-1, bits);
        Assert.Equal([0, 2], bits);
    }
}
