/// <summary>The panel with what the chosen building gives its owner.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/Panel/buildinfopanel")] DropPanel mBuildingInfoPanel = null!;

    /// <summary>
    /// Reached through the info command when the chosen unit is a building. With nothing chosen the
    /// panel stays as it is. Otherwise every field is written anew, since the same panel serves all
    /// buildings.
    /// </summary>
    public void showBuildInfoPanel()
    {
        if (mBoardLogic.CurSelectedTile?.Chosen is not { } building) return;
        mBuildingInfoPanel.Open();
        var (sheet, row) = (mBuildingInfoPanel.Object.Find("bg")!, building.ConfigData);
        // A building that goes by its configured name shows just that; one with a differing name
        // gets its title from TitleOf.
        sheet.Get<Text>("txt_type").Content = building.ShownName == row.mName ? row.mName : TitleOf(building);
        sheet.Get<Text>("txt_des").Content = row.mDescrib;
        UnitArt.Show(sheet.Find("img_unit")!, row, building.KnownCountry);
        // Values of zero are hidden.
        Tell("atk", building.Shoots ? (int)PiecesExtendWarValueCalc.getActualCombatAtk(building, null, Fight.None) : 0, "");
        // Range, like attack, is passed as 0 for a building that does not shoot, which hides its
        // entry.
        Tell("range", building.Shoots ? building.getAttackDistance() : 0, "");
        // Income counts as 0 in battles where money is of no use, so gold, wood and iron all
        // disappear there.
        Tell("UI_Gold", mBoardLogic.IsMoneyOfUse ? building.getProductedMaterial(materials.materials_qian) : 0, "+");
        Tell("UI_Wood", mBoardLogic.IsMoneyOfUse ? building.getProductedMaterial(materials.materials_wood) : 0, "+");
        Tell("UI_Iron", mBoardLogic.IsMoneyOfUse ? building.getProductedMaterial(materials.materials_steel) : 0, "+");
        Tell("UI_Population", mBoardLogic.IsRoomOfUse ? row.mGivePopulation : 0, "+");
        // Villages have no strength, because any unit can move in without a fight.
        sheet.Find("img_HP")!.Active = building.getMaxHp() > 0 && building.IsOwnerKnown;
        ShowStrength(sheet.Find("img_HP")!, building);

        // The value must be the name of a child of "matarialList" that has a child "Text". An
        // amount of 50 with "+" reads "+50"; an amount of 0 still writes its text, but the entry
        // is inactive.
        void Tell(string value, int amount, string sign)
        {
            sheet.Find("matarialList/" + value)!.Active = amount != 0;
            sheet.Get<Text>($"matarialList/{value}/Text").Content = sign + NumberText.Grouped(amount);
        }
    }
}
