using System.Numerics;

namespace Game.Tests.Screens;

/// <summary>Messages and signs over a battle do not cover what is already on the screen.</summary>
[Collection(Worlds.Name)]
public sealed class RoomTests : IDisposable
{
    const int Guard = 5008, Bridge = 5009;

    readonly OpenBattle battle = new();

    public void Dispose() => battle.Dispose();

    SceneObject Canvas => battle.Screen.Object.Find("Canvas")!;

    /// <summary>The signs of a challenge fade where they would cover a coming blow, near each edge of the screen.</summary>
    [Theory]
    [InlineData(0, 0)]
    [InlineData(0, -2.6f)]
    [InlineData(0, 2.6f)]
    [InlineData(-5, -2)]
    [InlineData(5, -2)]
    public void Signs_fade_over_a_coming_blow(float right, float up)
    {
        var (board, signs) = (battle.Board, Canvas.Find("Panel/challengePanel")!);
        var challenge = new ChallengeEffects(signs, Canvas.Find("Panel/buffInfoPanel")!);
        challenge.List(BattleStart.On("Level_101") with { Mode = GameMode.GAME_MODE_CHALLENGE, Difficulty = 4, Buffs = [.. GameConfigData.mChallengeBuffData.Keys.Take(4)] });
        MianCamera.Main!.setCameraPos(board.mDicBoard[Guard].Place.Position);
        MianCamera.Main.Place.Position += new Vector3(right, 0, up);
        board.BuildPieces(1021, 2, 2, board.mDicBoard[Bridge], -1);
        board.setCurSelectTile(board.mDicBoard[Guard], false);
        battle.Game.Point(battle.OnScreen(board.mDicBoard[Bridge]));
        battle.Game.Run(0.6f);

        Shown[] fight = [.. board.LookedAt];
        Assert.Equal(2, fight.Count(static shown => shown.Rank == Rank.Numbers));
        Assert.All(signs.Children, sign => Assert.Equal(fight.Any(shown => ScreenArea.Of(sign).Covers(shown.Area) > 0), sign.Get<Image>()!.Alpha < 1));
    }

    /// <summary>The line of words is a canvas of its own, so that it can lie above the dark of a lesson.</summary>
    [Fact]
    public void An_open_panel_covers_the_line_of_words()
    {
        var town = PieceManager.mInstance!.getPiecesByPlayerId(battle.Board.getUserPlayerId()).First(static unit => unit.canProductAble());
        battle.Board.setCurSelectTile(town.mBoardTileLogic!, false);
        battle.Click("Panel/UI_UnderPart/PRODUCT/Button");
        battle.Game.Run(0.5f);
        Assert.Contains("builePanel", battle.Game.At(ScreenArea.Of(Canvas.Find("Panel/boardWords")!).Middle)!.FullPath, StringComparison.Ordinal);
    }

    [Fact]
    public void A_new_message_takes_the_place_of_the_old_one()
    {
        var unit = battle.Board.mDicBoard[Guard];
        battle.Board.setCurSelectTile(unit, false);
        battle.Screen.showMessage("The first");
        battle.Game.Run(1);
        battle.Screen.showMessage("The second");
        battle.Game.Run(1);
        var message = Assert.Single(Canvas.Children, static part => part.Name == "toast");
        Assert.Equal("The second", message.GetBelow<Text>()!.Content);
        Assert.InRange(ScreenArea.Of(message).Covers(ScreenArea.OfUnit(unit.Object)), 0, 100);
    }

    /// <summary>
    /// The first press of Enter ends the turn, or asks whether to end it. A second press right after it neither answers the question nor
    /// skips the moves of the others.
    /// </summary>
    [Fact]
    public void A_hasty_key_ends_no_more_than_the_turn()
    {
        battle.Game.Press(Key.Enter);
        battle.Game.Run(0.2f);
        Assert.IsType<MsgDialog>(UIManager.getCurActiveDialog());
        battle.Game.Press(Key.Enter, isHasty: true);
        battle.Game.Run(0.5f);
        Assert.IsType<MsgDialog>(UIManager.getCurActiveDialog());
        battle.Game.Press(Key.Right);
        battle.Game.Press(Key.Enter);
        battle.Game.RunUntil(() => battle.Board.IsComputersTurn);
        battle.Game.Press(Key.Enter, isHasty: true);
        Assert.True(Canvas.Find("btnskip")!.Active);
    }

    /// <summary>
    /// A town has its command "Recruit" where units have no command to wait. So a player who has chosen a unit by mistake does not end its
    /// turn. A tower waits where units do.
    /// </summary>
    [Fact]
    public void A_town_recruits_where_no_unit_waits()
    {
        var bar = Canvas.Find("Panel/UI_UnderPart")!;
        battle.Board.setCurSelectTile(battle.Board.mDicBoard[Guard], false);
        battle.Game.Frame();
        var wait = ScreenArea.Of(bar.Children.First(static command => command.Tag == GameCmd.CMD_TAG_STANDBY));
        var town = PieceManager.mInstance!.getPiecesByPlayerId(battle.Board.getUserPlayerId()).First(static unit => unit.canProductAble());
        battle.Board.setCurSelectTile(town.mBoardTileLogic!, false);
        battle.Game.Frame();
        Assert.Equal(0, wait.Covers(ScreenArea.Of(bar.Children.First(static command => command.Tag == GameCmd.CMD_TAG_PRODUCT))));

        const int tower = 802, bridge = 5009;
        battle.Board.BuildPieces(tower, town.CountryIdx, town.PlayerId, battle.Board.mDicBoard[bridge], -1)!.IsAttacked = false;
        battle.Board.setCurSelectTile(battle.Board.mDicBoard[bridge], false);
        battle.Game.Frame();
        Assert.Equal(wait, ScreenArea.Of(bar.Children.First(static command => command.Tag == GameCmd.CMD_TAG_STANDBY)));
    }
}
