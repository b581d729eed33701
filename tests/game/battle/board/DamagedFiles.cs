namespace Game.Tests.Battle;

static class DamagedFiles
{
    /// <summary>Puts a file in the place of another that Linux lets nobody read, whoever asks. False where there is none.</summary>
    public static bool Forbid(string path)
    {
        const string forbidden = "/proc/sys/vm/drop_caches";
        if (!File.Exists(forbidden)) return false;
        File.Delete(path);
        File.CreateSymbolicLink(path, forbidden);
        return true;
    }

    /// <summary>Reads copies of a battle's file with missing ends and changed bytes. Each copy has to load, or be refused with a sentence.</summary>
    /// <returns>How many copies were refused.</returns>
    public static int Refused(World world, byte[] file, int copies, int flips)
    {
        var (dice, refused) = (new Random(1), 0);
        for (var i = 0; i < copies; i++)
        {
            var damaged = file[..(i % 3 == 0 ? dice.Next(file.Length) : file.Length)];
            for (var left = i % 3 * flips; left > 0; left--) damaged[dice.Next(damaged.Length)] = (byte)dice.Next(256);
            var board = world.New("board");
            try
            {
                BoardData.Read(damaged, board);
            }
            catch (InvalidDataException refusal)
            {
                Assert.Contains(' ', refusal.Message);
                refused++;
            }
            board.Destroy();
        }
        return refused;
    }
}
