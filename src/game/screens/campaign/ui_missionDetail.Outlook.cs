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
        var (water, chosen) = (mOutlook.Find("water")!, TroopsOf(selectLegionId.Select(LegionManager.Instance.GetLegionById).OfType<LegionData>()));
        water.Active = mMaxLegionNum > 0 && (outlook.Ground.ShipPlaces > 0 || chosen.Any(Deployment.IsShip));
        mOutlook.Box!.Height = withoutWater;
        if (!water.Active) return;
        mOutlook.Box.Height += belowWater + OutlookCard.ShowWater(water, outlook, chosen, army.InTransports, isAfterHealing: army.InTransportsNow < army.InTransports, WayToShips);
    }

    static SpecialTroop[] TroopsOf(IEnumerable<LegionData> legions) => [.. legions.SelectMany(static legion => legion.Troops)];

    /// <summary>
    /// Where the player gets ships for his legions: he recruits some, or puts those that he has into a legion. Null if a legion has ships already, or if he has none
    /// and cannot pay for any.
    /// </summary>
    (string TextKey, Action Go)? WayToShips =>
        TroopsOf(mLegion).Any(Deployment.IsShip) ? null
        : SpecialTroopManager.Instance.getAllTroopList().Any(Deployment.IsShip) ? ("key_outlookPlaceShips", GoToLegions)
        : !TroopPurchase.CanRecruit(pieces_type.pieces_type_navy) ? null
        : ("key_outlookRecruitShips", () => TroopPurchase.showDialog(_ => ShowOutlook(), pieces_type.pieces_type_navy));

    /// <summary>Opens the page of the legions. The way back from there leads to this preparation again.</summary>
    void GoToLegions()
    {
        AudioManager.playAudio("click_button");
        (Battles.Chosen, Battles.IsTriedAgain) = (Battle, true);
        UIManager.loadViewWithFade(View_Id.UI_Legion, View_Id.bigMap, this, FadeSeconds);
    }
}
