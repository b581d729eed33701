/// <summary>Who of the player's own is away in a saved battle, and in which.</summary>
public sealed class UsedInBattle
{
    readonly Dictionary<int, (game_ChapterState Chapter, int Level)> battles = [];

    static (game_ChapterState, int) Present =>
        (Global.mCurGameMode == GameMode.GAME_MODE_CHALLENGE ? game_ChapterState.game_ChallengeChapter : Global.m_curSelectChapter, Global.m_curFightLevel);

    public bool Contains(int id) => battles.ContainsKey(id);

    /// <returns>Whether he was free until now.</returns>
    public bool Add(int id) => battles.TryAdd(id, Present);

    /// <summary>Frees everybody who is away in the present battle.</summary>
    public void Release() => Release(Present);

    public void Release((game_ChapterState Chapter, int Level) from)
    {
        foreach (var (id, battle) in battles.ToArray())
            if (battle == from) battles.Remove(id);
    }

    public void ReleaseAll() => battles.Clear();
}
