namespace Native;

/// <summary>
/// Tells the game how long to rest, so that each of its pictures stands equally long on the monitor. Where the driver waits for the monitor,
/// the driver sets the pace: if the game waited as well, it would miss pictures. All times are in seconds.
/// </summary>
sealed class Pace
{
    const double UsualRate = 60, MostSteps = 100;

    /// <summary>The most seconds that showing a picture may take. A driver that takes longer waits for a window that nobody sees.</summary>
    const double LongestWait = 0.1;

    /// <summary>The part of a step after which the game is ready again where the driver waits, so that it is never late for the next picture.</summary>
    const double Ready = 0.96;

    /// <summary>
    /// The number of slow pictures in succession after which even a window with the focus counts as covered, for example while the monitor is off. A single one may be
    /// slow by chance.
    /// </summary>
    const int SlowInARow = 3;

    double step = 1 / UsualRate, next;
    int slow;
    bool driverWaits, isCovered, hasRested;

    /// <summary>Follows the monitor on which the window is.</summary>
    /// <param name="rate">How many pictures the monitor shows in a second; 0 if the system does not know.</param>
    /// <returns>
    /// How many of the monitor's pictures the driver is to wait for with each picture of the game; 0 for none. A fast monitor shows each
    /// of them two or more times, because more than a hundred steps a second would only cost time.
    /// </returns>
    public int Follow(double rate)
    {
        if (!(rate >= 1)) rate = UsualRate;
        // Many a monitor of 100 shows a little more. That must not halve its steps.
        var pictures = Math.Ceiling(Math.Round(rate) / MostSteps);
        step = pictures / rate;
        return isCovered ? 0 : (int)pictures;
    }

    /// <summary>Notes whether the driver waits as long as it was asked to. Some refuse, and some wait for a single picture at most.</summary>
    public void DriverWaits(bool waits) => driverWaits = waits;

    /// <summary>How long a finished picture is held back, so that it does not come sooner or later by what drawing has taken.</summary>
    public double RestBeforeShowing(double now)
    {
        if (driverWaits) return 0;
        hasRested = true;
        return Rest(now);
    }

    /// <summary>Notes how long the driver took to show a picture.</summary>
    /// <param name="hasFocus">True when the player's keys go to the window. Then he most likely sees it.</param>
    public void Shown(double took, bool hasFocus)
    {
        slow = took > LongestWait ? slow + 1 : 0;
        isCovered |= slow >= (hasFocus ? SlowInARow : 1);
    }

    /// <summary>Notes that the player may see the window again, so the driver is asked to wait again.</summary>
    public void Uncovered() => isCovered = false;

    /// <summary>How long the game rests before its next step.</summary>
    public double RestBeforeStep(double now)
    {
        var rest = hasRested ? 0 : Rest(now);
        hasRested = false;
        return rest;
    }

    double Rest(double now)
    {
        next = Math.Max(next + (driverWaits ? step * Ready : step), now);
        return next - now;
    }
}
