using System.Collections.Concurrent;

namespace Bake.Tests;

public sealed class HandsTests
{
    /// <summary>With no free memory one piece is still made at a time. More memory than all cores can use changes nothing.</summary>
    [Theory]
    [InlineData(0, 8, 1)]
    [InlineData(1400, 8, 2)]
    [InlineData(6000, 8, 8)]
    [InlineData(20000, 4, 4)]
    public void Less_memory_means_fewer_hands(long megabytes, int cores, int hands) => Assert.Equal(hands, Hands.For(megabytes << 20, cores));

    /// <summary>However many steps of the build work at once, no more pieces are made at a time than allowed, and none is left out.</summary>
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
