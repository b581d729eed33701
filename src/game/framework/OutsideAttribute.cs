/// <summary>
/// Callers outside know this name and what it does; no code of the house uses it. A test holds to that: what nobody uses wears this mark or goes, and
/// what comes into use again loses it.
/// </summary>
[AttributeUsage(AttributeTargets.Method | AttributeTargets.Property | AttributeTargets.Field)]
sealed class OutsideAttribute : Attribute;
