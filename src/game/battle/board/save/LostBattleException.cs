/// <summary>Thrown when neither the saved battle nor the save of the turn before can be read. Both files are kept under other names.</summary>
/// <param name="forbidden">The new path of the saved battle if the player has no right to read it; null if it is damaged.</param>
public sealed class LostBattleException(string file, string? forbidden = null) : Exception($"nothing is left of the battle in {Path.GetFileName(file)}")
{
    public string? Forbidden { get; } = forbidden;
}
