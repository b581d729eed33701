using System.Globalization;

/// <summary>The table that tells how well each kind of unit fights against each other kind.</summary>
public sealed partial class SupressData : Singleton<SupressData>
{
    /// <summary>The factors as a square: the row is the attacker's kind, the column the defender's.</summary>
    public float[]? m_piecesSupressData;

    protected override void WakeStep()
    {
        base.WakeStep();
        m_piecesSupressData ??= Read();
    }

    /// <summary>Reads the factors from the game's tables; null if the file is missing.</summary>
    internal static float[]? Read() => World.Current.Resources.Text("xmlData/suppression")?
        .Split((char[])[' ', '\n'], StringSplitOptions.RemoveEmptyEntries).Select(static factor => float.Parse(factor, CultureInfo.InvariantCulture)).ToArray();
}
