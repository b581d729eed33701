using System.Text;

namespace Game.Tests.Backups;

[Collection(Worlds.Name)]
public sealed class GiftCodeTests
{
    /// <summary>However often the player presses, only one request is sent. Its answer decides what he gets.</summary>
    [Theory]
    [InlineData("7", 3000)]
    [InlineData("5\r\n", 100)]
    [InlineData("8", 0)]
    [InlineData("error1 5", 0)]
    [InlineData(null, 0)]
    public void A_gift_is_granted_once_by_its_class(string? reply, int medals)
    {
        using var game = new Headless();
        game.World.Preferences.Set("backups", "https://test");
        Entrance.Open(game.World, new StartWish());
        game.RunUntil(static () => UIManager.GetCurrView() is ui_campSelect);
        if (reply != null) game.World.WebAnswers!["https://test" + BackupProtocol.Gift] = new(200, Encoding.UTF8.GetBytes(reply), "", true);
        var service = ui_Service.showDialog()!;
        game.Run(0.5f);
        var before = PlayerData.Medal;
        GiftCodes.Redeem!(service, "a&b c", static _ => { });
        GiftCodes.Redeem(service, "a&b c", static _ => { });
        game.Run(0.5f);
        Assert.Equal(before + medals, PlayerData.Medal);
        Assert.Equal(medals == 0, service.Alive());
    }

    /// <summary>A page that asks for a login answers in place of the server, as in many hotels. The gift must not be lost.</summary>
    [Theory]
    [InlineData("<html><title>Welcome</title>error</html>", 100)]
    [InlineData("error1", 100)]
    [InlineData("8", 100)]
    [InlineData("error0", 0)]
    public void Only_the_service_itself_ends_a_code(string reply, int medals)
    {
        using var game = new Headless();
        var store = new GiftCodeStore(BackupPlace.FolderIn(game.World.Folders.Documents));
        var code = store.Make(5);
        Entrance.Open(game.World, new StartWish());
        game.RunUntil(static () => UIManager.GetCurrView() is ui_campSelect);
        var (service, gold) = (game.World.OwnService!, PlayerData.Medal);
        foreach (var isLoggedIn in new[] { false, true })
        {
            game.World.OwnService = request => service(request) is var answer && isLoggedIn ? answer : new(200, Encoding.UTF8.GetBytes(reply), "", HasLength: true);
            var screen = ui_Service.showDialog()!;
            game.Run(0.5f);
            GiftCodes.Redeem!(screen, code, static _ => { });
            game.Run(0.5f);
            while (UIManager.getCurActiveDialog() is { } open)
            {
                UIManager.DestoryView(open);
                game.Run(0.5f);
            }
        }
        Assert.Equal(gold + medals, PlayerData.Medal);
    }

    /// <summary>
    /// A gift of 20 medals must not become one of 3000. A damaged gift is not used up, because the owner of the folder can repair it.
    /// </summary>
    [Fact]
    public void A_damaged_gift_is_none_and_one_from_before_is_good()
    {
        var folder = Directory.CreateTempSubdirectory("vorn-gift-").FullName;
        var store = new GiftCodeStore(folder);
        var code = store.Make(GiftCodeRequest.LeastClass);
        var path = Directory.GetFiles(folder).Single();
        var whole = File.ReadAllBytes(path);
        var damaged = Enumerable.Range(0, whole.Length * 8).Select(bit => (byte[])[.. whole[..(bit / 8)], (byte)(whole[bit / 8] ^ 1 << bit % 8), .. whole[(bit / 8 + 1)..]]);
        foreach (var file in damaged.Concat(Enumerable.Range(0, whole.Length).Select(length => whole[..length])))
        {
            File.WriteAllBytes(path, file);
            Assert.Throws<IOException>(() => store.Take(code));
        }
        File.WriteAllBytes(path, whole);
        Assert.Equal(GiftCodeRequest.LeastClass, store.Take(code));
        code = store.Make(5);
        path = Directory.GetFiles(folder, "*.gift").Single();
        // Older games expect a number in this file and nothing else.
        Assert.Equal(5, int.Parse(File.ReadAllText(path), System.Globalization.NumberStyles.None, System.Globalization.CultureInfo.InvariantCulture));
        File.WriteAllText(path, "5");
        Assert.Equal(5, store.Take(code));
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>The service has marked the code as used, but the connection breaks before the player gets the answer.</summary>
    [Fact]
    public void A_gift_whose_answer_was_lost_comes_when_its_code_is_typed_again()
    {
        using var game = new Headless();
        var code = new GiftCodeStore(BackupPlace.FolderIn(game.World.Folders.Documents)).Make(5);
        Entrance.Open(game.World, new StartWish());
        game.RunUntil(static () => UIManager.GetCurrView() is ui_campSelect);
        var (service, gold) = (game.World.OwnService!, PlayerData.Medal);
        foreach (var (isCut, medals) in new[] { (true, 0), (false, 100), (false, 100) })
        {
            game.World.OwnService = request => service(request) is var answer && isCut ? new(0, [], "", false) : answer;
            var screen = ui_Service.showDialog()!;
            game.Run(0.5f);
            GiftCodes.Redeem!(screen, TypedCode.Show(code), static _ => { });
            game.Run(0.5f);
            Assert.Equal(gold + medals, PlayerData.Medal);
            while (UIManager.getCurActiveDialog() is { } open)
            {
                UIManager.DestoryView(open);
                game.Run(0.5f);
            }
        }
    }

    /// <summary>
    /// The disk is full when the gold comes, and the game is closed. Typed again in the next run, the code pays. In the same run it counts
    /// as used.
    /// </summary>
    [Fact]
    public void A_gift_that_was_never_stored_comes_in_the_next_run()
    {
        if (!File.Exists("/dev/full")) return;
        var (data, documents) = (Directory.CreateTempSubdirectory("vorn-gift-").FullName, Directory.CreateTempSubdirectory("vorn-gift-").FullName);
        var code = new GiftCodeStore(BackupPlace.FolderIn(documents + "/")).Make(5);
        foreach (var isFull in new[] { true, false })
        {
            using var game = new Headless(data: data, documents: documents);
            Entrance.Open(game.World, new StartWish());
            game.RunUntil(static () => UIManager.GetCurrView() is ui_campSelect);
            var (gold, beside) = (PlayerData.Medal, PlayerData.SavePath + SafeFile.NewEnding);
            if (isFull) File.CreateSymbolicLink(beside, "/dev/full");
            foreach (var total in new[] { 100, 100 })
            {
                var screen = ui_Service.showDialog()!;
                game.Run(0.5f);
                GiftCodes.Redeem!(screen, code, static _ => { });
                game.Run(0.5f);
                Assert.Equal(gold + total, PlayerData.Medal);
                while (UIManager.getCurActiveDialog() is { } open)
                {
                    UIManager.DestoryView(open);
                    game.Run(0.5f);
                }
                // This link leads to a full disk. Each attempt to save removes it, so it is made again.
                if (isFull && !Path.Exists(beside)) File.CreateSymbolicLink(beside, "/dev/full");
            }
        }
        Directory.Delete(data, recursive: true);
        Directory.Delete(documents, recursive: true);
    }

    /// <summary>The player can cancel a request to a server that does not answer. A later answer does nothing.</summary>
    [Fact]
    public void A_request_can_be_given_up()
    {
        using var silent = new System.Net.Sockets.TcpListener(System.Net.IPAddress.Loopback, 0);
        silent.Start();
        using var game = new Headless(online: true);
        game.World.Preferences.Set("backups", $"http://{silent.LocalEndpoint}");
        Entrance.Open(game.World, new StartWish());
        game.RunUntil(static () => UIManager.GetCurrView() is ui_campSelect);
        var service = ui_Service.showDialog()!;
        game.Run(0.5f);
        game.Type("a");
        game.Press(Key.Enter);
        game.Run(1);
        Assert.IsType<MsgDialog>(UIManager.getCurActiveDialog());
        game.Press(Key.Escape);
        game.Run(0.5f);
        Assert.Same(service, UIManager.getCurActiveDialog());
        game.Press(Key.Escape);
        game.Run(0.5f);
        Assert.False(service.Alive());
    }
}
