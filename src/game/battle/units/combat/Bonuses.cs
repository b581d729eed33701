/// <summary>
/// What skills and functions gave a unit for one blow or one turn: to strike critically, twice or harder, to kill outright, to get no answer.
/// Whoever weighs a fight only reads it; a blow that lands uses it up.
/// </summary>
sealed class Bonuses
{
    const float None = -1;

    /// <summary>Its next blow is critical.</summary>
    public bool IsCritical { get; private set; }

    /// <summary>The next damage that it takes kills it.</summary>
    public bool IsDoomed { get; private set; }

    /// <summary>It may not strike back. Whoever bars it for one blow puts back what was before.</summary>
    public bool MayNotAnswer { get; set; }

    /// <summary>Shares of the damage that land in a second, a spreading and a repeated attack.</summary>
    public float SecondRate { get; private set; } = None;

    public float SpreadingRate { get; private set; } = None;
    public float RepeatedRate { get; private set; } = None;

    /// <summary>A factor until the turn ends.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>The percentage of its next blow that those around the target take.</summary>
    public float Splash { get; private set; }

    /// <summary>Additions to its defence against the next blow.</summary>
    public (float Percent, float Value) Cover { get; private set; }

    public void StrikeCritically() => IsCritical = true;
    public void Doom() => IsDoomed = true;
    public void Spare() => IsDoomed = false;
    public void StrikeTwice(float rate) => SecondRate = Math.Max(SecondRate, rate);
    public void StrikeAround(float rate) => SpreadingRate = rate;
    public void StrikeAgain(float rate) => RepeatedRate = rate;
    public void SplashWith(float percent) => Splash = Math.Max(Splash, percent);
    public void CoverWith(float percent, float value) => Cover = (percent, value);

    /// <summary>The share of the damage that a second or a spreading blow lands; none for a usual one.</summary>
    /// <param name="isFirst">The first of two blows is a usual one.</param>
    public float? RateOfBlow(bool isFirst) => SecondRate > 0 ? isFirst ? 1 : SecondRate : SpreadingRate > 0 ? SpreadingRate : null;

    /// <summary>Repeated and strengthened blows add to their share.</summary>
    public float Raise(float rate) => (RepeatedRate > 0 ? rate + (RepeatedRate - 1f) : rate) + (Scale - 1f);

    /// <summary>A blow has landed, and took what it was worth.</summary>
    public void UseUpRates(bool wasFirst)
    {
        if (!wasFirst) ForgetSecond();
        ForgetRepeated();
    }

    public void ForgetSecond() => SecondRate = None;
    public void ForgetSpreading() => SpreadingRate = None;
    public void ForgetRepeated() => RepeatedRate = None;

    /// <summary>What skills gave to one blow does not wait for the next.</summary>
    public void FightIsOver() => (IsDoomed, Splash) = (false, 0);

    public bool TakeCritical()
    {
        var was = IsCritical;
        IsCritical = false;
        return was;
    }

    public float TakeSplash()
    {
        var percent = Splash;
        Splash = 0;
        return percent;
    }
}
