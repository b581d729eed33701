/*
 * Checks that files, downloads and backups are taken whole or not at all. Writers from FileUtils
 * replace a file only on Save or Close and keep the version before beside it. Readers compare
 * stated lengths with the bytes that are there, and downloads run against answers laid out in
 * WebAnswers.
 */
namespace Game.Tests.Framework;

[Collection(Worlds.Name)]
public sealed class FileTests : IDisposable
{
    readonly Headless game = new();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_file_that_was_not_finished_leaves_the_old_one()
    {
        var path = game.World.Folders.Data + "state";
        using (var writer = FileUtils.CreateFileWithBinary(path))
        {
            writer.Write(7);
            writer.Save();
        }
        // Disposing without Save or Close drops what was written, so the 7 from before stays, as
        // four bytes with the lowest first.
        using (var writer = FileUtils.CreateFileWithBinary(path)) writer.Write(8L);
        Assert.Equal([7, 0, 0, 0], FileUtils.getFileBinaryData(path));

        var closed = FileUtils.CreateFileWithBinary(path);
        closed.Write(9);
        closed.Close();
        Assert.Equal([9, 0, 0, 0], FileUtils.getFileBinaryData(path));

        // The version before stays beside the file, also when somebody saves and then closes.
        var both = FileUtils.CreateFileWithBinary(path);
        both.Write(10);
        both.Save();
        both.Close();
        // The version before is 9. If Close replaced the file a second time after Save, 10 would
        // stand here and the older state would be lost.
        Assert.Equal([9, 0, 0, 0], FileUtils.getFileBinaryData(path + SafeFile.PreviousEnding));
    }

    /// <summary>
    /// The first four bytes give the length, lowest byte first. Of the two bytes that follow, 2
    /// fits, 3 is too many, and four times 255 is -1.
    /// </summary>
    [Theory]
    [InlineData(new byte[] { 2, 0, 0, 0, 5, 6 }, true)]
    [InlineData(new byte[] { 3, 0, 0, 0, 5, 6 }, false)]
    [InlineData(new byte[] { 255, 255, 255, 255, 5, 6 }, false)]
    public void A_record_is_no_longer_than_its_file(byte[] bytes, bool whole)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        if (whole) Assert.Equal([5, 6], FileUtils.ReadDataFromReader(reader));
        else Assert.Throws<InvalidDataException>(() => FileUtils.ReadDataFromReader(reader));
    }

    [Theory]
    [InlineData(200, true, 1, "success")]
    [InlineData(200, false, 0, "no backup")]
    [InlineData(404, true, 0, "the server answered 404")]
    public void A_download_without_a_length_is_a_message(int status, bool hasLength, int state, string message)
    {
        // The key holds the escaped address: "a&b" must be sent as a%26b, or this answer is not
        // found.
        game.World.WebAnswers!["https://test/get?id=a%26b"] = new(status, "no backup"u8.ToArray(), status == 200 ? "" : $"the server answered {status}", hasLength);
        // State -1 is none of the expected results, so a callback that never ran fails the test.
        var heard = (State: -1, Message: "");

        game.World.Find<MianCamera>()!.Run(HttpUtils.DownLoadFile("https://test/get", new Dictionary<string, string> { ["id"] = "a&b" }, (answer, _, text) => heard = (answer, text)));
        game.Run(0.1f);

        Assert.Equal((state, message), heard);
    }

    [Fact]
    public void A_backup_that_did_not_arrive_whole_is_none()
    {
        var bytes = new BackupPayload([1, 2, 3], "version,1").ToBytes();
        var read = BackupPayload.Read(bytes);
        Assert.Equal([1, 2, 3], read.Save);
        Assert.Equal("version,1", read.Version);

        // Tries each shorter length from 0 on; the range makes a copy, so bytes stays whole for
        // the next step.
        for (var length = 0; length < bytes.Length; length++) Assert.Throws<InvalidDataException>(() => BackupPayload.Read(bytes[..length]));
        // Byte 7 is the top byte of a length, so 0x80 sets its sign bit.
        bytes[7] = 0x80; // a length below 0
        Assert.Throws<InvalidDataException>(() => BackupPayload.Read(bytes));
    }
}
