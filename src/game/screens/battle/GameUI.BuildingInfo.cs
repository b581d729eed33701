/// <summary>What the chosen building gives its owner.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/Panel/buildinfopanel")] DropPanel mBuildingInfoPanel = null!;

    public void showBuildInfoPanel()
    {
        if (mBoardLogic.CurSelectedTile?.getTopPieces() is not { } building) return;
        mBuildingInfoPanel.Open();
        var (sheet, row) = (mBuildingInfoPanel.Object.Find("bg")!, building.ConfigData);
        sheet.Get<Text>("txt_type").Content = row.mName;
        sheet.Get<Text>("txt_des").Content = row.mDescrib;
        UnitArt.Show(sheet.Find("img_unit")!, row, building.KnownCountry);
        Gives("UI_Gold", materials.materials_qian);
        Gives("UI_Wood", materials.materials_wood);
        Gives("UI_Iron", materials.materials_steel);
        sheet.Get<Text>("matarialList/UI_Population/Text").Content = $"+{row.mGivePopulation}";
        // Villages open their gates to everybody: there is nothing to beat down.
        sheet.Find("img_HP")!.Active = building.getMaxHp() > 0 && building.IsOwnerKnown;
        ShowStrength(sheet.Find("img_HP")!, building);

        void Gives(string counter, materials material)
        {
            var place = row.m_materials.ToList().IndexOf((int)material);
            sheet.Get<Text>($"matarialList/{counter}/Text").Content = $"+{(place < 0 ? 0 : row.m_materialsNum[place])}";
        }
    }
}
