/*
 * Plays one battle to its end and writes it to the console while it runs. Tell prepares the game
 * and the army, and the battle then calls back with the board to announce a round. The first such
 * call registers the listeners of Listen, which print a line for moves, strikes, deaths and
 * captures through Say, Name and Place.
 */
namespace Lab;

/// <summary>Prints one fight step by step: where each unit goes, and whom it strikes.</summary>
static class Story
{
    public static void Tell(string level, int seed)
    {
        using var game = new Headless(seed: seed);
        var hasBegun = false;
        var result = AutoBattle.Play(game.World, StandIns.Join(BattleStart.OfChallengeOn(level, 2) ?? BattleStart.On(level)), board =>
        {
            // Listening starts with the first call, so events raised before it are not told.
            if (!hasBegun) Listen();
            hasBegun = true;
            Console.WriteLine($"-- round {board.RoundCount}");
        });
        Console.WriteLine(result);
    }

    static void Listen()
    {
        PiecesEventManager.addListener(PEvent.PEvent_moveEnd, static (_, values) =>
        {
            var unit = values.getValue<PiecesLogic>(EventKey.Unit, null!);
            Say(unit, $"from {Place(unit.PreTileId)}, {unit.m_curAiAction.ToString()["ai_action_".Length..]}");
        });
        PiecesEventManager.addListener(PEvent.PEvent_attackEnd, static (_, values) =>
        {
            var fight = values.getValue(EventKey.Attack, default(atkInfo));
            Say(fight.attacker!, $"strikes {Name(fight.defender!)} {fight.atkDamage:0}, takes {fight.fightbackDamage:0}");
        });
        PiecesEventManager.addListener(PEvent.PEvent_piecesDie, static (_, values) => Say(values.getValue<PiecesLogic>(EventKey.Dead, null!), "falls"));
        PiecesEventManager.addListener(PEvent.PEvent_occupy, static (_, values) =>
            Say(values.getValue<PiecesLogic>(EventKey.Occupier, null!), $"takes {Name(values.getValue<PiecesLogic>(EventKey.Occupied, null!))}"));
    }

    static void Say(PiecesLogic unit, string what) => Console.WriteLine($"{unit.PlayerId} {Name(unit)}: {what}");

    static string Name(PiecesLogic unit) => $"{unit.ConfigData.mName} {Place(unit.getTileId())} ({unit.getCurHp():0})";

    /// <summary>
    /// The number packs two coordinates, one of them in thousands: 12007 becomes "7 12". A negative
    /// number stands for no tile and gives a dash.
    /// </summary>
    static string Place(int tile) => tile < 0 ? "-" : $"{tile % 1000} {tile / 1000}";
}
