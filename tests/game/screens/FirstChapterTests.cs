using static Game.Tests.Screens.Campaign;

namespace Game.Tests.Screens;

[Collection(Worlds.Name)]
public sealed class FirstChapterTests
{
    /// <summary>A new player wins the first chapter by the screens alone: map, preparation, introduction, deployment, battle, results, and the map again.</summary>
    [Fact]
    public void The_first_chapter_leads_to_the_second()
    {
        using var game = new Headless();
        game.OpenMap();
        var levels = Global.getMissionCountInChapter(One);
        for (var level = 0; level < levels; level++)
        {
            Assert.Equal((level, false), (PlayerData.getOpenLevel(One), PlayerData.isUnlockChapter(2)));
            game.Click($"level{level}");
            var hasLegion = GameConfigData.mLevelDatas[One][level].mMaxLegionNum > 0;
            // The lesson on legions has left the place for a legion empty.
            if (hasLegion && game.World.Find<ui_missionDetail>()!.getTroopPosIdInSlot(0) < 0) game.Click("legion0");
            game.Click("btn_start", 0.5f);
            for (var i = 0; i < 3000 && game.World.Scene != Battles.Scene; i++) game.Press(Key.Enter);
            if (hasLegion)
            {
                game.RunUntil(() => game.World.Find<ui_deployTroop>() != null);
                game.Run(1);
                game.Click("autoBtn");
                game.Click("confirmBtn");
            }
            game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing });
            game.World.Find<BoardLogic>()!.GameOver(true);
            // Some battles end with a dialogue.
            for (var i = 0; i < 300 && game.World.Find<ui_settlement>() == null; i++)
            {
                game.Press(Key.Enter);
                game.Run(0.2f);
            }
            game.Run(3);
            game.Click("btnOK");
            // The first recruit joins the player.
            if (level == 1) game.Click("confirmBtn");
            game.RunUntil(() => game.World.Find<bigMap>() != null);
            game.Run(1);
            game.TakeGifts();
        }
        Assert.Equal((levels, true), (PlayerData.getOpenLevel(One), PlayerData.isUnlockChapter(2)));
        Assert.NotEmpty(LegionManager.Instance.GetCanUseLegion());
        Assert.Empty(game.World.Log.Errors);
    }
}
