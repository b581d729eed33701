using System.Globalization;

/// <summary>How well each kind of unit does against each other kind.</summary>
public sealed partial class SupressData : Singleton<SupressData>
{
    /// <summary>A square: the row is the attacker's place, the column the defender's.</summary>
    public float[]? m_piecesSupressData;

    protected override void WakeStep()
    {
        base.WakeStep();
        m_piecesSupressData ??= Read();
    }

    /// <summary>The matrix of the game's tables.</summary>
    internal static float[]? Read() => World.Current.Resources.Text("xmlData/suppression")?
        .Split((char[])[' ', '\n'], StringSplitOptions.RemoveEmptyEntries).Select(static factor => float.Parse(factor, CultureInfo.InvariantCulture)).ToArray();
}
