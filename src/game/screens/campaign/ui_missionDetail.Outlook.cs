/// <summary>The card about both armies, below the battle's place on the map.</summary>
public sealed partial class ui_missionDetail
{
    [Control("Canvas/Panel/outlook")] SceneObject mOutlook = null!;

    /// <summary>What the player may know of the battle; null until the level's file has been read.</summary>
    Outlook? outlook;

    /// <summary>Shows the card about both armies. The challenge tells of them elsewhere, and in a saved battle they are different by now.</summary>
    void ShowOutlook()
    {
        const float withoutWater = 140, belowWater = 8;
        mOutlook.Active = outlook != null && !IsChallenge && !IsSaved;
        ShowWater(mSlots.Find("water")!, IsChallenge && !IsSaved);
        Arrange();
        if (outlook == null || !mOutlook.Active) return;
        OutlookCard.ShowSides(mOutlook, outlook);
        var water = ShowWater(mOutlook.Find("water")!, isWanted: true);
        mOutlook.Box!.Height = withoutWater + (water > 0 ? water + belowWater : 0);
    }

    /// <returns>The height of the line about ships.</returns>
    float ShowWater(SceneObject line, bool isWanted)
    {
        line.Active = isWanted && mMaxLegionNum > 0 && outlook?.TellsOfShips(mLegion.SelectMany(static legion => legion.Troops)) == true;
        if (!line.Active) return 0;
        var chosen = selectLegionId.Select(LegionManager.Instance.GetLegionById).OfType<LegionData>().SelectMany(static legion => legion.Troops);
        var army = Army;
        return OutlookCard.ShowWater(line, outlook!, chosen, army.InTransports, isAfterHealing: army.InTransportsNow < army.InTransports);
    }
}
