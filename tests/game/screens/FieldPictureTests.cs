/*
 * Checks which figures FieldPicture.Show puts on a FieldGraphic, and which way they look. Each
 * test loads the tables, builds a bare canvas with a field on it and reads the field's Standing
 * list after showing a board.
 */
namespace Game.Tests;

/// <summary>The small picture of a battlefield, on pages that tell of a battle.</summary>
[Collection(Worlds.Name)]
public sealed class FieldPictureTests
{
    [Fact]
    public void A_saved_battle_shows_nobody_in_its_fog_and_a_level_everybody()
    {
        using var game = new Headless();
        GameLoader.initData();
        var field = game.World.New("Field", game.World.New("Canvas").Add<Canvas>().Object).Add<FieldGraphic>();
        field.Object.Box!.Size = new(800, 300);

        FieldPicture.Show(field, "Level_101");
        game.Frame();
        // Kept as a number, because the same field is filled again below.
        var everybody = field.Standing.Count;
        var record = BoardData.loadFromFile(game.World.Folders.Streaming + "Level_101.assets", new SceneObject("level"));
        // A count of 0 on every tile lays the whole saved board in fog.
        foreach (var tile in record.mTiles.Values) tile.MiWuCount = 0;
        FieldPicture.Show(field, "Level_101", record, isSaved: true);

        Assert.True(everybody > field.Standing.Count);
        // Figures without player data may remain.
        Assert.All(field.Standing, static standing => Assert.Null(standing.Player.Data));
    }

    /// <summary>On some fields the player comes from the right.</summary>
    [Theory]
    [InlineData("Level_101")]
    [InlineData("Level_405")]
    public void The_armies_look_at_each_other(string board)
    {
        using var game = new Headless();
        GameLoader.initData();
        var field = game.World.New("Field", game.World.New("Canvas").Add<Canvas>().Object).Add<FieldGraphic>();
        FieldPicture.Show(field, board);
        game.Frame();
        // Ordered from left to right, without figures that belong to nobody.
        FieldFigure[] troops = [.. field.Standing.Where(static standing => standing.Player.Data != null).OrderBy(static standing => standing.Column)];
        // The leftmost is not mirrored and the rightmost is, whichever side the player holds.
        Assert.Equal((false, true), (troops[0].Mirror, troops[^1].Mirror));
    }
}
