/// <summary>How well each kind of unit does against each other kind.</summary>
public sealed partial class SupressData : Singleton<SupressData>
{
    /// <summary>A square: the row is the attacker's place, the column the defender's.</summary>
    public float[]? m_piecesSupressData;
}
