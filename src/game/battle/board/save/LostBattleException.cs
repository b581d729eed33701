/// <summary>Neither a saved battle nor the state of the turn before can be read. Both are set aside.</summary>
public sealed class LostBattleException(string file) : Exception($"nothing is left of the battle in {Path.GetFileName(file)}");
