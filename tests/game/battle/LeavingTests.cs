using Game.Tests.Screens;

namespace Game.Tests.Battle;

[Collection(Worlds.Name)]
public sealed class LeavingTests
{
    [Fact]
    public void A_battle_leaves_nothing_behind()
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish());
        game.Run(0.5f);
        Assert.Equal(FightAndLeave(), FightAndLeave());

        Census FightAndLeave()
        {
            Battles.Open(game.World, "Level_101");
            game.Run(2);
            Assert.NotNull(game.World.Find<BoardLogic>());
            Battles.Leave();
            game.Run(2);
            Assert.IsType<bigMap>(UIManager.GetCurrView());
            Assert.Equal(("bgmhomepage", true), (AudioManager.m_defaultPlayer!.Clip, AudioManager.m_defaultPlayer.IsPlaying));
            // Pictures are not counted: worker threads may still be reading them, and they are kept for the next battle anyway.
            return game.World.Count() with { Pictures = 0 };
        }
    }

    /// <summary>
    /// The results stay open as long as the player likes, but the music at the end of a battle is short. So the map's music follows it.
    /// </summary>
    [Fact]
    public void After_the_music_of_an_end_the_maps_piece_begins()
    {
        using var game = new Headless();
        game.OpenMap();
        NextMusic.PlayOnce("result_victory", "map_late");
        Assert.Equal(("result_victory", true), (AudioManager.m_defaultPlayer!.Clip, AudioManager.m_defaultPlayer.IsPlaying));
        game.RunUntil(static () => AudioManager.m_defaultPlayer!.Clip == "map_late");
        Assert.True(AudioManager.m_defaultPlayer.IsPlaying);
    }
}
