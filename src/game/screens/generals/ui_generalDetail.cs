/// <summary>A page to read about a general. In battle it shows the general of a unit.</summary>
public sealed class ui_generalDetail : BaseUI
{
    [Control("Canvas/Panel/Box/sheet")] GeneralSheet sheet = null!;

    [Outside] public static BaseUI? showView(View_Id id = View_Id.ui_generalDetail) => UIManager.loadView(id);

    /// <param name="param">Its value "generalId" is the general. If he does not belong to the player, "generalLevel" is his level.</param>
    public static BaseUI? showDialog(uiParam param, View_Id id = View_Id.ui_generalDetail) => UIManager.LoadDialg(id, param);

    public static BaseUI? showDialog(GeneralAsHeIs general) => showDialog(uiParam.Of(general));

    /// <summary>Shows a general of the player as he is now, and any other general at the given level.</summary>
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

/// <summary>The general whom the page shows.</summary>
/// <param name="Skills">The skills that he uses in battle. If it is null, the page shows the general as he is between battles.</param>
public sealed record GeneralAsHeIs(int Id, int Level = 0, IReadOnlyList<ShownSkill>? Skills = null)
{
    /// <summary>The general who leads this unit, with his present level and skills.</summary>
    public GeneralAsHeIs(PiecesLogic unit) : this(unit.GeneralIdx, unit.GeneralLevel, [.. SkillsOf(unit)]) { }

    static IEnumerable<ShownSkill> SkillsOf(PiecesLogic unit)
    {
        var signature = GameConfigData.mGeneralDatas[unit.GeneralIdx].m_mantleId;
        return unit.getGeneralSkillIds().Zip(unit.getGeneralSkillLevels(), (skill, level) => new ShownSkill(skill, level, ShowsLevel: true, IsSignature: skill == signature));
    }
}
