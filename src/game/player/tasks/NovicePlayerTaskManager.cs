/// <summary>The tasks of new players. They hear of progress; nothing is counted yet.</summary>
public static class NovicePlayerTaskManager
{
    public static void OnGeneralUpgrade(bool byClick) { }
    public static void OnTroopUpgrade() { }
}
