namespace Platform.Tests;

[Collection(Stage.Name)]
public sealed class LatePictureTests
{
    /// <summary>Loading a whole map takes many frames, so the rule book once stood still before it showed a word.</summary>
    [Fact]
    public void A_late_picture_appears_when_it_is_loaded_and_stays()
    {
        var data = Directory.CreateTempSubdirectory("vorn-test-");
        using (var world = new World(new WorldSettings { Folders = new Folders(Folders.OfThisMachine().Resources, data.FullName) }))
        {
            world.Create(Stage.Template("""<object><Canvas/><object size="400 400"><Image sprite="map/2" late="true"/></object></object>"""));
            using var surface = new Native.MemorySurface(1280, 720);
            uint Seen()
            {
                world.Frame(0);
                surface.Draw(world.Draw);
                return surface.Pixel(640, 360);
            }
            var empty = Seen();
            Assert.True(SpinWait.SpinUntil(() => Seen() != empty, TimeSpan.FromMinutes(1)));

            // Frees the large form of the map, which is too fine for this size. The map once vanished with it while the player read.
            world.FreeHiddenPictures();
            Assert.NotEqual(empty, Seen());
        }
        data.Delete(recursive: true);
    }
}
