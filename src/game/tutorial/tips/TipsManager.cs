/// <summary>A tip that explains one part of a screen.</summary>
/// <param name="m_path">The path of the explained part, below the screen's canvas.</param>
/// <param name="m_des">The key of the text, without "key_" at its beginning.</param>
public sealed record TipItem(string m_path, string m_des);

/// <summary>The tips that the F1 key shows for each screen, one part after the other.</summary>
public static class TipsManager
{
    static readonly Dictionary<View_Id, TipItem[]> mTipsData = new()
    {
        [View_Id.bigMap] =
        [
            new("bg/bottomPanel/btn1", "bigmap_0"), new("bg/bottomPanel/btn2", "bigmap_1"), new("bg/bottomPanel/btn3", "bigmap_2"),
            new("bg/chapterPanel/img_curMode", "bigmap_3"), new("bg/ui_topComp/btn_help", "bigmap_4"),
        ],
        [View_Id.ui_troop] =
        [
            new("Panel/troops", "ui_troop_0"), new("Panel/board", "ui_troop_1"), new("Panel/sheet/strength", "ui_troop_2"), new("Panel/sheet/Stage", "ui_troop_3"),
        ],
        [View_Id.ui_general] =
        [
            new("Panel/sheet/talents", "ui_general_0"), new("Panel/sheet/skills", "ui_general_1"), new("Panel/sheet/btn_upgrade", "ui_general_2"), new("Panel/sheet/life", "ui_general_4"),
        ],
        [View_Id.UI_TechnologyPanel] =
        [
            new("Panel/leftPanel", "ui_technology_0"), new("Panel/MainPanel", "ui_technology_1"), new("Panel/MainPanel/0", "ui_technology_2"),
            new("Panel/InfoPanel/UnlockBtn", "ui_technology_3"), new("Panel/ui_topComp/btn_help", "ui_technology_4"),
        ],
        [View_Id.ui_troopBindgeneral] = [new("Panel/Box/generals", "TroopBindingGeneral_1")],
    };

    public static IEnumerable<View_Id> Screens => mTipsData.Keys;

    /// <summary>The tips of a screen; null if it has none.</summary>
    public static IReadOnlyList<TipItem>? getViewItemData(View_Id viewId) => mTipsData.GetValueOrDefault(viewId);

    /// <summary>Starts the tips of an open screen. Null if it has none, or if tips are open already.</summary>
    public static ui_tipsView? showDialog(BaseUI screen)
    {
        if (ui_tipsView.IsOpen || getViewItemData(screen.m_uiId) is not { } tips) return null;
        var view = World.Current.New("tips", screen.Object).Add<ui_tipsView>();
        view.Tell(screen, tips);
        return view;
    }
}
