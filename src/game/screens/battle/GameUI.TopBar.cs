/// <summary>The player's materials, his room for units, and who is left to act.</summary>
public sealed partial class GameUI
{
    /// <param name="amounts">By <see cref="materials"/>.</param>
    public void flushMaterial(int[] amounts)
    {
        Show("UI_Gold", amounts[(int)materials.materials_qian]);
        Show("UI_Wood", amounts[(int)materials.materials_wood]);
        Show("UI_Iron", amounts[(int)materials.materials_steel]);
        Show("UI_Point", amounts[(int)materials.materials_honor]);

        void Show(string counter, int amount)
        {
            if (top.Find(counter)?.Find("txt_Number")?.Get<Text>() is { } text) text.Content = amount.ToString();
        }
    }

    public void showAddResAnima(int[] gains) => mBoardLogic.flushMaterial();

    public void updatePopulationUI()
    {
        if (top.Find("UI_Population")?.Find("txt_num")?.Get<Text>() is { } text) text.Content = $"{mBoardLogic.mPlayerPopulaceNum}/{mBoardLogic.mPlayerPopulaceNumMax}";
    }

    public void flushUnControlNum() => mUnitsLeft.Content = mBoardLogic.getPlayerUnControlNum().ToString();
}
