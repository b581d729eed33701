/// <summary>Why a file of the player's could not be written, moved or deleted.</summary>
/// <param name="Reason">The reason as the system tells it, for the log.</param>
/// <param name="IsHeld">True when another program uses the file. Otherwise the disk is most likely full.</param>
public sealed record SaveFault(string Reason, bool IsHeld)
{
    public static SaveFault Of(Exception exception) => new(exception.Message, HeldFile.IsHeld(exception));
}
