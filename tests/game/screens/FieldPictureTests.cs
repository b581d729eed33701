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
        var everybody = field.Standing.Count;
        var record = BoardData.loadFromFile(game.World.Folders.Streaming + "Level_101.assets", new SceneObject("level"));
        foreach (var tile in record.mTiles.Values) tile.MiWuCount = 0;
        FieldPicture.Show(field, record, isSaved: true);

        Assert.True(everybody > field.Standing.Count);
        Assert.All(field.Standing, static standing => Assert.Null(standing.Player.Data));
    }
}
