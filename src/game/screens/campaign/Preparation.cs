/// <summary>Which battle is prepared.</summary>
/// <param name="Level">Its place in the list of the chapter.</param>
/// <param name="Side">The level of the side that is chosen at first; none for the battle's own.</param>
/// <param name="Closed">Done when the player turns back.</param>
public sealed record Preparation(int Level, int Side = Global.invalid, Action? Closed = null)
{
    public static Preparation Of(uiParam? param) => uiParam.Read(param, static words =>
        new Preparation(words.getValue("selectLevel", 0), words.getValue("side", Global.invalid), words.getValue<Action?>("closeCallback", null)));
}
