using System.Numerics;

namespace Game.Tests.Battle;

/// <summary>"Place all" does what a good officer would.</summary>
[Collection(Worlds.Name)]
public sealed class FormationTests
{
    const int CollineGate = 906;

    /// <summary>Foot, throwers, engines, horse and a ship, in the order in which somebody may have raised them.</summary>
    static readonly int[] army = [1002, 3002, 4002, 2002, 5002, 1502, 3502, 4502, 2502, 1002, 3002, 5502, 1502, 2002, 4002];

    /// <summary>On every board with places. Each free tile beside somebody that lies nearer to the enemies is a side on which he is open to them.</summary>
    [Fact]
    public void Ships_go_to_water_and_others_ashore_nobody_stands_alone_and_foot_and_horse_face_the_enemy()
    {
        List<LevelData> levels;
        using (new Headless())
        {
            GameLoader.initData();
            levels = [.. GameConfigData.mLevelDatas.Values.SelectMany(static chapter => chapter).Where(static level => level.mMaxLegionNum > 0)];
        }
        var (shooters, hands) = (new List<int>(), new List<int>());
        foreach (var (index, level) in levels.Index())
        {
            using var game = new Headless();
            // Not everybody brings all that he may.
            var deployment = Begin(game, level, legions: 1 + index % level.mMaxLegionNum);
            deployment.PlaceAll();
            var friends = PieceManager.mInstance!.getPiecesByPlayerId(game.World.Find<BoardLogic>()!.getUserPlayerId()).Where(static unit => !unit.isBuildPiece()).ToArray();
            var free = deployment.Places.Where(static place => place.PiecesCount == 0).ToArray();
            foreach (var unit in deployment.Placed)
            {
                var (tile, isShip) = (unit.mBoardTileLogic!, Deployment.IsShip(unit.mTroop!));
                Assert.True(tile.IsSea() == isShip || !free.Any(other => other.IsSea() == isShip), $"{level.mPrefab}: {unit.mTroop!.Row.mName} stands on the wrong ground");
                Assert.True(friends.Any(other => other != unit && Vector3.Distance(other.Place.Position, unit.Place.Position) < 5), $"{level.mPrefab}: {unit.mTroop!.Row.mName} stands alone");
                if (isShip) continue;
                var open = OpenSides(tile);
                if (TroopCell.ClassOf(unit.mTroop!.Row) is pieces_type.pieces_type_infantry or pieces_type.pieces_type_mountedUnit) hands.Add(open);
                else shooters.Add(open);
                if (level.mId == CollineGate && TroopCell.ClassOf(unit.mTroop.Row) == pieces_type.pieces_type_siegeMachine) Assert.Equal(0, open);
            }
            Assert.All(deployment.Waiting, static troop => Assert.True(Deployment.IsShip(troop)));
        }
        Assert.InRange(shooters.Average(), 0, 0.7 * hands.Average());
    }

    static Deployment Begin(Headless game, LevelData level, int legions)
    {
        GameLoader.initData();
        var troops = Enumerable.Range(0, 3 * legions).Select(static place => SpecialTroopManager.Instance.addSpecialTroop(army[place]).m_idx).ToArray();
        Battles.Open(game.World, BattleStart.On(level.mPrefab) with { Troops = troops });
        game.RunUntil(() => game.World.Find<ui_deployTroop>() != null);
        return game.World.Find<BoardLogic>()!.Deployment!;
    }

    static int OpenSides(BoardTileLogic tile)
    {
        var enemies = PieceManager.mInstance!.getEnemy(tile.mBoardLogic.getUserPlayerId()).Where(static unit => !unit.isBuildPiece()).Select(static unit => unit.Place.Position).ToArray();
        return tile.Around.Count(beside => beside is { PiecesCount: 0 } && Way(beside) < Way(tile));

        float Way(BoardTileLogic from) => enemies.Select(enemy => Vector3.Distance(enemy, from.Place.Position)).Order().Take(3).Sum();
    }
}
