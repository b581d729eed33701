/// <summary>A place in a legion for which somebody is chosen.</summary>
/// <param name="Now">The general or the troop who has it; -1 is nobody.</param>
/// <param name="Closed">Done when the dialog is gone.</param>
public sealed record LegionPlace(int Legion, LegionPositon Position, int Now, Action? Closed = null);
