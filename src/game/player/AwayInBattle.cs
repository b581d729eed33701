/// <summary>Frees troops, generals and legions of the player that take part in a battle and cannot be used elsewhere. All of them are freed together.</summary>
public static class AwayInBattle
{
    /// <summary>Frees all troops, generals and legions of the player. They can only be in one battle at a time.</summary>
    public static void ReleaseAll()
    {
        SpecialTroopManager.Instance.removeAllUsedToopInLevel();
        GeneralManager.Instance.removeAllUsedGeneral();
        LegionManager.Instance.removeAllUsedLegionList();
    }

    /// <summary>Called when the player leaves a battle. If it was not saved, its troops are free again. A lesson uses none of the player's troops, so those in use are in another battle.</summary>
    public static void ReleaseUnlessSaved(BattleStart battle)
    {
        if (battle.IsLesson || battle.Id == Global.invalid || PlayerData.HasBattle(battle.SaveFile)) return;
        ReleaseAll();
        // The disk may have refused the battle's file so far. It must not be written later.
        PlayerData.saveToFile(whenStored: null, endedBattles: [battle.SaveFile]);
    }

    /// <summary>Frees all troops when there is no saved battle at all: the game was ended before a battle was saved for the first time.</summary>
    internal static void ReleaseStranded()
    {
        if (!PendingBattle.Files().Any()) ReleaseAll();
    }
}
