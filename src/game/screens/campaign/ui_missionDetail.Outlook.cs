/// <summary>The card about both armies, below the battle's place on the map.</summary>
public sealed partial class ui_missionDetail
{
    [Control("Canvas/Panel/outlook")] SceneObject mOutlook = null!;

    /// <summary>What the player may know of the battle, without his own troops; null until the level's file has been read.</summary>
    Outlook? outlook;

    /// <summary>Shows the card about both armies, with the chosen legions. In a saved battle the armies are different by now.</summary>
    void ShowOutlook()
    {
        const float withoutWater = 150, belowWater = 8;
        mOutlook.Active = outlook != null && !IsSaved;
        if (outlook == null || !mOutlook.Active) return;
        var army = Army;
        OutlookCard.ShowSides(mOutlook, outlook.With(army.Posts), canHeal: army.NeedsHealing);
        var water = mOutlook.Find("water")!;
        water.Active = mMaxLegionNum > 0 && outlook.TellsOfShips(mLegion.SelectMany(static legion => legion.Troops));
        mOutlook.Box!.Height = withoutWater;
        if (!water.Active) return;
        var chosen = selectLegionId.Select(LegionManager.Instance.GetLegionById).OfType<LegionData>().SelectMany(static legion => legion.Troops);
        mOutlook.Box.Height += belowWater + OutlookCard.ShowWater(water, outlook, chosen, army.InTransports, isAfterHealing: army.InTransportsNow < army.InTransports);
    }
}
