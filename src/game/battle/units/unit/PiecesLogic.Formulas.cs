/// <summary>
/// Computes what skills, buffs and generals add to the unit's values. For each value there is a list of functions, whose results are added up.
/// </summary>
public sealed partial class PiecesLogic
{
    /// <param name="pltaregt">The unit whose value is asked for.</param>
    /// <param name="pl2">The other unit of a fight or event; null if there is none.</param>
    /// <param name="curvalue">The sum of the results so far.</param>
    /// <param name="fight">The fight for which the value is asked. Its values for the units count, not their present state.</param>
    public delegate float FormulaDelegate(FormulaType ft, PiecesLogic pltaregt, PiecesLogic? pl2, float curvalue, in Fight fight);

    static readonly Dictionary<FormulaType, List<FormulaDelegate>> mFormulaChains = [];

    public static void addFormulaInterface(FormulaType ft, FormulaDelegate provider)
    {
        if (!mFormulaChains.TryGetValue(ft, out var chain)) mFormulaChains[ft] = chain = [];
        if (chain.Contains(provider)) World.Current.Log.Warning("addFormulaInterface failed cause repeat,ft=" + ft);
        else chain.Add(provider);
    }

    /// <param name="fight">The fight for which the value is asked, or <see cref="Fight.None"/> outside of fights.</param>
    public float getFormulaChainValue(FormulaType ft, PiecesLogic? other, in Fight fight)
    {
        if (!mFormulaChains.TryGetValue(ft, out var chain)) return 0;
        var sum = 0f;
        for (var i = 0; i < chain.Count; i++) sum += chain[i](ft, this, other, sum, fight);
        return sum;
    }

    /// <summary>Removes all functions at the end of a battle. The next battle adds them again.</summary>
    public static void clearFormulaChains() => mFormulaChains.Clear();
}
