/// <summary>A place for a skill, in the one general whose skills the player chooses himself.</summary>
/// <param name="Slot">The number of the place, from 0.</param>
/// <param name="Closed">Called when the dialog is closed.</param>
public sealed record SkillPlace(int Slot, Action? Closed = null)
{
    public static SkillPlace Of(uiParam? param) => uiParam.Read(param, static words => new SkillPlace(words.getValue("slot", Global.invalid), words.getValue<Action?>("closeEvent", null)));
}
