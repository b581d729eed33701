namespace Game.Tests.Battle;

/// <summary>In a civil war both sides have the same troops, so the player is told which party has beaten his units.</summary>
[Collection(Worlds.Name)]
public sealed class PartyTests
{
    [Fact]
    public void A_party_is_named_where_the_troop_alone_says_too_little()
    {
        using var game = new Headless();
        Battles.Open(game.World, "Level_906");
        game.RunUntil(() => game.World.Find<BoardLogic>() is { mCurrentState: gameState.gameState_runing or gameState.gameState_deploy });
        var board = game.World.Find<BoardLogic>()!;
        var units = PieceManager.mInstance!.Pieces.Values.SelectMany(static all => all).Where(static unit => !unit.isBuildPiece()).ToArray();

        PiecesLogic[] own = [.. units.Where(unit => unit.PlayerId == board.getUserPlayerId() && unit.ShownName == "Principes")];
        var killer = units.First(static unit => unit is { CountryIdx: 12, ShownName: "Principes" });
        Assert.Equal(("Principes", "Principes (Marius’ party)"), (Parties.NameOf(own[0]), Parties.NameOf(killer)));
        Assert.Equal("Samnite horsemen", Parties.NameOf(units.First(static unit => unit.ShownName == "Samnite horsemen")));

        // The party is named even when the last of the player's units with the same name has just fallen.
        foreach (var unit in units.Where(static unit => unit is { CountryIdx: 11, ShownName: "Principes" }))
        {
            killer.mPiecesData.m_ishide = false;
            unit.piecesDie(killer);
        }
        Assert.Equal(own.Length, board.mLostInfoDic.Count);
        Assert.All(board.mLostInfoDic.Values, static lost => Assert.Equal(("Principes", "Principes (Marius’ party)"), (lost.Name, lost.Killer)));

        // The party is still named when these units are gone and the battle was continued from a save: then only the battle's record knows of
        // them.
        game.RunUntil(() => !PieceManager.mInstance!.Pieces.Values.Any(static all => all.Exists(static unit => unit is { CountryIdx: 11, ShownName: "Principes" })));
        board.Casualties.Fallen.Clear();
        Assert.Equal("Principes (Marius’ party)", Parties.NameOf(killer));
    }
}
