using Game.Tests.Data;

namespace Game.Tests.PlayerState;

[Collection(Worlds.Name)]
public sealed class ProgressTests : IDisposable
{
    const game_ChapterState First = game_ChapterState.game_ChapterOne, Events = game_ChapterState.game_ActivityChapter;

    readonly TableWorld world = new();

    public ProgressTests() => NewTables.Read().Use();

    public void Dispose() => world.Dispose();

    /// <summary>The first chapter of these tables has one main level, 11, and one level that is fought from the enemy's side.</summary>
    [Fact]
    public void Whoever_has_won_a_chapter_stands_at_its_last_main_level()
    {
        PlayerData.finishLevel(First, 7);
        Assert.Equal(11, PlayerData.getHighOpenLevel());
    }

    [Fact]
    public void Events_do_not_count_as_progress()
    {
        PlayerData.addOpenLevel(Events);
        PlayerData.finishLevel(Events, 3);
        Assert.Equal((0, 0), (PlayerData.getOpenLevel(Events), PlayerData.getOpenLevel(First)));
    }
}
