using Native;

namespace Native.Tests;

public sealed class PaceTests
{
    /// <param name="patience">For how many of the monitor's pictures the driver waits at most.</param>
    [Theory]
    [InlineData(59.94, 59.94)]
    [InlineData(60, 60)]
    [InlineData(75, 75)]
    [InlineData(144, 72)]
    [InlineData(240, 80)]
    [InlineData(144, 72, 1)]
    public void Each_picture_stands_equally_long(double rate, double steps, int patience = int.MaxValue)
    {
        var monitor = new Monitor(rate, patience);
        monitor.Play(seconds: 60);
        Assert.InRange(monitor.Steps, steps * 60 - 2, steps * 60 + 2);
        Assert.Equal((0, 0), (monitor.Uneven, monitor.NeverSeen));
    }

    [Fact]
    public void A_monitor_may_be_a_little_faster_than_it_says() => Assert.Equal(1, new Pace().Follow(100.02));

    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 3)]
    public void A_covered_window_does_not_stop_the_game(bool hasFocus, int slow)
    {
        var monitor = new Monitor(60) { CoveredWait = 0.05, HasFocus = hasFocus };
        monitor.Play(seconds: 10);
        Assert.InRange(monitor.Steps, 185, 200);

        // Some drivers wait a whole second for each picture. The game gives them one or a few, and then no longer lets them wait.
        monitor.CoveredWait = 1;
        monitor.Play(seconds: 10);
        Assert.InRange(monitor.Steps, (10 - slow) * 60 - 5, (10 - slow) * 60 + 5);

        monitor.CoveredWait = 0;
        monitor.Pace.Uncovered();
        monitor.Play(seconds: 10);
        Assert.Equal(0, monitor.Uneven);
    }

    /// <summary>A monitor with its driver, and a game that draws a new picture in each step. Time passes only in numbers.</summary>
    sealed class Monitor(double rate, int patience = int.MaxValue)
    {
        readonly Random random = new(1);
        readonly double picture = 1 / rate;
        double now, lastSeen;

        public Pace Pace { get; } = new();

        /// <summary>How long the driver waits with each picture while the window is covered; 0 while the player sees it.</summary>
        public double CoveredWait { get; set; }

        public bool HasFocus { get; init; } = true;

        public int Steps { get; private set; }
        public int Uneven { get; private set; }
        public int NeverSeen { get; private set; }

        public void Play(double seconds)
        {
            (Steps, Uneven, NeverSeen) = (0, 0, 0);
            var usual = Math.Ceiling(rate / 100);
            for (var end = now + seconds; now < end; Steps++)
            {
                // Some systems know the rate in whole numbers only.
                var wanted = Pace.Follow(Math.Floor(rate));
                var granted = Math.Min(wanted, patience);
                Pace.DriverWaits(wanted > 0 && granted == wanted);
                // Stepping and drawing take as long as in a battle.
                now += 0.002 + random.NextDouble() * 0.003;
                Sleep(Pace.RestBeforeShowing(now));
                var handedOver = now;
                var stands = Show(granted);
                Pace.Shown(now - handedOver, HasFocus);
                // The first few pictures find the rhythm.
                if (Steps > 5 && CoveredWait == 0 && stands != usual) (Uneven, NeverSeen) = (Uneven + 1, NeverSeen + (stands == 0 ? 1 : 0));
                Sleep(Pace.RestBeforeStep(now));
            }
        }

        /// <summary>Shows a picture when the monitor begins its next one, and at the earliest when the last one has stood as long as the driver was to wait.</summary>
        /// <returns>For how many of the monitor's pictures the last one of the game has stood.</returns>
        double Show(int interval)
        {
            if (CoveredWait > 0 && interval > 0)
            {
                now += CoveredWait;
                return 0;
            }
            // A driver that waits for one picture at most does so for the last one, before it takes this one.
            if (patience == 1 && interval > 0) now = Math.Max(now, lastSeen * picture);
            var seen = Math.Max(Math.Ceiling(now / picture), lastSeen + interval);
            var stood = seen - lastSeen;
            lastSeen = seen;
            if (patience > 1 && interval > 0) now = seen * picture;
            return stood;
        }

        /// <summary>The system wakes the game a little late.</summary>
        void Sleep(double seconds)
        {
            if (seconds > 0) now += seconds + random.NextDouble() * 0.0002;
        }
    }
}
