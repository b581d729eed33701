/// <summary>A place in a legion for which a general or a troop is being chosen.</summary>
/// <param name="Now">The general or troop that has this place now, or -1.</param>
/// <param name="Closed">Called when the dialog is closed.</param>
public sealed record LegionPlace(int Legion, LegionPositon Position, int Now, Action? Closed = null);
