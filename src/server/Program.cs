/*
 * Runs the server from the command line. The arguments are read into one object, and then one of
 * four things is done, tried in this order: help, gift code, earlier backup, serving. The first
 * three end at once, while serving goes on until the server reports its end. The helpers throw
 * when something is wrong, and the one catch here turns that into a line on the error output and
 * an exit code.
 */
using System.Globalization;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using Platform;
using Server;

try
{
    var arguments = ServerArguments.Read(args);
    if (arguments.WantsHelp) Console.WriteLine(ServerArguments.Help);
    else if (arguments.Code is { } rewardClass) MakeCode(arguments.Folder, rewardClass);
    else if (arguments.Earlier is { } name) BringBackEarlier(new(arguments.Folder), name);
    else await Serve(arguments);
    return 0;
}
catch (Exception exception) when (exception is ArgumentException or IOException or UnauthorizedAccessException)
{
    Console.Error.WriteLine(exception.Message);
    // 2 stands for wrong arguments, among them a name that fits no backup or several; 1 stands for
    // a file or a permission that failed. Exceptions of other kinds are not caught here.
    return exception is ArgumentException ? 2 : 1;
}

static void MakeCode(string folder, int rewardClass)
{
    Console.WriteLine(TypedCode.Show(new GiftCodeStore(folder).Make(rewardClass)));
    Console.WriteLine($"It lies in {Folders.InWords(folder)}.\nOnly games and servers that use this folder take it.");
}

static async Task Serve(ServerArguments arguments)
{
    // The server's messages go to the error output, so that standard output holds only what the
    // players need. The server is disposed when this method ends, even by an exception.
    await using var server = await BackupServer.Start(arguments.Folder, arguments.Port, arguments.Everywhere ? Reach.Everybody : Reach.Nearby, tell: Console.Error.WriteLine);
    Console.WriteLine($"Backups lie in {Folders.InWords(arguments.Folder)}.\nEach player starts his game once with one of these:");
    // The port comes from the running server and not from the arguments, because --port 0 is
    // accepted and leaves the choice of a free port to the system.
    foreach (var address in Addresses(new Uri(server.Address).Port)) Console.WriteLine($"  --backups {address}");
    Console.WriteLine(arguments.Everywhere ? "Whoever reaches this machine is answered." : "Only this machine and the private network around it are answered.");
    await server.WaitForEnd();
}

// The server's addresses for other machines in the same network; the one for this machine comes last. Games call no other addresses without
// encryption.
static IEnumerable<string> Addresses(int port) =>
    from card in NetworkInterface.GetAllNetworkInterfaces()
    where card.OperationalStatus == OperationalStatus.Up
    orderby card.NetworkInterfaceType == NetworkInterfaceType.Loopback
    from address in card.GetIPProperties().UnicastAddresses
    where address.Address.AddressFamily == AddressFamily.InterNetwork
    let here = $"http://{address.Address}:{port}"
    where WebRequest.IsSafe(here)
    select here;

static void BringBackEarlier(BackupStore store, string name)
{
    // Two players may have the same name, so the beginning of a backup's file name is accepted, too.
    var found = store.All().Where(account => HasName(account) || FileBeginsWithIt(account)).ToArray();
    if (found.Length == 0)
    {
        var names = store.All().Select(static account => Readable(account.Backup.Facts.Name)).Order();
        throw new ArgumentException($"Nobody called \"{name}\" has a backup here. There are: {string.Join(", ", names)}.");
    }
    if (found.Length > 1)
    {
        // These eight letters are what the user types next: FileBeginsWithIt accepts them, as it
        // asks for at least four. A Place must therefore have eight characters or more.
        var choice = found.Select(static account => $"  {account.Place[..8]}  saved {TimeOf(account.Backup)}");
        throw new ArgumentException($"Several are called \"{name}\". Take the letters before one of them:\n" + string.Join('\n', choice));
    }
    // Null from the store means that there was nothing to go back to. That is no fault, so the
    // exit code stays 0.
    Console.WriteLine(store.BringBackEarlier(found[0].Place) is { } earlier ? $"The backup from {TimeOf(earlier)} counts again." : "There is no earlier backup.");

    bool HasName((string Place, KeptBackup Backup) account) => account.Backup.Facts.Name.Equals(name, StringComparison.CurrentCultureIgnoreCase);

    // Something shorter, such as "Ann", is compared with players' names only. Unlike there, upper
    // and lower case matter here.
    bool FileBeginsWithIt((string Place, KeptBackup Backup) account) => name.Length >= 4 && account.Place.StartsWith(name, StringComparison.Ordinal);
}

// Removes control characters from a name that a player has chosen, because a terminal would obey them.
static string Readable(string name) => string.Concat(name.Where(static letter => char.GetUnicodeCategory(letter) is not (UnicodeCategory.Control or UnicodeCategory.Format)));

static string TimeOf(KeptBackup backup) => backup.Facts.Saved.ToLocalTime().ToString("yyyy-MM-dd HH:mm");
