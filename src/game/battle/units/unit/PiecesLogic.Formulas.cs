/// <summary>What skills, buffs and generals add to a unit's values: for each value a row of providers, whose terms are summed.</summary>
public sealed partial class PiecesLogic
{
    /// <param name="pltaregt">The unit whose value is asked.</param>
    /// <param name="pl2">The one with whom it has to do, if any.</param>
    /// <param name="curvalue">The sum of the terms before this one.</param>
    /// <param name="fight">The blow for which it is asked. What units in it would be counts, not what they are.</param>
    public delegate float FormulaDelegate(FormulaType ft, PiecesLogic pltaregt, PiecesLogic? pl2, float curvalue, in Fight fight);

    static readonly Dictionary<FormulaType, List<FormulaDelegate>> mFormulaChains = [];

    public static void addFormulaInterface(FormulaType ft, FormulaDelegate provider)
    {
        if (!mFormulaChains.TryGetValue(ft, out var chain)) mFormulaChains[ft] = chain = [];
        if (chain.Contains(provider)) World.Current.Log.Warning("addFormulaInterface failed cause repeat,ft=" + ft);
        else chain.Add(provider);
    }

    /// <param name="fight"><see cref="Fight.None"/> outside of blows.</param>
    public float getFormulaChainValue(FormulaType ft, PiecesLogic? other, in Fight fight)
    {
        if (!mFormulaChains.TryGetValue(ft, out var chain)) return 0;
        var sum = 0f;
        for (var i = 0; i < chain.Count; i++) sum += chain[i](ft, this, other, sum, fight);
        return sum;
    }

    /// <summary>Ends a battle's providers. The next battle registers anew.</summary>
    public static void clearFormulaChains() => mFormulaChains.Clear();
}
