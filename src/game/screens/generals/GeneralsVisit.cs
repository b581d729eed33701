/// <summary>What the page of the generals opens with.</summary>
/// <param name="Shown">The general who is shown first, even if he is not for sale.</param>
/// <param name="Event">The page of an event to which the way back leads; none for the world map.</param>
/// <param name="Closed">Called when the page is closed.</param>
public sealed record GeneralsVisit(int Shown = Global.invalid, View_Id Event = View_Id.None, Action? Closed = null)
{
    public static GeneralsVisit Of(uiParam? param) => uiParam.Read(param, static words =>
        new GeneralsVisit(words.getValue("OpenGeneralDetailPanel", Global.invalid), MapVisit.EventOf(words), words.getValue<Action?>("closeCallback", null)));
}
