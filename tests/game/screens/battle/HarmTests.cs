using System.Numerics;

namespace Game.Tests.Screens;

/// <summary>A player who skips the moves of the others, or looked elsewhere, can read who hit his units.</summary>
[Collection(Worlds.Name)]
public sealed class HarmTests : IDisposable
{
    const int Camp = 803, Village = 602;

    readonly OpenBattle battle = new();

    public void Dispose() => battle.Dispose();

    BoardLogic Board => battle.Board;

    SceneObject Cards => battle.Screen.Object.Find("Canvas/Panel/dock/aims/harms")!;

    SceneObject Plate => battle.Screen.Object.Find("Canvas/Panel/UI_TopPart/yourTurn")!;

    /// <summary>
    /// Fallen generals stand first among the cards, then what else is lost, then the heaviest damage. A click leads to the place and a second one back.
    /// A chosen unit takes the place of the cards, and they go with the turn.
    /// </summary>
    [Fact]
    public void A_new_turn_tells_who_was_hit_and_what_was_lost_and_to_whom()
    {
        var (mine, enemy) = (battle.Mine, battle.Enemy);
        enemy.show();
        var (village, camp) = (Build(Village), Build(Camp));
        InOthersTurn(() =>
        {
            mine[0].excuteDamage(10, enemy, false);
            mine[1].excuteDamage(30, null, false, culprit: enemy);
            mine[2].excuteDamage(5, enemy, false);
        });
        mine[2].piecesDie(enemy);
        mine[3].addGeneral(301);
        mine[3].piecesDie(enemy);
        village.occupied(enemy);
        camp.piecesDie(enemy);
        BeginTurn();

        Assert.True(Cards.ActiveInScene && Board.isTouchEnable);
        Assert.Equal([(GameConfigData.mGeneralDatas[301].m_name, ""), (mine[2].ShownName, ""), (camp.ShownName, ""), (village.ShownName, ""), (mine[1].ShownName, "-30"), (mine[0].ShownName, "-10")],
            Cards.Children.Select(static card => (WordsOf(card)[0], card.Get<Text>("lost").Content)));
        Assert.All(Cards.Children, card => Assert.Contains(enemy.ShownName, WordsOf(card)[1]));
        Assert.True(Cards.Child(0).Find("stage/img_head")!.Active && !Cards.Child(1).Find("stage/img_head")!.Active);

        LookAway(mine[1]);
        var home = MianCamera.Main!.Place.Position;
        battle.Game.Click(Cards.Child(4));
        battle.Game.Run(1);
        Assert.True(Board.View.IsWhole(mine[1].Place.Position));
        battle.Game.Click(Cards.Child(4));
        battle.Game.Run(1);
        Assert.Equal(0, Vector3.Distance(home, MianCamera.Main.Place.Position), 0.0001f);

        battle.Press(Key.Tab);
        Assert.False(Cards.ActiveInScene);
        battle.Press(Key.Escape);
        Assert.True(Cards.ActiveInScene);
        Board.setNextPlayerTurn();
        battle.Game.Frame();
        Assert.False(Cards.Active);
    }

    /// <summary>The cards give up their room until every objective has its own. The last card names all harms that have none.</summary>
    [Fact]
    public void The_objectives_come_before_the_cards()
    {
        const int harms = 9;
        PiecesLogic[] hit = [.. Enumerable.Range(0, harms).Select(_ => Build(Village))];
        foreach (var village in hit) village.occupied(battle.Enemy);
        BeginTurn();
        var more = Cards.Children[^1].Find("more")!;
        Assert.Equal((true, $"+{harms - Cards.ChildCount + 1}"), (more.Active, more.Get<Text>()!.Content));
        Assert.All(Cards.Children, card => Assert.Contains(hit[0].ShownName, WordsOf(card)[0]));
        var lines = battle.Screen.Object.Find("Canvas/Panel/dock/aims/words/losing")!;
        Assert.True(ScreenArea.Of(lines).High.X <= ScreenArea.Of(Cards).Low.X);
        Assert.DoesNotContain(Msg.getMsgByKey("key_moreAims", 1), lines.Children.Select(static line => line.Get<Text>("Text").Content));
    }

    /// <summary>Objectives that are short enough keep one row each beside the cards. With two rows for each, half of them would have to go.</summary>
    [Fact]
    public void Four_cards_leave_the_objectives_in_the_bar()
    {
        foreach (var village in Enumerable.Range(0, 4).Select(_ => Build(Village)).ToArray()) village.occupied(battle.Enemy);
        BeginTurn();
        Assert.Equal(4, Cards.ChildCount);
        var lines = battle.Screen.Object.Find("Canvas/Panel/dock/aims/words/losing")!;
        Assert.NotEqual(0, lines.ChildCount);
        Assert.All(lines.Children, static line => Assert.Equal(1, line.Get<Text>("Text")!.Lines));
    }

    /// <summary>The plate "Your turn" takes the place of the round for two seconds. It takes no key: a key that is pressed meanwhile does what it always does.</summary>
    [Fact]
    public void The_plate_of_a_new_turn_takes_no_key()
    {
        BeginTurn();
        var round = battle.Screen.Object.Find("Canvas/Panel/UI_TopPart/UI_Round")!;
        Assert.Equal((true, false), (Plate.Active, round.Active));
        battle.Press(Key.Tab);
        Assert.True(Plate.Active && Board.CurSelectedTile != null);
        battle.Game.Run(2);
        Assert.Equal((false, true), (Plate.Active, round.Active));
    }

    [Fact]
    public void What_was_told_in_one_round_is_not_told_in_the_next()
    {
        InOthersTurn(() => battle.Mine[0].excuteDamage(10, battle.Enemy, false));
        PlayerData.mIsAutoSkip = true;
        Board.setNextPlayerTurn();
        Assert.Null(Board.Harms.Of(battle.Mine[0]));
    }

    /// <summary>As in an ambush. What the player's own attacks cost him he has seen himself, so only the dead have a card: at once, and through his next turn.</summary>
    [Fact]
    public void Whoever_falls_in_the_players_own_turn_has_a_card_until_the_next_one_ends()
    {
        foreach (var script in Board.mBoardData.mGameEvents) script.IsTrigger = true;
        PlayerData.mIsAutoSkip = true;
        var (fallen, wounded) = (battle.Mine[0], battle.Mine[1]);
        var name = fallen.ShownName;
        battle.Press(Key.Tab);
        wounded.excuteDamage(10, battle.Enemy, false);
        fallen.piecesDie(battle.Enemy);
        battle.Press(Key.Escape);
        Assert.Equal([name], Cards.Children.Select(static card => WordsOf(card)[0]));
        Assert.True(Cards.ActiveInScene);

        foreach (var round in (int[])[2, 3])
        {
            Board.setNextPlayerTurn();
            battle.Game.RunUntil(() => Board.RoundCount == round && Board.isTouchEnable);
            Assert.Equal(round == 2, Board.Harms.Of(fallen) != null);
            Assert.Equal(round == 2, Cards.Active && Cards.Children.Any(card => WordsOf(card)[0] == name));
        }
    }

    /// <summary>Does something as if another player had his turn.</summary>
    void InOthersTurn(Action deed)
    {
        var turn = Board.mBoardData.m_trunData;
        var own = turn.m_curRoundPlayerId;
        turn.m_curRoundPlayerId = battle.Enemy.PlayerId;
        deed();
        turn.m_curRoundPlayerId = own;
    }

    void BeginTurn()
    {
        battle.Screen.showTurnPanel([0, 0, 0, 0], 0, 0, Board.mLostInfoDic);
        battle.Game.Run(0.3f);
    }

    void LookAway(PiecesLogic unit) =>
        MianCamera.Main!.setCameraPos(Board.mDicBoard.Values.MaxBy(tile => Board.getDistanceByTile(tile.mTile, unit.mBoardTileLogic!.mTile))!.Place.Position);

    static string[] WordsOf(SceneObject card) => card.Get<HoverHint>()!.m_words.Split('\n');

    PiecesLogic Build(int kind) =>
        Board.BuildPieces(kind, battle.Mine[0].CountryIdx, Board.getUserPlayerId(), Board.mDicBoard.Values.First(static tile => tile.PiecesCount == 0 && !tile.IsSea()), -1)!;
}
