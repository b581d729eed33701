/// <summary>Who of the player's own is away in a battle. All of them are freed together: troops, generals, legions.</summary>
public static class AwayInBattle
{
    /// <summary>Frees everybody. Only one battle at a time holds anybody.</summary>
    public static void ReleaseAll()
    {
        SpecialTroopManager.Instance.removeAllUsedToopInLevel();
        GeneralManager.Instance.removeAllUsedGeneral();
        LegionManager.Instance.removeAllUsedLegionList();
    }

    /// <summary>The player leaves a battle. Where nothing was saved nobody stays behind. A lesson takes nobody along: whoever is away meanwhile is elsewhere.</summary>
    public static void ReleaseUnlessSaved(BattleStart battle)
    {
        if (battle.IsLesson || battle.Id == Global.invalid || FileUtils.fileExists(battle.SaveFile)) return;
        ReleaseAll();
        // A save that the disk has refused must not come later.
        PlayerData.saveToFile(whenStored: null, endedBattles: [battle.SaveFile]);
    }

    /// <summary>Without any saved battle nobody can be away: the game was ended before the battle was saved for the first time.</summary>
    internal static void ReleaseStranded()
    {
        if (!PendingBattle.Files().Any()) ReleaseAll();
    }
}
