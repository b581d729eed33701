/*
 * Starts a real BackupServer on loopback for each test, over a temporary folder that is deleted
 * afterwards, and checks it from three sides. Headless games made by Computer go through
 * BackupRequests, with Ask waiting for the answer. Plain HTTP requests put together from Fields,
 * BodyOf and Upload send what a game would not, such as cut or mismatched bodies. Some tests open
 * BackupStore or GiftCodeStore on the server's own folder, or change its files, while the server
 * runs, so the next request must see what is on the disk then.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Microsoft.AspNetCore.Connections;
using Server;

namespace Game.Tests.Backups;

/// <summary>Tests the real backup server with requests over this machine's network.</summary>
[Collection(Worlds.Name)]
public sealed class ServerTests : IAsyncLifetime
{
    /// <summary>
    /// xUnit makes a new instance for each test case, so no case sees the files of another.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("vorn-server-").FullName;
    readonly HttpClient client = new();
    /// <summary>
    /// Null until InitializeAsync has run, which xUnit awaits before the test method.
    /// </summary>
    BackupServer server = null!;

    /// <summary>
    /// Port 0 lets the system pick a free port, so tests must take the real one from
    /// server.Address.
    /// </summary>
    public async Task InitializeAsync() => server = await BackupServer.Start(folder, port: 0, Reach.ThisMachine);

    /// <summary>
    /// The server is stopped before its folder is deleted, so that no request is still using a file
    /// there.
    /// </summary>
    public async Task DisposeAsync()
    {
        client.Dispose();
        await server.DisposeAsync();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Opens a game with files of its own, as on another computer. Frames are short, so that time limits leave the server enough time.
    /// </summary>
    Headless Computer()
    {
        var game = new Headless(online: true) { FrameSeconds = 0.001f };
        GameLoader.initData();
        // Authority is the address without its scheme, only host and port. Such a place must be
        // refused, while the whole address on the next line is accepted.
        Assert.Throws<ArgumentException>(() => BackupPlace.Choose(new Uri(server.Address).Authority));
        BackupPlace.Choose(server.Address);
        return game;
    }

    /// <summary>
    /// Runs a request as a coroutine on the game's MianCamera and plays frames until it calls back.
    /// The sleep gives the server real time between two checks; without it the game's clock could
    /// run through a time limit before the server has answered.
    /// </summary>
    static T Ask<T>(Headless game, Func<Action<T>, IEnumerator<Wait>> request)
    {
        // A flag of its own says that the answer has come, because null is a valid answer:
        // Download gives it when there is no backup.
        var (isThere, answer) = (false, default(T)!);
        game.World.Find<MianCamera>()!.Run(request(found => (isThere, answer) = (true, found)));
        game.RunUntil(() =>
        {
            Thread.Sleep(1);
            return isThere;
        });
        return answer;
    }

    [Fact]
    public void An_army_goes_to_another_computer()
    {
        // The name holds letters outside ASCII as well as & and +, which have a meaning in a query
        // string. It comes back unchanged only if it is escaped on the way.
        var account = BackupAccount.New("Zoë & Söhne + 1");
        byte[] army;
        using (var game = Computer())
        {
            Assert.Equal(BackupFinding.None, Ask<BackupReply>(game, answer => BackupRequests.Query(account, answer)).Finding);
            // The play time has a fraction on purpose: 3600.9 must come back as 3600, so it is cut
            // off and not rounded to 3601.
            Assert.Null(Ask<byte[]?>(game, answer => BackupRequests.Download(account, answer)));
            (PlayerData.Money, PlayerData.m_playTime) = (321, 3600.9);
            army = PlayerData.ToImage();
            Assert.True(Ask<bool>(game, answer => BackupRequests.Upload(account, army, PlayerData.m_playTime, answer)));
        }
        // This second game has files of its own, so the army can reach it only through the server.
        using (var game = Computer())
        {
            var facts = Ask<BackupReply>(game, answer => BackupRequests.Query(account, answer)).Facts!;
            Assert.Equal((3600, account.Name), (facts.PlayTime, facts.Name));
            Assert.InRange(facts.Saved, DateTimeOffset.Now.AddMinutes(-1), DateTimeOffset.Now);
            Assert.Equal(army, Ask<byte[]?>(game, answer => BackupRequests.Download(account, answer)));
            // The name stays the same and only the id is new, so this shows that a name alone
            // finds no backup.
            Assert.Equal(BackupFinding.None, Ask<BackupReply>(game, answer => BackupRequests.Query(account with { Id = TypedCode.New() }, answer)).Finding);
        }
        // The server's folder must not reveal anybody's key.
        Assert.DoesNotContain(Directory.GetFiles(folder), file => file.Contains(account.Id) || Encoding.Latin1.GetString(File.ReadAllBytes(file)).Contains(account.Id));
    }

    /// <summary>Another service may end its answer with anything.</summary>
    [Theory, InlineData("|"), InlineData("|more"), InlineData("|name"), InlineData("|a=b=c|d")]
    public void The_third_part_of_an_answer_spoils_nothing(string rest) =>
        Assert.Equal((5, ""), BackupProtocol.Read("playTime=5|saveTime=1" + rest) is var facts ? (facts.PlayTime, facts.Name) : default);

    /// <summary>
    /// Without a digest the right one is worked out from the id and the game, which must be the
    /// same "vorn" as in the query. The id is put in unescaped, so callers can pass one like
    /// "../A".
    /// </summary>
    static string Fields(string id, string digest = "") => $"?accountType=GameCenter&accountid={id}&game=vorn&platom=editor"
        + $"&md5={Uri.EscapeDataString(digest.Length > 0 ? digest : BackupProtocol.DigestOf(id, "vorn"))}&playerName=x&playTime=5&appversion=3";

    Task<HttpResponseMessage> Upload(string fields, byte[] body, string? address = null) =>
        client.PostAsync((address ?? server.Address) + BackupProtocol.Upload + fields, new MultipartFormDataContent { { new ByteArrayContent(body), BackupProtocol.File, "x.dat" } });

    /// <summary>
    /// Both the content and the length depend on the number: 2 gives 502 bytes of value 2. So no
    /// two backups can be taken for each other.
    /// </summary>
    static byte[] BodyOf(int number) => new BackupPayload([.. Enumerable.Repeat((byte)number, 500 + number)], "version,").ToBytes();

    async Task<byte[]> Download(string id) => await (await client.PostAsync(server.Address + BackupProtocol.Download + Fields(id), null)).Content.ReadAsByteArrayAsync();

    /// <summary>An upload that was cut off, does not fit its account or is far too large leaves the old backup as it is.</summary>
    [Fact]
    public async Task Nothing_wrong_takes_the_place_of_a_backup()
    {
        var whole = BodyOf(1);
        Assert.Contains("success", await (await Upload(Fields("A"), whole)).Content.ReadAsStringAsync());

        Assert.Equal("error0", await (await Upload(Fields("A"), whole[..^20])).Content.ReadAsStringAsync());
        Assert.Equal("error0", await (await Upload(Fields("A", "other"), whole)).Content.ReadAsStringAsync());
        Assert.Equal("error0", await (await Upload("?accountid=A", whole)).Content.ReadAsStringAsync());
        // A bare socket is needed here, since HttpClient would send a matching length. The head
        // promises 900 bytes, but only the part's header and 300 bytes follow before the socket is
        // closed.
        using (var socket = new TcpClient())
        {
            await socket.ConnectAsync(IPAddress.Loopback, new Uri(server.Address).Port);
            var head = $"POST {BackupProtocol.Upload}{Fields("A")} HTTP/1.1\r\nHost: x\r\nContent-Type: multipart/form-data; boundary=b\r\nContent-Length: 900\r\n\r\n"
                + "--b\r\nContent-Disposition: form-data; name=gamedata; filename=x\r\n\r\n";
            await socket.GetStream().WriteAsync((byte[])[.. Encoding.ASCII.GetBytes(head), .. BodyOf(2)[..300]]);
        }
        try
        {
            Assert.Equal(HttpStatusCode.BadRequest, (await Upload(Fields("A"), new byte[BackupProtocol.LargestBackup * 2])).StatusCode);
        }
        catch (HttpRequestException)
        {
            // The server may close the connection before all of the upload is sent.
        }
        Assert.Equal(whole, await Download("A"));
        // Only the headers are awaited. If HttpClient buffered the body, it would work out a
        // length itself, and the test could not tell whether the server had sent one.
        using var request = new HttpRequestMessage(HttpMethod.Post, server.Address + BackupProtocol.Download + Fields("../A"));
        using var none = await client.SendAsync(request, HttpCompletionOption.ResponseHeadersRead);
        Assert.Null(none.Content.Headers.ContentLength);
    }

    [Fact]
    public async Task The_last_three_backups_are_kept_and_an_earlier_one_can_count_again()
    {
        foreach (var number in new[] { 1, 2, 3, 4 }) await Upload(Fields("A"), BodyOf(number));
        // Four were stored and three files remain, so the first has gone. From here the order is
        // 2, 3, 4 with 4 as the newest.
        Assert.Equal(3, Directory.GetFiles(folder).Length);
        var store = new BackupStore(folder);
        var place = BackupStore.PlaceOf("GameCenter", "A", "vorn");
        // Each call makes the backup before the current one count: 4 gives way to 3, 3 to 2, and 2
        // to 4 again. After three calls 4 is the newest once more and 3 comes before it, on which
        // the last check relies.
        foreach (var number in new[] { 3, 2, 4 })
        {
            store.BringBackEarlier(place);
            Assert.Equal(BodyOf(number), await Download("A"));
        }
        // The newest backup is damaged, as by a failing disk. So the one before it is sent.
        var newest = Directory.GetFiles(folder).Max()!;
        // The newest backup is the file whose name sorts highest.
        File.WriteAllBytes(newest, File.ReadAllBytes(newest)[..^9]);
        Assert.Equal(BodyOf(3), await Download("A"));
    }

    /// <summary>The owner reads once what is wrong, with the folder or the file, and again when it comes back after a backup was stored.</summary>
    [Fact]
    public async Task The_owner_reads_why_nothing_can_be_kept()
    {
        // The server may report from any of its threads, so the lines go into a concurrent queue.
        var lines = new ConcurrentQueue<string>();
        var place = Path.Combine(folder, "drive");
        await using var own = await BackupServer.Start(place, port: 0, Reach.ThisMachine, tell: lines.Enqueue);
        var gift = new GiftCodeStore(place).Make(5);
        var file = Directory.GetFiles(place).Single();
        File.WriteAllText(file, "");
        // Two requests meet the same damaged file, and two accounts below meet the same missing
        // folder, yet each trouble may give only one line.
        for (var time = 0; time < 2; time++) Assert.Equal("error1", await client.GetStringAsync($"{own.Address}{BackupProtocol.Gift}?code={gift}"));
        Directory.Delete(place, recursive: true);
        foreach (var id in new[] { "A", "B" }) Assert.Equal("error1", await Store(id));
        Assert.Equal([$"{file} is damaged", $"{place} is missing"], lines);

        Directory.CreateDirectory(place);
        // The stored backup ends the trouble. When the folder goes missing again, that is told
        // anew, as the third line.
        Assert.Equal("success", await Store("A"));
        Directory.Delete(place, recursive: true);
        Assert.Equal("error1", await Store("A"));
        Assert.Equal(3, lines.Count);

        async Task<string> Store(string id) => await (await Upload(Fields(id), BodyOf(1), own.Address)).Content.ReadAsStringAsync();
    }

    /// <summary>Behind a proxy each player is counted by himself. Players who have a backup on the server can always store another.</summary>
    [Fact]
    public async Task One_caller_cannot_fill_the_disk()
    {
        const int more = 3;
        var answers = new List<string>();
        for (var account = 0; account < Callers.MostNewAccounts + more; account++) answers.Add(await For("203.0.113.7", $"A{account}"));
        Assert.Equal(Callers.MostNewAccounts, answers.Count("success".Equals));
        // The last new account was over the limit. A0 already has a backup, so it gets through
        // from the same address, and B comes from another address with a count of its own.
        Assert.Equal(["error1", "success", "success"], [answers[^1], await For("203.0.113.7", "A0"), await For("198.51.100.2", "B")]);

        async Task<string> For(string player, string id)
        {
            using var request = new HttpRequestMessage(HttpMethod.Post, server.Address + BackupProtocol.Upload + Fields(id));
            // The last address in the header must count, since a proxy adds the one it saw at the
            // end. The first is the same for both players: if it counted, B would be refused too.
            request.Headers.Add("X-Forwarded-For", "10.9.9.9, " + player);
            request.Content = new MultipartFormDataContent { { new ByteArrayContent(BodyOf(1)), BackupProtocol.File, "x.dat" } };
            return await (await client.SendAsync(request)).Content.ReadAsStringAsync();
        }
    }

    /// <summary>Some callers begin a request and never end it. Those of this machine are not counted by address, so they stand for callers from everywhere.</summary>
    [Fact]
    public async Task Slow_callers_shut_nobody_out()
    {
        const int most = 12;
        await using var small = await BackupServer.Start(folder, port: 0, Reach.ThisMachine, most);
        var slow = new List<TcpClient>();
        // One connection more than the limit is opened, 13 for 12, so at least one has to give way
        // even before the players come.
        for (var caller = 0; caller <= most; caller++)
        {
            var connection = new TcpClient();
            await connection.ConnectAsync(IPAddress.Loopback, new Uri(small.Address).Port);
            await connection.GetStream().WriteAsync("GET / HTTP/1.1\r\nHost:"u8.ToArray());
            slow.Add(connection);
        }
        for (var player = 0; player < 3; player++)
        {
            // A new client for each player forces a new connection instead of reusing an open one.
            using var own = new HttpClient { Timeout = TimeSpan.FromSeconds(5) };
            Assert.Equal("null", await own.GetStringAsync(small.Address + BackupProtocol.Query + Fields($"player {player}")));
        }
        // The connection that came first has waited longest, so it was closed.
        Assert.True(await IsClosed(slow[0]));
        foreach (var connection in slow) connection.Dispose();

        // Some systems say that the other side has gone, others that nothing more comes.
        static async Task<bool> IsClosed(TcpClient connection)
        {
            try
            {
                // Reading 0 bytes means that the other side has closed. If the connection is still
                // open after five seconds, the TimeoutException is not caught and fails the test.
                return await connection.GetStream().ReadAsync(new byte[1]).AsTask().WaitAsync(TimeSpan.FromSeconds(5)) == 0;
            }
            catch (IOException)
            {
                return true;
            }
        }
    }

    /// <summary>A router that forwards the port leads callers from everywhere to a private address, so their own address counts. A proxy on this machine is answered.</summary>
    [Theory]
    [InlineData("203.0.113.7", false), InlineData("::ffff:203.0.113.7", false), InlineData("2001:db8::7", false), InlineData("172.32.0.1", false)]
    [InlineData("127.0.0.1", true), InlineData("::1", true), InlineData("::ffff:192.168.1.9", true), InlineData("10.1.2.3", true), InlineData("169.254.3.4", true), InlineData("fd12::7", true)]
    public async Task Only_callers_nearby_are_answered(string caller, bool isNear)
    {
        foreach (var (reach, isExpected) in new[] { (Reach.Nearby, isNear), (Reach.Everybody, true) })
        {
            var isServed = false;
            var (here, there) = (new IPEndPoint(IPAddress.Parse("192.168.1.5"), 8642), new IPEndPoint(IPAddress.Parse(caller), 50_000));
            var connection = new DefaultConnectionContext("a") { LocalEndPoint = here, RemoteEndPoint = there };
            // The second argument runs only if the caller is admitted. Each call gets a new limit
            // of one, so an earlier caller takes no place from the next.
            await BackupServer.Admit(connection, _ => Task.FromResult(isServed = true), reach, new(static () => DateTimeOffset.Now), new(most: 1));
            Assert.Equal(isExpected, isServed);
        }
    }

    /// <summary>The date must be that of the player's own time zone, where the day may have begun already.</summary>
    [Fact]
    public async Task The_date_is_the_one_where_the_player_is()
    {
        // The offsets -11 and 13 are 24 hours apart, so their dates differ at any time of day, and
        // a server that ignored the offset would fail.
        foreach (var hours in new[] { -11, 0, 13 })
        {
            var there = DateTime.UtcNow.AddHours(hours);
            var told = await client.GetStringAsync($"{server.Address}{BackupProtocol.Date}?offsetMill={hours * 3_600_000}&retFormet=YMD");
            // Months count from 0, so March is told as 2. The date a minute later is accepted too,
            // in case midnight passes during the request.
            Assert.Contains(told, new[] { there, there.AddMinutes(1) }.Select(static day => $"{day.Year},{day.Month - 1},{day.Day}"));
        }
    }

    [Fact]
    public async Task A_gift_code_works_once_however_it_is_written()
    {
        var code = new GiftCodeStore(folder).Make(5);
        var typed = Uri.EscapeDataString($" {TypedCode.Show(code).ToLowerInvariant()} ");
        var answers = await Task.WhenAll(Enumerable.Range(0, 8).Select(_ => client.GetStringAsync($"{server.Address}{BackupProtocol.Gift}?pf=ios&pkg=vorn&code={typed}")));
        // Any of the eight simultaneous requests may win, so the answers are sorted before they
        // are compared: one gets the 5, seven learn that the code is used.
        Assert.Equal(["5", .. Enumerable.Repeat(BackupProtocol.Used, 7)], answers.Order());
        // An offset too large for any date must get an error as its answer.
        Assert.Equal("error0", await client.GetStringAsync($"{server.Address}{BackupProtocol.Date}?offsetMill={long.MinValue}"));
    }
}
