/// <summary>
/// Advantages that skills and functions give a unit for one blow or one turn, such as a critical hit or a second blow. Previews of a fight only read
/// them; a real blow uses them up.
/// </summary>
sealed class Bonuses
{
    const float None = -1;

    /// <summary>True when the unit's next blow is a critical hit.</summary>
    public bool IsCritical { get; private set; }

    /// <summary>True when the next damage that the unit takes will kill it.</summary>
    public bool IsDoomed { get; private set; }

    /// <summary>True when the unit may not strike back. Code that forbids it for one blow must restore the old value afterwards.</summary>
    public bool MayNotAnswer { get; set; }

    /// <summary>
    /// The share of the damage that the second of two blows does; -1 for none. Below: the shares for attacks on several tiles and for an extra
    /// attack.
    /// </summary>
    public float SecondRate { get; private set; } = None;

    public float SpreadingRate { get; private set; } = None;
    public float RepeatedRate { get; private set; } = None;

    /// <summary>A factor for the unit's damage until its turn ends.</summary>
    public float Scale { get; set; } = 1;

    /// <summary>The percentage of the damage of the unit's next blow that enemies beside the target take, too.</summary>
    public float Splash { get; private set; }

    /// <summary>What is added to the unit's defence against the next blow.</summary>
    public (float Percent, float Value) Cover { get; private set; }

    public void StrikeCritically() => IsCritical = true;
    public void Doom() => IsDoomed = true;
    public void Spare() => IsDoomed = false;
    public void StrikeTwice(float rate) => SecondRate = Math.Max(SecondRate, rate);
    [Outside]
    public void StrikeAround(float rate) => SpreadingRate = rate;
    public void StrikeAgain(float rate) => RepeatedRate = rate;
    public void SplashWith(float percent) => Splash = Math.Max(Splash, percent);
    public void CoverWith(float percent, float value) => Cover = (percent, value);

    /// <summary>The share of the damage that a second blow, or one of an attack on several tiles, does. Null for a normal blow.</summary>
    /// <param name="isFirst">True for the first of two blows, which does its full damage.</param>
    public float? RateOfBlow(bool isFirst) => SecondRate > 0 ? isFirst ? 1 : SecondRate : SpreadingRate > 0 ? SpreadingRate : null;

    /// <summary>Adds the advantages of extra and strengthened attacks to a share of the damage.</summary>
    /// <param name="scale">The <see cref="Scale"/> that the unit has in the fight.</param>
    public float Raise(float rate, float scale) => (RepeatedRate > 0 ? rate + (RepeatedRate - 1f) : rate) + (scale - 1f);

    /// <summary>Removes the advantages that a blow has used up.</summary>
    public void UseUpRates(bool wasFirst)
    {
        if (!wasFirst) ForgetSecond();
        ForgetRepeated();
    }

    public void ForgetSecond() => SecondRate = None;
    [Outside]
    public void ForgetSpreading() => SpreadingRate = None;
    public void ForgetRepeated() => RepeatedRate = None;

    /// <summary>Removes the advantages that were meant for a single fight, even if it has not used them.</summary>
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
