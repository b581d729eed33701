using System.Numerics;

namespace Lab;

/// <summary>
/// Tries the button "Place all", which puts the player's army on the board of a level. The tests try a few levels, "lab place" all of them.
/// </summary>
/// <param name="Faults">The mistakes that a good officer would never make, as sentences.</param>
/// <param name="Shooters">For each thrower or engine, the number of its sides that are open to the enemies.</param>
/// <param name="Hands">For each unit of foot or horse, the number of its sides that are open to the enemies.</param>
sealed record PlacedArmy(List<string> Faults, List<int> Shooters, List<int> Hands)
{
    /// <summary>The level with a gate whose walls leave room for engines behind the other troops.</summary>
    const int CollineGate = 906;

    /// <summary>The distance within which a unit needs a friend, so as not to stand alone.</summary>
    const float Company = 5;

    /// <summary>
    /// The kinds of troops in the army: foot, throwers, engines, horse and a ship, in an order in which a player may have raised them.
    /// </summary>
    static readonly int[] army = [1002, 3002, 4002, 2002, 5002, 1502, 3502, 4502, 2502, 1002, 3002, 5502, 1502, 2002, 4002];

    /// <param name="every">Tries only one of so many levels, and always the one with the gate.</param>
    /// <returns>What is wrong, as sentences. Ships must go to water and others ashore, nobody may stand alone, and foot and horse must face the enemy.</returns>
    public static List<string> Try(int every = 1)
    {
        List<LevelData> levels;
        using (new Headless())
        {
            GameLoader.initData();
            levels = [.. GameConfigData.mLevelDatas.Values.SelectMany(static chapter => chapter).Where(static level => level.mMaxLegionNum > 0)];
        }
        // A player does not always bring as many legions as he may, so their number varies.
        PlacedArmy[] tried =
        [
            .. from level in levels.Index()
               where level.Index % every == 0 || level.Item.mId == CollineGate
               select Of(level.Item, legions: 1 + level.Index % level.Item.mMaxLegionNum),
        ];
        var (shooters, hands) = (tried.SelectMany(static placed => placed.Shooters).Average(), tried.SelectMany(static placed => placed.Hands).Average());
        string[] ofShooters = shooters > 0.7 * hands ? [$"throwers and engines are open on {shooters:0.00} sides, foot and horse on {hands:0.00}"] : [];
        return [.. tried.SelectMany(static placed => placed.Faults), .. ofShooters];
    }

    static PlacedArmy Of(LevelData level, int legions)
    {
        using var game = new Headless();
        GameLoader.initData();
        var troops = Enumerable.Range(0, 3 * legions).Select(static place => SpecialTroopManager.Instance.addSpecialTroop(army[place]).m_idx).ToArray();
        Battles.Open(game.World, BattleStart.On(level.mPrefab) with { Troops = troops });
        game.RunUntil(() => game.World.Find<ui_deployTroop>() != null);
        var board = game.World.Find<BoardLogic>()!;
        board.Deployment!.PlaceAll();
        return Of(level, board, board.Deployment);
    }

    static PlacedArmy Of(LevelData level, BoardLogic board, Deployment deployment)
    {
        var placed = new PlacedArmy([], [], []);
        var friends = PieceManager.mInstance!.getPiecesByPlayerId(board.getUserPlayerId()).Where(static unit => !unit.isBuildPiece()).ToArray();
        var free = deployment.Places.Where(static place => place.PiecesCount == 0).ToArray();
        foreach (var unit in deployment.Placed)
        {
            var (tile, isShip) = (unit.mBoardTileLogic!, Deployment.IsShip(unit.mTroop!));
            if (tile.IsSea() != isShip && free.Any(other => other.IsSea() == isShip)) Fault("stands on the wrong ground");
            if (!friends.Any(other => other != unit && Vector3.Distance(other.Place.Position, unit.Place.Position) < Company)) Fault("stands alone");
            if (isShip) continue;
            var (kind, open) = (TroopCell.ClassOf(unit.mTroop!.Row), OpenSides(tile));
            (kind is pieces_type.pieces_type_infantry or pieces_type.pieces_type_mountedUnit ? placed.Hands : placed.Shooters).Add(open);
            if (level.mId == CollineGate && kind == pieces_type.pieces_type_siegeMachine && open > 0) Fault("is an engine open to the enemies");

            void Fault(string what) => placed.Faults.Add($"{level.mPrefab}: {unit.mTroop!.Row.mName} {what}");
        }
        placed.Faults.AddRange(deployment.Waiting.Where(static troop => !Deployment.IsShip(troop)).Select(troop => $"{level.mPrefab}: {troop.Row.mName} finds no place"));
        return placed;
    }

    /// <summary>How many free tiles beside this one lie nearer to the enemies.</summary>
    static int OpenSides(BoardTileLogic tile)
    {
        var enemies = PieceManager.mInstance!.getEnemy(tile.mBoardLogic.getUserPlayerId()).Where(static unit => !unit.isBuildPiece()).Select(static unit => unit.Place.Position).ToArray();
        return tile.Around.Count(beside => beside is { PiecesCount: 0 } && Way(beside) < Way(tile));

        float Way(BoardTileLogic from) => enemies.Select(enemy => Vector3.Distance(enemy, from.Place.Position)).Order().Take(3).Sum();
    }
}
