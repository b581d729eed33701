/// <summary>A general to read about. In battle it tells who leads a unit.</summary>
public sealed class ui_generalDetail : BaseUI
{
    [Control("Canvas/Panel/Box/sheet")] GeneralSheet sheet = null!;

    [Outside] public static BaseUI? showView(View_Id id = View_Id.ui_generalDetail) => UIManager.loadView(id);

    /// <param name="param">"generalId"; for one whom the player does not own "generalLevel", too.</param>
    public static BaseUI? showDialog(uiParam param, View_Id id = View_Id.ui_generalDetail) => UIManager.LoadDialg(id, param);

    public static BaseUI? showDialog(GeneralAsHeIs general) => showDialog(uiParam.Of(general));

    /// <summary>One of the player's own as he is; anybody else at the level that the opener names.</summary>
    protected override void initView(uiParam? param)
    {
        var general = param?.About<GeneralAsHeIs>() ?? new GeneralAsHeIs(param?.getValue("generalId", Global.invalid) ?? Global.invalid, param?.getValue("generalLevel", 0) ?? 0);
        sheet.Object.Active = GameConfigData.mGeneralDatas.ContainsKey(general.Id);
        if (!sheet.Object.Active) return;
        if (general.Skills != null) sheet.ShowAt(general.Id, general.Level, general.Skills);
        else if (GeneralManager.Instance.hasGeneral(general.Id)) sheet.Show(general.Id);
        else sheet.ShowAt(general.Id, general.Level, [.. GameConfigData.mGeneralDatas[general.Id].SkillsAt(general.Level).Select(static skill => new ShownSkill(skill, ShowsLevel: true))]);
    }
}

/// <summary>Whom the page is about.</summary>
/// <param name="Skills">What he fights with; without them the player's own general is shown as he is between battles.</param>
public sealed record GeneralAsHeIs(int Id, int Level = 0, IReadOnlyList<ShownSkill>? Skills = null)
{
    /// <summary>As he leads a unit now.</summary>
    public GeneralAsHeIs(PiecesLogic unit) : this(unit.GeneralIdx, unit.GeneralLevel, [.. SkillsOf(unit)]) { }

    static IEnumerable<ShownSkill> SkillsOf(PiecesLogic unit)
    {
        var signature = GameConfigData.mGeneralDatas[unit.GeneralIdx].m_mantleId;
        return unit.getGeneralSkillIds().Zip(unit.getGeneralSkillLevels(), (skill, level) => new ShownSkill(skill, level, ShowsLevel: true, IsSignature: skill == signature));
    }
}
