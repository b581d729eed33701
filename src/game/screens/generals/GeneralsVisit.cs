/// <summary>Who comes to the generals, and to whom.</summary>
/// <param name="Shown">Who is looked at first, also when nobody can buy him.</param>
/// <param name="Event">The page of an event to which the way back leads.</param>
/// <param name="Closed">Done when the screen is gone.</param>
public sealed record GeneralsVisit(int Shown = Global.invalid, View_Id Event = View_Id.None, Action? Closed = null)
{
    public static GeneralsVisit Of(uiParam? param) => uiParam.Read(param, static words =>
        new GeneralsVisit(words.getValue("OpenGeneralDetailPanel", Global.invalid), MapVisit.EventOf(words), words.getValue<Action?>("closeCallback", null)));
}
