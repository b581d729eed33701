/*
 * Plays a battle into its second round, opens it again from its save and ends it at once, so that
 * whatever the result tells of the first round can only come from the save.
 */
namespace Game.Tests.Battle;

[Collection(Worlds.Name)]
public sealed class ResumedLessonsTests
{
    /// <summary>The results of a battle that was continued from a save include the experience and the losses from before.</summary>
    [Fact]
    public void Results_tell_of_the_whole_battle()
    {
        using var game = new Headless();
        GameLoader.initData();
        PlayerData.finishLevel(game_ChapterState.game_ChapterOne, 6);
        PlayerData.mIsAutoSkip = true;
        int[] troops = [SpecialTroopManager.Instance.addSpecialTroop(1001).m_idx, SpecialTroopManager.Instance.addSpecialTroop(1001).m_idx];
        var battle = BattleStart.Of(game_ChapterState.game_ChapterOne, 3) with { Troops = troops, Teaches = false, IsWatched = false };
        var board = Open(battle);
        // Units with a negative TroopId are left out, so just the two troops sent along remain:
        // the first gains experience, the second falls.
        var own = PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Where(static unit => unit.TroopId >= 0).ToArray();
        Assert.Equal(2, own.Length);
        own[0].addExp(own[0], 20, false);
        own[1].piecesDie(null);
        board.setNextPlayerTurn();
        // The save has to exist before the battle is opened again with GoesOn.
        game.ListenUntil(() => board.RoundCount > 1 && !board.IsComputersTurn && PlayerData.HasBattle(battle.SaveFile));

        board = Open(battle with { GoesOn = true });
        Assert.True(board.RoundCount > 1);
        board.GameOver(true);
        // Generals and troops share this list, so the id alone would not do.
        Assert.Contains(board.Result!.Learnt, lesson => !lesson.IsGeneral && lesson.Id == own[0].TroopId && lesson.Experience >= 20);
        Assert.Equal([false, true], board.Result.Fighters.Where(static fighter => fighter.Troop >= 0).Select(static fighter => fighter.HasFallen));

        BoardLogic Open(BattleStart start)
        {
            Battles.Open(game.World, start);
            game.UntilYourTurn();
            return game.World.Find<BoardLogic>()!;
        }
    }
}
