namespace Native.Tests;

public sealed class AtlasTests
{
    /// <summary>Hidden pictures together with the ground of a new battle were once the most memory that the game took.</summary>
    [Fact]
    public async Task Before_a_battle_only_what_is_seen_stays_and_the_map_that_will_be_seen_again()
    {
        var atlas = new Atlas(Path.Combine(AppContext.BaseDirectory, "../../../resources/pictures")) { Kept = "map/2" };
        var (hidden, kept, seen) = (atlas.Find("map/1")!.Page, atlas.Find("map/2")!.Page, atlas.Find("level.done")!.Page);
        await atlas.Prepare("map/1", "map/2", "level.done");
        // Longer than the steps of the system's clock.
        await Task.Delay(50);

        atlas.Tidy();
        await atlas.Prepare("level.done");
        atlas.MakeRoom();

        Assert.Equal((true, false, false), (hidden.Bytes == 0, kept.Bytes == 0, seen.Bytes == 0));
    }
}
