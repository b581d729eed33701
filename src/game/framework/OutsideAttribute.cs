/// <summary>
/// Only callers outside use what wears this mark; no code of the house does. On a class it stands for all of its members. A test holds to that:
/// what nobody uses, or only marked members, wears the mark or goes, and what comes into use again loses it.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Method | AttributeTargets.Property | AttributeTargets.Field)]
sealed class OutsideAttribute : Attribute;
