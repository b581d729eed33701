/// <summary>The battle that is being prepared.</summary>
/// <param name="Level">The index of the battle in the list of its chapter.</param>
/// <param name="Side">The level of the side that is chosen at first; -1 for the side that the battle usually has.</param>
/// <param name="Closed">Called when the player goes back to the map.</param>
/// <param name="Freed">Called when the player has given up a saved battle here, which the screen below may still show.</param>
public sealed record Preparation(int Level, int Side = Global.invalid, Action? Closed = null, Action? Freed = null)
{
    public static Preparation Of(uiParam? param) => uiParam.Read(param, static words =>
        new Preparation(words.getValue("selectLevel", 0), words.getValue("side", Global.invalid), words.getValue<Action?>("closeCallback", null)));
}
