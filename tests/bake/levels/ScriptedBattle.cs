/*
 * Plays one battle file and returns the outcome, the scripts still waiting and the units left as
 * one text, which tests can compare. The public Play gives the battle a folder of its own; the
 * private one runs a world over that folder until the battle is decided or a given round begins.
 * In between it acts once per round, when the board is at rest and it is the user's turn. Units
 * are reached through a static manager, so two worlds must not run at once.
 */
using Platform;
using vorn;
using vorn.Common;
using vorn.UI;

namespace Bake.Tests.Levels;

/// <summary>Plays the battle of <see cref="ScriptedBattleTests"/> and makes everything happen that its scripts wait for.</summary>
[CollectionDefinition(Alone, DisableParallelization = true)]
public sealed class ScriptedBattle
{
    /// <summary>The game can have only one running world, so tests that open one run one after the other.</summary>
    public const string Alone = "one world";

    /// <summary>
    /// Serves both as the name of the file that is written and as the name by which the battle is
    /// opened, so the two can't differ.
    /// </summary>
    const string Board = "Level_101";

    /// <summary>What the test does in each round. All other units stand still.</summary>
    static readonly Dictionary<int, Action<BoardLogic>> deeds = new()
    {
        [1] = static board => Walk(Tagged("scout"), board, 1003),
        [2] = static board =>
        {
            // Tagged passes over the dead, so the same call twice strikes first one unit of the
            // pair and then the other.
            Tagged("pair").piecesDie(null);
            Tagged("pair").piecesDie(null);
        },
        [3] = static board =>
        {
            Tagged("captain").excuteDamage(5, null, false);
            // The scout takes the place by a direct call and doesn't have to walk there first.
            At(board, 10).occupied(Tagged("scout"));
        },
        [4] = static board => At(board, 6000).occupied(Tagged("deserter")),
    };

    /// <returns>How the battle ended, and which units are left.</returns>
    public static string Play(byte[] battle, bool isWatched, int takenUpIn = 0)
    {
        var folder = Directory.CreateTempSubdirectory("vorn-scripts-").FullName;
        try
        {
            File.WriteAllBytes(Path.Combine(folder, Board + ".assets"), battle);
            // This run stops before the deed of round takenUpIn, and its text is dropped. With 3
            // it does the deeds of rounds 1 and 2, and the run below goes on with that of round 3.
            if (takenUpIn > 0) Play(folder, isWatched, takenUpIn);
            return Play(folder, isWatched, int.MaxValue);
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    static string Play(string folder, bool isWatched, int until)
    {
        Entrance.Register();
        // Disposed when this method returns, which is before the next run starts and before the
        // folder is deleted.
        using var game = new Headless(data: folder);
        Battles.Open(game.World, BattleStart.On(Board) with { GoesOn = true, IsOnAnyGround = true, PlaysForUser = !isWatched, IsWatched = isWatched });
        BoardLogic? board = null;
        var done = 0;
        game.RunUntil(() =>
        {
            if (game.World.FrameNumber % 5 == 0) LeadOn(game);
            board ??= game.World.Find<BoardLogic>();
            // While something moves, a script is active or another player has his turn, nothing is
            // done, and only a decided battle ends the run.
            if (board is not { mCurrentState: gameState.gameState_runing, IsAtRest: true } || GameEventManager.isEventActive()
                || board.CurRoundPlayerId != board.getUserPlayerId()) return board is { IsDecided: true };
            // Has to come before the deeds, or the round in which a run stops would have its deed
            // done twice, once in each run.
            if (board.RoundCount >= until) return true;
            // The assignment notes the round even if it has no deed, so each round comes here
            // once. On a later pass a watched battle gets its turn ended by hand, since
            // PlaysForUser is off there.
            if (board.RoundCount > done) deeds.GetValueOrDefault(done = board.RoundCount)?.Invoke(board);
            else if (isWatched) board.setNextPlayerTurn();
            return false;
        }, limit: 300);
        // An error in the log fails the test even if the battle ended as expected.
        Assert.Empty(game.World.Log.Errors);
        var units = PieceManager.mInstance!.Pieces.SelectMany(static entry => entry.Value.Select(unit =>
            $"{entry.Key} {unit.PiecesIdx} on {unit.getTileId()}: {unit.getCurHp()} {unit.Rank} {unit.AIName}"));
        var waiting = board!.mBoardData.mGameEvents.Where(static script => !script.IsTrigger).Select(static script => script.m_TriggerType);
        // Sorted by plain character codes, so that neither the order in the dictionary nor the
        // machine's language changes the text.
        return $"{(board.IsWon ? "won" : "not won")} in round {board.RoundCount}, waiting: {string.Join(", ", waiting)}\n{string.Join('\n', units.Order(StringComparer.Ordinal))}";
    }

    /// <summary>Goes on in dialogues, and closes the report of a round.</summary>
    static void LeadOn(Headless game)
    {
        // Enter is pressed only while a dialogue or a panel is open, so it can't reach the board
        // itself.
        if (UIManager.getCurActiveDialog() is CinemaView || game.World.Find<BoardLogic>()?.mGameUI is { IsPanelOpen: true }) game.Press(Key.Enter);
    }

    /// <summary>
    /// Throws if no living unit bears the tag, so a deed that comes too late fails loudly.
    /// </summary>
    static PiecesLogic Tagged(string tag) => PieceManager.mInstance!.getPiecesDataByTag(tag).First(static unit => unit.State != pieces_state.die);

    static PiecesLogic At(BoardLogic board, int tile) => board.getTileDataByIdx(tile)!.mPiecesLogic[^1];

    static void Walk(PiecesLogic unit, BoardLogic board, int tile)
    {
        // moveToTarget takes no tile, so the target has to be set before it is called.
        unit.mDecisionMoveTarget = board.getTileDataByIdx(tile);
        unit.moveToTarget();
    }
}
