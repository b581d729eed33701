namespace Game.Tests.Screens;

[Collection(Worlds.Name)]
public sealed class RewardTests
{
    /// <summary>
    /// A new general is shown first and alone. Then gold and silver, each as one sum, fly to their counters, and the caller goes on once.
    /// </summary>
    [Fact]
    public void Rewards_are_shown_in_their_order()
    {
        using var game = new Headless();
        game.OpenMap();
        (PlayerData.Money, PlayerData.Medal) = (800, 50);
        var closed = 0;
        var dialog = ui_itemGet.showDialog([new(RewardType.TYPE_MONEY, -1, 300), new(RewardType.TYPE_GENERAL, 301, 1),
            new(RewardType.TYPE_MEDAL, -1, 20), new(RewardType.TYPE_MONEY, -1, 200)], () => closed++)!;
        game.Run(0.5f);
        Assert.NotNull(game.World.Find<UI_RewardMsg>());
        game.Press(Key.Enter);
        game.Run(0.5f);

        Assert.Equal(("×20", "×500"), (Number(0), Number(1)));
        Assert.Equal("300", Silver());
        dialog.keyGet();
        game.Run(0.9f);
        Assert.Equal("800", Silver());
        game.Run(1);
        Assert.Equal((1, false), (closed, dialog.Alive()));

        string Number(int slot) => dialog.Object.Get<Text>($"Canvas/Panel/bg/none/normalPanel/slot{slot}/txt_num").Content;
        string Silver() => dialog.Object.Get<Text>("Canvas/Panel/bg/ui_topComp/bg_moneyRes/bg_num/num").Content;
    }

    /// <summary>Callers outside may open the page without saying who has joined. Then it speaks of nobody.</summary>
    [Fact]
    public void The_page_of_a_newcomer_may_be_empty()
    {
        using var game = new Headless();
        game.OpenMap();
        var page = UI_RewardMsg.showDialog(new uiParam())!;
        game.Run(1);
        Assert.Equal(Msg.getMsgByKey("key_OK"), Assert.Single(page.Object.GetAllBelow<Text>(), static text => text.Object.ActiveInScene).Content);
        game.Press(Key.Enter);
        Assert.False(page.Alive());
    }

    /// <summary>The map lies in the dark behind the second box, too, when it opens because the first one closes.</summary>
    [Fact]
    public void A_box_that_follows_another_darkens_the_map()
    {
        using var game = new Headless();
        game.OpenMap();
        ui_itemGet? next = null;
        ui_itemGet.showDialog([new(RewardType.TYPE_MONEY, -1, 300)], () => next = ui_itemGet.showDialog([new(RewardType.TYPE_MEDAL, -1, 20)]))!.Close();
        game.Run(1);
        Assert.True(next!.Object.Get<Image>("Canvas/Panel").Alpha > 0);
    }

    /// <summary>
    /// Two boxes of rewards are opened, one over the other, and both have been paid already. The silver on the counter must never fall
    /// meanwhile.
    /// </summary>
    [Fact]
    public void Silver_never_falls_while_two_boxes_are_claimed()
    {
        using var game = new Headless();
        game.OpenMap();
        PlayerData.Money = 800;
        ui_itemGet[] boxes = [.. ((int[])[500, 200]).Select(static silver => ui_itemGet.showDialog([new(RewardType.TYPE_MONEY, -1, silver)])!)];
        var seen = new List<int>();
        foreach (var box in boxes.Reverse())
        {
            game.Run(0.1f);
            box.keyGet();
            while (box.Alive())
            {
                seen.Add(int.Parse(box.Object.Get<Text>("Canvas/Panel/bg/ui_topComp/bg_moneyRes/bg_num/num").Content));
                game.Run(0.05f);
            }
        }
        Assert.Equal((100, 800), (seen[0], seen[^1]));
        Assert.Equal(seen.Order(), seen);
    }

    /// <summary>A click ends the flight of the coins. If something follows the rewards, the click must not press what lies below them, too.</summary>
    [Fact]
    public void A_click_hurries_the_coins_to_what_follows()
    {
        using var game = new Headless();
        game.OpenMap();
        var closed = 0;
        var dialog = ui_itemGet.showDialog([new(RewardType.TYPE_MONEY, -1, 500)], () => closed++)!;
        game.Run(0.7f);
        dialog.keyGet();
        game.Run(0.4f);
        var settings = game.World.FindAll<Button>().First(static button => button.Object.Name == "btn_set").Object;
        game.Click(game.World.ToScreen(settings, new(settings.Box!.Corner + settings.Box.Size / 2, 0)));
        Assert.Equal((1, false, null), (closed, dialog.Alive(), UIManager.getCurActiveDialog()));
    }

    /// <summary>
    /// When the player takes silver alone, it flies to his purse without a second click, and the page below can be used at once. Several
    /// rewards together keep their window, which says what they are for.
    /// </summary>
    [Fact]
    public void Silver_alone_flies_to_the_purse_by_itself()
    {
        using var game = new Headless();
        game.OpenMap(static () => PreparedPlayer.Become("full"));
        game.Click("btn6");
        var (page, tasks, win) = (game.World.Find<ui_daily>(), DailyTaskManager.Instance,
            GameConfigData.mDailyTaskConfig.Values.First(static task => task is { mTaskType: DailyTaskType.passLevel, mIsRandom: false }));
        List<int> chests = [], others = [];
        tasks.updateTaskValue(win.mId, win.mTargetNum);
        game.Click("btn_dailyTask");
        BroadcastCenter.BoradCast(ConstantData.BUY_SUCCESS);
        game.Click("rewardBtn", wait: 0.1f);
        Assert.Same(page, UIManager.getCurActiveDialog());
        Assert.NotNull(game.World.Find<ui_itemGet>());
        game.Click("btn_7day", wait: 0.1f);
        Assert.True(page!.Object.Find("Canvas/Panel/bg/rightcontent/sevenDayTask")!.Active);
        game.Run(3);
        Assert.Null(game.World.Find<ui_itemGet>());

        tasks.getAllWeekRewardTypeTask(chests, others);
        foreach (var id in chests.Concat(others)) tasks.updateTaskValue(id, 99);
        BroadcastCenter.BoradCast(ConstantData.BUY_SUCCESS);
        game.Click("btn_dailyTask");
        game.Click("rewardBtn");
        Assert.IsType<ui_itemGet>(UIManager.getCurActiveDialog());
        Assert.Equal(0, tasks.Waiting);
        Assert.Contains(game.World.FindAll<Text>(), static text => text.Object is { Name: "words", ActiveInScene: true } && text.Content.Contains(Msg.getMsgByKey("key_chestsClaimed", 5)));
    }
}
