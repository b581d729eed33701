using System.Collections.Concurrent;

namespace Bake.Tests;

public sealed class HandsTests
{
    /// <summary>A full machine still has one hand; more memory than cores can use changes nothing.</summary>
    [Theory]
    [InlineData(0, 8, 1)]
    [InlineData(1400, 8, 2)]
    [InlineData(6000, 8, 8)]
    [InlineData(20000, 4, 4)]
    public void Less_memory_means_fewer_hands(long megabytes, int cores, int hands) => Assert.Equal(hands, Hands.For(megabytes << 20, cores));

    /// <summary>Whatever several steps ask for at once, no more is in the making than there are hands, and nothing is left out.</summary>
    [Fact]
    public void All_steps_share_the_hands()
    {
        var (hands, made, busy, most) = (new Hands(2), new ConcurrentBag<int>(), 0, 0);
        hands.Beside(Enumerable.Range(0, 5), step => hands.Each(Enumerable.Range(0, 6), piece =>
        {
            var now = Interlocked.Increment(ref busy);
            lock (made) most = Math.Max(most, now);
            Thread.Sleep(1);
            Interlocked.Decrement(ref busy);
            made.Add(step * 6 + piece);
        }));
        Assert.Equal(Enumerable.Range(0, 30), made.Order());
        Assert.InRange(most, 1, 2);
    }
}
