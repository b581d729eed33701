/// <summary>Who waits on the field, in a note below the battle's place on the map.</summary>
public sealed partial class ui_missionDetail
{
    [Control("Canvas/Panel/outlook")] SceneObject mOutlook = null!;

    /// <summary>None until the level's file is read.</summary>
    Outlook? outlook;

    /// <summary>The challenge has a page of its own for that, and a battle that goes on looks different by now.</summary>
    void ShowOutlook()
    {
        mOutlook.Active = outlook != null && !IsChallenge && !IsSaved;
        // The challenge has room for a sign alone.
        ShowWater(mSlots.Find("water")!, IsChallenge);
        if (outlook == null || !mOutlook.Active) return;
        OutlookCard.ShowSides(mOutlook, outlook);
        var water = mOutlook.Find("water")!;
        ShowWater(water, isWanted: true);
        mOutlook.Box!.Height = water.Active ? 172 : 140;
    }

    void ShowWater(SceneObject line, bool isWanted)
    {
        line.Active = isWanted && mMaxLegionNum > 0 && outlook?.TellsOfShips(mLegion.SelectMany(static legion => legion.Troops)) == true;
        if (line.Active) OutlookCard.ShowWater(line, outlook!);
    }
}
