/// <summary>The battle that is being prepared.</summary>
/// <param name="Chapter">The chapter of the battle, also if another one is shown below: 200 for a challenge, 100 for the battle of an event.</param>
/// <param name="Level">The index of the battle in the list of its chapter.</param>
/// <param name="Side">The level of the side that is chosen at first; -1 for the side that the battle usually has.</param>
/// <param name="Closed">Called when the player goes back to the map.</param>
/// <param name="Freed">Called when the player has given up a saved battle here, which the screen below may still show.</param>
public sealed record Preparation(game_ChapterState Chapter, int Level, int Side = Global.invalid, Action? Closed = null, Action? Freed = null)
{
    public static Preparation Of(uiParam? param) => uiParam.Read(param, static words =>
        new Preparation(Global.mCurGameMode == GameMode.GAME_MODE_CHALLENGE ? game_ChapterState.game_ChallengeChapter : Global.m_curSelectChapter,
            words.getValue("selectLevel", 0), words.getValue("side", Global.invalid), words.getValue<Action?>("closeCallback", null)));
}
