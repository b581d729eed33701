namespace Game.Tests.Backups;

/// <summary>Whether the player has played since two computers had the same army: which changes count as play, and which do not.</summary>
[Collection(Worlds.Name)]
public sealed class ArmyMarksTests : IDisposable
{
    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    /// <summary>A computer on which the game was only open has nothing that the other computer lacks.</summary>
    [Fact]
    public void Looking_around_and_a_new_day_are_no_play()
    {
        Entrance.Open(game.World, new StartWish(Player: "full"));
        game.Run(1);
        var changed = ArmyMarks.Changed;
        var moment = new DateTimeOffset(2026, 3, 14, 12, 0, 0, TimeSpan.Zero);
        foreach (var view in new[] { View_Id.bigMap, View_Id.UI_Legion, View_Id.ui_troop, View_Id.bigMap })
        {
            ArmyMarks.Set();
            moment = moment.AddDays(8);
            game.World.Clock.Source = () => moment;
            Global.UseDateOfMachine();
            UIManager.loadView(view);
            game.Run(1);
            PlayerData.loadFromFile();
            Assert.False(ArmyMarks.Present.IsPlayed, $"{view}");
        }
        Assert.Equal(changed, ArmyMarks.Changed);
    }

    /// <summary>
    /// The army on the other computer gets pay of its own for one day. From the second day on the pay of this army would be lost, so it
    /// counts as play.
    /// </summary>
    [Fact]
    public void Pay_is_no_play_for_one_day_after_a_mark()
    {
        GameLoader.initData();
        PlayerData.Money = 5;
        ArmyMarks.Set();
        foreach (var (day, isPlay) in new[] { (1, false), (1, false), (2, true) })
        {
            game.World.Clock.Source = () => new DateTimeOffset(2026, 3, day, 9, 0, 0, TimeSpan.Zero);
            ArmyMarks.OverlookPay(static () => PlayerData.Money += 100);
            PlayerData.saveToFile();
            PlayerData.loadFromFile();
            Assert.Equal(isPlay, ArmyMarks.Present.IsPlayed);
        }
        ArmyMarks.Set();
        ArmyMarks.OverlookPay(static () => PlayerData.Money += 100);
        Assert.False(ArmyMarks.Present.IsPlayed);
    }

    /// <summary>An older game drops the marks when it stores the army, so that its file does not tell where the army comes from.</summary>
    [Fact]
    public void An_army_without_marks_is_a_stranger_unless_both_have_the_same()
    {
        GameLoader.initData();
        PlayerData.Money = 5;
        ArmyMarks.Set();
        var (marked, image) = (ArmyMarks.Present, PlayerData.ToImage());
        PlayerData.LookInto(image, () =>
        {
            ArmyMarks.Forget();
            Assert.Equal(Kinship.Same, ArmyMarks.Present.To(marked));
            PlayerData.Money++;
            Assert.Equal(Kinship.Strangers, ArmyMarks.Present.To(marked));
            return 0;
        });
        Assert.Equal(marked.Marks, ArmyMarks.Present.Marks);
    }
}
