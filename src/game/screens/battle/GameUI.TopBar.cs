using System.Globalization;

/// <summary>What the player has, with what just came in, and the losses of both sides.</summary>
public sealed partial class GameUI
{
    const float GainSeconds = 2;

    /// <summary>What the turn brought, until it is shown: funds, wood, steel.</summary>
    int[] tempAddNum = [0, 0, 0];

    void InitTopBar()
    {
        var country = mBoardLogic.mBoardData.getPlayerById(mBoardLogic.getUserPlayerId())?.m_countryId ?? Global.invalid;
        top.Get<Image>("Side").Sprite = "pennant." + UnitArt.ClothOf(country);
        foreach (var stock in new[] { "stocks/UI_Gold", "stocks/UI_Wood", "stocks/UI_Iron" }) top.Get<Text>(stock + "/txt_addNum").Content = "";
        top.Find("right/btn_help")!.Active = UIManager.hasView(View_Id.ui_help);
        flushMaterial(mBoardLogic.getUserMaterials());
        RefreshKDUI();
        BroadcastCenter.addListener(ConstantData.REFRESH_KD, RefreshKDUI);
    }

    /// <param name="amounts">By <see cref="materials"/>.</param>
    public void flushMaterial(int[] amounts)
    {
        Show("UI_Gold", amounts[(int)materials.materials_qian]);
        Show("UI_Wood", amounts[(int)materials.materials_wood]);
        Show("UI_Iron", amounts[(int)materials.materials_steel]);
        var honour = amounts[(int)materials.materials_honor];
        Show("UI_Point", honour);
        // Only some battles know it.
        top.Find("stocks/UI_Point")!.Active = honour > 0;

        void Show(string stock, int amount) => top.Get<Text>($"stocks/{stock}/txt_Number").Content = amount.ToString(CultureInfo.InvariantCulture);
    }

    public void showAddResAnima(int[] gains)
    {
        tempAddNum = gains;
        addNumAnim();
    }

    void addNumAnim()
    {
        txtAnim("UI_Gold", tempAddNum[(int)materials.materials_qian]);
        txtAnim("UI_Wood", tempAddNum[(int)materials.materials_wood]);
        txtAnim("UI_Iron", tempAddNum[(int)materials.materials_steel]);
        mBoardLogic.flushMaterial();
    }

    /// <summary>The gain stands beside its counter for a while.</summary>
    void txtAnim(string stock, int gain)
    {
        var text = top.Get<Text>($"stocks/{stock}/txt_addNum");
        text.Content = gain.ToString("+0;-0;+0", CultureInfo.InvariantCulture);
        text.Object.StopTweens();
        text.Alpha = 1;
        text.Object.Tween(GainSeconds).Delay(0.5f).Alpha(0);
    }

    public void updatePopulationUI() =>
        top.Get<Text>("stocks/UI_Population/txt_Number").Content = string.Create(CultureInfo.InvariantCulture, $"{mBoardLogic.mPlayerPopulaceNum}/{mBoardLogic.mPlayerPopulaceNumMax}");

    void RefreshKDUI(string name = "", DataBundle? values = null)
    {
        top.Get<Text>("right/UI_Kill/txt_Number").Content = mBoardLogic.mBoardData.mCurKillNum.ToString(CultureInfo.InvariantCulture);
        top.Get<Text>("right/UI_Death/txt_Number").Content = mBoardLogic.mBoardData.mAllLost.ToString(CultureInfo.InvariantCulture);
    }
}
