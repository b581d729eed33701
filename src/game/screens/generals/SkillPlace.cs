/// <summary>A place of the player's own general for which a skill is chosen.</summary>
/// <param name="Slot">From 0.</param>
/// <param name="Closed">Done when the dialog is gone.</param>
public sealed record SkillPlace(int Slot, Action? Closed = null)
{
    public static SkillPlace Of(uiParam? param) => uiParam.Read(param, static words => new SkillPlace(words.getValue("slot", Global.invalid), words.getValue<Action?>("closeEvent", null)));
}
