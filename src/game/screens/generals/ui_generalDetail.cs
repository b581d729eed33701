/// <summary>A general to read about. In battle it tells who leads a unit.</summary>
public sealed class ui_generalDetail : BaseUI
{
    /// <summary>From here on generals belong to the stories of levels; all their skills are awake.</summary>
    const int FirstOfStories = 900;

    [Control("Canvas/Panel/Box/sheet")] GeneralSheet sheet = null!;

    public static BaseUI? showView(View_Id id = View_Id.ui_generalDetail) => UIManager.loadView(id);
    public static BaseUI? showDialog(uiParam param, View_Id id = View_Id.ui_generalDetail) => UIManager.LoadDialg(id, param);

    /// <summary>One of the player's own as he is; anybody else at the level that the opener names.</summary>
    protected override void initView(uiParam? param)
    {
        var general = param?.getValue("generalId", Global.invalid) ?? Global.invalid;
        sheet.Object.Active = GameConfigData.mGeneralDatas.ContainsKey(general);
        if (!sheet.Object.Active) return;
        if (GeneralManager.Instance.hasGeneral(general)) sheet.Show(general);
        else sheet.ShowAt(general, param!.getValue("generalLevel", 0), general >= FirstOfStories ? 0 : null);
    }
}
