/// <summary>What the world map opens by itself: the preparation of a battle, the page of an event, or that of the endless war.</summary>
/// <param name="Level">The index of the battle in its chapter.</param>
/// <param name="Event">The page of an event that opens. With a level it also prepares that battle.</param>
public sealed record MapVisit(game_ChapterState Chapter = game_ChapterState.game_ChapterNone, int Level = Global.invalid, View_Id Event = View_Id.None, bool IsEndless = false)
{
    public bool IsToBattle => Chapter != game_ChapterState.game_ChapterNone;

    public static MapVisit Of(uiParam? param) => uiParam.Read(param, static words =>
    {
        if (words.haskey("Chapter") || words.haskey("LevelIndex")) return new MapVisit(words.getValue("Chapter", game_ChapterState.game_ChapterOne), words.getValue("LevelIndex", 0));
        return new(Level: words.getValue("levelIdx", Global.invalid), Event: EventOf(words), IsEndless: words.getValue("openEndless", false));
    });

    /// <summary>The page of the event that is named in the parameters of a screen.</summary>
    public static View_Id EventOf(uiParam words) => words.getValue("openActivity", "") switch
    {
        "Anniversary" => View_Id.ui_Anniversary,
        "Christmas" => View_Id.ui_ChristmasActivities2022,
        _ => View_Id.None,
    };
}
