namespace Platform.Tests;

public sealed class StorageTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("vorn-test-").FullName + "/";

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Preferences_come_back_as_they_were()
    {
        var written = new Preferences(folder, new Log());
        written.Set("volume", 0.35f);
        written.Set("count", -7);
        written.Set("na=me", "line\nbreak = \\ 猫");
        written.Save();

        var read = new Preferences(folder, new Log());
        Assert.Equal(0.35f, read.Get("volume", 1f));
        Assert.Equal(-7, read.Get("count", 0));
        Assert.Equal("line\nbreak = \\ 猫", read.Get("na=me", ""));
        Assert.Equal(5, read.Get("unknown", 5));
    }

    [Fact]
    public void Broken_preferences_are_set_aside_and_start_afresh()
    {
        File.WriteAllBytes(folder + "preferences.txt", [0xFF, 0xFE, 0x00, 0x41]);
        var log = new Log();
        var read = new Preferences(folder, log);
        read.Set("a", 1);
        read.Save();
        Assert.Single(log.Lines);
        Assert.True(File.Exists(folder + "preferences.txt.broken"));
        Assert.Equal(1, new Preferences(folder, log).Get("a", 0));
    }

    [Theory]
    [InlineData("../secret")]
    [InlineData("/etc/passwd")]
    [InlineData("a/../../b")]
    [InlineData("C:\\x")]
    [InlineData("")]
    public void Names_never_lead_outside_their_folder(string name) => Assert.Throws<ArgumentException>(() => Folders.Inside(name));

    [Fact]
    public void A_safe_file_keeps_the_one_before()
    {
        SafeFile.Write(folder + "save", [1]);
        SafeFile.Write(folder + "save", [2]);
        Assert.Equal([2], File.ReadAllBytes(folder + "save"));
        Assert.Equal([1], File.ReadAllBytes(folder + "save" + SafeFile.PreviousEnding));
    }
}
