/// <summary>
/// Marks members that only code outside the game calls, under their given names; the game itself uses none of them. On a class it counts for all members.
/// A test checks the marks: what nobody uses must be marked or deleted, and a member that the game begins to use must lose the mark.
/// </summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Method | AttributeTargets.Property | AttributeTargets.Field)]
sealed class OutsideAttribute : Attribute;
