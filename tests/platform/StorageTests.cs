/*
 * Checks what is kept on disk: settings that survive damage, loss and locked files, files replaced
 * with the former one kept, the lock that admits one copy of the program, and names that must stay
 * inside a folder. Each test works in a temporary folder of its own, which Dispose deletes.
 * Preferences reads its file when it is made and writes only in Save, so the tests make a second
 * instance to see what reached the disk.
 */
namespace Platform.Tests;

public sealed class StorageTests : IDisposable
{
    /// <summary>
    /// The slash at the end is needed because file names are simply appended.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("vorn-test-").FullName + "/";

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void Preferences_come_back_as_they_were()
    {
        var written = new Preferences(folder, new Log());
        written.Set("volume", 0.35f);
        written.Set("count", -7);
        // The name holds the sign that parts names from values, and the value holds a line break,
        // that sign and a backslash. Written as they are, they would break the lines of the file.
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
        // No earlier file exists to fall back on, so the broken one is renamed, one line is logged
        // and the settings begin empty.
        File.WriteAllBytes(folder + "preferences.txt", [0xFF, 0xFE, 0x00, 0x41]);
        var log = new Log();
        var read = new Preferences(folder, log);
        read.Set("a", 1);
        read.Save();
        Assert.Single(log.Lines);
        Assert.True(File.Exists(folder + "preferences.txt.broken"));
        Assert.Equal(1, new Preferences(folder, log).Get("a", 0));
    }

    [Fact]
    public void Damaged_or_missing_preferences_come_back_from_the_file_before()
    {
        var written = new Preferences(folder, new Log());
        foreach (var level in new[] { 1, 2 })
        {
            // After both rounds the file holds level 2 and the one before it level 1. Reading 1
            // below thus proves which file was used.
            written.Set("level", level);
            written.Save();
        }
        var whole = File.ReadAllBytes(folder + "preferences.txt");
        // One variant for each byte, with a single bit turned: bit 0 in byte 0, bit 1 in byte 9.
        // The cuts below run from the empty file to one byte short of the whole.
        var damaged = Enumerable.Range(0, whole.Length).Select(at => (byte[])[.. whole[..at], (byte)(whole[at] ^ 1 << at % 8), .. whole[(at + 1)..]]);
        var cut = Enumerable.Range(0, whole.Length).Select(length => whole[..length]);
        foreach (var file in damaged.Concat(cut).Prepend("half a li"u8.ToArray()))
        {
            File.WriteAllBytes(folder + "preferences.txt", file);
            var read = new Preferences(folder, new Log());
            // Reading must leave the earlier file untouched, as the next round needs it again.
            // WereLost stays false because the settings were recovered.
            Assert.Equal((1, false), (read.Get("level", 0), read.WereLost));
        }

        // The program was killed while it replaced the file: the old one has its new name already, and the new one is not there yet.
        File.Delete(folder + "preferences.txt");
        Assert.Equal(1, new Preferences(folder, new Log()).Get("level", 0));
    }

    /// <summary>Older games wrote no checksum. They keep the checksum of a newer game as if it were one more setting.</summary>
    [Theory]
    [InlineData("level=3\n")]
    [InlineData("level=3\nchecksum=0123\nvolume=1\n")]
    [InlineData("=0\nlevel=3\n")]
    public void Preferences_of_an_older_game_are_read(string file)
    {
        File.WriteAllText(folder + "preferences.txt", file);
        var read = new Preferences(folder, new Log());
        // A checksum that is followed by another line does not count as damage, and its line does
        // not show up as a setting.
        Assert.Equal((3, false), (read.Get("level", 0), read.Has("checksum")));
        read.Set("level", 4);
        Assert.True(read.Save());
        Assert.Equal(4, new Preferences(folder, new Log()).Get("level", 0));
    }

    [Fact]
    public void A_failed_write_leaves_nothing_behind()
    {
        // A Linux device on which every write fails for lack of space. Where it does not exist the
        // test ends here and passes.
        const string fullDisk = "/dev/full";
        if (!File.Exists(fullDisk)) return;
        // SafeFile writes to this name first, so the link leads its bytes to the full device.
        File.CreateSymbolicLink(folder + "save" + SafeFile.NewEnding, fullDisk);
        Assert.Throws<IOException>(() => SafeFile.Write(folder + "save", [1]));
        Assert.False(File.Exists(folder + "save" + SafeFile.NewEnding));
    }

    /// <summary>A virus scanner holds the file with the settings while the game starts.</summary>
    [Theory]
    [InlineData(300, 2)]
    [InlineData(2000, 2)]
    [InlineData(int.MaxValue, 1)]
    public async Task Settings_that_another_program_holds_are_waited_for_and_never_written_over(int milliseconds, int level)
    {
        var written = new Preferences(folder, new Log());
        foreach (var value in new[] { 1, 2 })
        {
            written.Set("level", value);
            written.Save();
        }
        var files = Directory.GetFiles(folder).Length;
        var scanner = new FileStream(folder + "preferences.txt", FileMode.Open, FileAccess.Read, FileShare.None);
        // int.MaxValue means that the file is not released before the test is done with read.
        // Waiting then ends without success, and level 1 comes from the earlier file.
        var release = milliseconds == int.MaxValue ? Task.CompletedTask : Task.Delay(milliseconds).ContinueWith(_ => scanner.Dispose(), TaskScheduler.Default);
        var read = new Preferences(folder, new Log());
        var isHeld = level == 1;
        Assert.Equal((level, isHeld, false), (read.Get("level", 0), read.Held != null, read.WereLost));
        read.Set("level", 3);
        // While the file was held, Save refuses: level 3 built on old values would replace the
        // newer settings.
        Assert.Equal(!isHeld, read.Save());
        await release;
        // Needed for the case without a timed release, as the check below opens the file again. A
        // second Dispose does nothing.
        scanner.Dispose();
        // The same number of files shows that the held file was not set aside as broken.
        Assert.Equal((files, isHeld ? 2 : 3), (Directory.GetFiles(folder).Length, new Preferences(folder, new Log()).Get("level", 0)));
    }

    [Fact]
    public async Task One_copy_has_the_folder_and_hears_of_the_next()
    {
        using (var first = OneCopy.Take(folder)!)
        {
            Assert.Null(OneCopy.Take(folder));
            Assert.False(first.WasCalled());
            // Call runs in a task of its own, so that the first copy can keep asking WasCalled
            // meanwhile.
            var call = Task.Run(() => OneCopy.Call(folder));
            while (!first.WasCalled()) await Task.Delay(10);
            Assert.True(await call);
        }
        using var next = OneCopy.Take(folder);
        Assert.NotNull(next);
    }

    /// <summary>
    /// Steps upwards, absolute paths, a drive letter and the empty name are all refused with an
    /// exception, not trimmed to something usable.
    /// </summary>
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
