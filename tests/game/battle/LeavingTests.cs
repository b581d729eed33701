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
            // Workers may still be reading pictures, which are kept for the next time anyway.
            return game.World.Count() with { Pictures = 0 };
        }
    }
}
