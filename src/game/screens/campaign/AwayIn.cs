/// <summary>The saved battle to which a legion still belongs, so that it cannot march elsewhere.</summary>
/// <param name="GiveUp">Called when the player gives that battle up.</param>
public sealed record AwayIn(game_ChapterState Chapter, int Level, Action? GiveUp = null)
{
    /// <summary>A line with the chapter and the number of the battle; empty if it does not belong to the campaign.</summary>
    public string NumberLine => Level >= 0 && Chapter is >= game_ChapterState.game_ChapterOne and <= game_ChapterState.game_ChapterTwelve
        ? Msg.getMsgByKey("key_battleAt", NumberText.Roman((int)Chapter), bigMap.PlaceOnMap(Chapter, Level) + 1) + "\n" : "";

    public static AwayIn Of(uiParam? param) => uiParam.Read(param, static words =>
        new AwayIn(words.getValue("state", game_ChapterState.game_ChapterNone), words.getValue("level", Global.invalid), words.getValue<Action?>("closeCallback", null)));
}
