/// <summary>The saved battle to which a legion still belongs, so that it cannot march elsewhere.</summary>
/// <param name="GiveUp">Called when the player gives that battle up.</param>
public sealed record AwayIn(game_ChapterState Chapter, int Level, Action? GiveUp = null)
{
    public static AwayIn Of(uiParam? param) => uiParam.Read(param, static words =>
        new AwayIn(words.getValue("state", game_ChapterState.game_ChapterNone), words.getValue("level", Global.invalid), words.getValue<Action?>("closeCallback", null)));
}
