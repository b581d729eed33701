/// <summary>Thrown when neither the saved battle nor the save of the turn before can be read. Both files are kept under other names.</summary>
public sealed class LostBattleException(string file) : Exception($"nothing is left of the battle in {Path.GetFileName(file)}");
