namespace Game.Tests.Backups;

/// <summary>
/// Two computers share one folder for backups, or each has its own and a program synchronises them now and then. The player plays, saves, and brings armies back in any
/// order. Each army carries a list of what it has lived through, which the game does not read: it shows whether an army was lost, and whether the page told the truth.
/// </summary>
[Collection(Worlds.Name)]
public sealed class TwoComputersTests : IDisposable
{
    readonly string work = Directory.CreateTempSubdirectory("vorn-computers-").FullName;
    readonly BackupAccount account = new(BackupAccount.Local, "K7QM3XRA9DTH", "Livia");

    /// <summary>The histories of all armies that must not be lost. An army may be lost if another one has lived through the same and more.</summary>
    readonly List<HashSet<string>> owed = [];

    /// <summary>Saved battles that have not ended yet, with the histories of their armies.</summary>
    readonly Dictionary<string, HashSet<string>> battles = [];

    /// <summary>For each computer's folder, the mark of the army that it backed up last.</summary>
    readonly Dictionary<string, string> made = [];

    int deeds;

    /// <summary>The names of all backups when the two folders were last made equal. If one is missing in a folder now, it was deleted there.</summary>
    HashSet<string> known = [];

    public void Dispose() => Directory.Delete(work, recursive: true);

    /// <summary>What the present army has lived through. The list is kept in a text of the player's file that the game only passes on.</summary>
    static HashSet<string> Lived
    {
        get => [.. PlayerData.FirstInGameTime.Split(' ', StringSplitOptions.RemoveEmptyEntries)];
        set => PlayerData.FirstInGameTime = string.Join(' ', value);
    }

    [Theory]
    [InlineData(1, 150, true, false)]
    [InlineData(2, 150, false, false)]
    [InlineData(3, 150, false, true)]
    public void No_army_is_lost_and_the_page_is_right(int seed, int acts, bool clockStands, bool isApart)
    {
        var dice = new Random(seed);
        var now = new DateTimeOffset(2026, 3, 14, 12, 0, 0, TimeSpan.Zero);
        while (acts > 0)
        {
            var computer = dice.Next(2) == 0 ? "first" : "second";
            var documents = Path.Combine(work, isApart ? $"documents of the {computer}" : "documents");
            if (isApart && dice.Next(2) == 0) Synchronise(Path.Combine(work, "documents of the first", "Vorn"), Path.Combine(work, "documents of the second", "Vorn"));
            using var game = new Headless(data: Path.Combine(work, computer), documents: documents);
            game.World.Clock.Source = () => now;
            Entrance.Open(game.World, new StartWish());
            game.RunUntil(static () => UIManager.GetCurrView() is ui_campSelect);
            account.SignIn();
            for (var left = dice.Next(1, 6); left > 0; left--, acts--)
            {
                if (!clockStands) now = now.AddMinutes(dice.Next(-30, 90));
                Act(game, dice);
                Check(game);
            }
        }
    }

    /// <summary>Two computers save a backup at the same moment. Each backup gets a number of its own, so that none is replaced.</summary>
    [Fact]
    public void Nobody_replaces_what_another_computer_stores_meanwhile()
    {
        for (var round = 0; round < 30; round++)
        {
            var (folder, place) = (Path.Combine(work, $"{round}"), BackupStore.PlaceOf(account.Type, account.Id, "vorn"));
            Parallel.For(0, 2, computer => new BackupStore(folder).Store(place, new(new(computer, DateTimeOffset.UnixEpoch), account.Id, new BackupPayload([(byte)computer], "version,").ToBytes())));
            Assert.Equal([0, 1], Directory.EnumerateFiles(folder).Select(static file => KeptBackup.Read(File.ReadAllBytes(file)).Facts.PlayTime).Order());
        }
    }

    /// <summary>Makes two folders equal, as programs do that synchronise them. If both have a new file of the same name, one gets another name.</summary>
    void Synchronise(string first, string second)
    {
        foreach (var (from, to) in new[] { (first, second), (second, first) })
        {
            Directory.CreateDirectory(from);
            Directory.CreateDirectory(to);
            foreach (var file in Directory.GetFiles(from))
            {
                var (name, other) = (Path.GetFileName(file), Path.Combine(to, Path.GetFileName(file)));
                if (!File.Exists(other) && known.Contains(name)) File.Delete(file);
                else if (!File.Exists(other)) File.Copy(file, other);
                else if (!File.ReadAllBytes(file).AsSpan().SequenceEqual(File.ReadAllBytes(other)))
                {
                    File.Copy(other, Path.ChangeExtension(other, null) + " (conflicted copy).backup");
                    File.Copy(file, other, overwrite: true);
                }
            }
        }
        known = [.. Directory.GetFiles(first).Concat(Directory.GetFiles(second)).Select(static file => Path.GetFileName(file))];
    }

    void Act(Headless game, Random dice)
    {
        switch (dice.Next(10))
        {
            case < 4:
                Play(dice.Next(1, 1_000_000), endsBattle: dice.Next(2) == 0);
                break;
            case 4:
                BeginBattle();
                break;
            case < 7:
                Do(game, end => game.World.New("computer").Add<FadeGroup>().Run(BackupRequests.Replace(account, end)));
                made[game.World.Folders.Data] = LastMark(ArmyMarks.Present);
                break;
            case < 9 when Backup() is { } save:
                Do(game, end => Restore.Bring(save, whyNot => end(whyNot == null)));
                break;
            default:
                var kept = KeptArmy.All();
                if (kept.Count > 0) Do(game, end => Restore.Bring(kept[dice.Next(kept.Count)], whyNot => end(whyNot == null)));
                break;
        }
    }

    void Play(int silver, bool endsBattle)
    {
        if (endsBattle && PendingBattle.Exists)
        {
            battles.Remove(File.ReadAllText(PendingBattle.File));
            PendingBattle.GiveUp();
        }
        PlayerData.Money = (PlayerData.Money + silver) % 1_000_000_000;
        Lived = [.. Lived, $"{++deeds}"];
        PlayerData.saveToFile();
        owed.RemoveAll(static army => army.IsSubsetOf(Lived));
        owed.Add(Lived);
    }

    void BeginBattle()
    {
        if (PendingBattle.Exists) return;
        var (file, battle) = (Global.mWritePath + "Level_101.assets", $"battle {++deeds}");
        File.WriteAllText(file, battle);
        battles.Add(battle, Lived);
        PendingBattle.Remember(file, 101);
        PlayerData.saveToFile();
    }

    static void Do(Headless game, Action<Action<bool>> deed)
    {
        bool? end = null;
        deed(isDone => end = isDone);
        game.RunUntil(() => end != null);
        Assert.True(end);
    }

    byte[]? Backup() => new BackupStore(BackupPlace.Folder).Newest(account.Place)?.Save;

    static HashSet<string> LivedIn(byte[] save) => PlayerData.LookInto(save, static () => Lived);

    void Check(Headless game)
    {
        List<(HashSet<string> Lived, string? Battle)> armies = [];
        foreach (var folder in ((string[])["first", "second"]).Select(name => Path.Combine(work, name)).Where(Directory.Exists)
            .SelectMany(static data => Directory.GetDirectories(data, "kept-army-*").Append(data)))
            if (((string[])["/gamedata.assets", "/army"]).Select(name => folder + name).FirstOrDefault(File.Exists) is { } file)
                armies.Add((LivedIn(File.ReadAllBytes(file)), File.Exists(folder + "/Level_101.assets") ? File.ReadAllText(folder + "/Level_101.assets") : null));
        Assert.All(battles, battle => Assert.Contains(armies, army => army.Battle == battle.Key && army.Lived.IsSupersetOf(battle.Value)));
        var there = Backup() is { } backup ? LivedIn(backup) : null;
        var backups = Directory.GetFiles(work, "*.backup", SearchOption.AllDirectories).ToLookup(Path.GetDirectoryName, static file => LivedIn(KeptBackup.Read(File.ReadAllBytes(file)).Save));
        armies.AddRange(backups.SelectMany(static folder => folder).Select(static army => (army, (string?)null)));
        Assert.All(owed, army => Assert.Contains(armies, other => other.Lived.IsSupersetOf(army)));
        // Each backup in the folder is in the newest one, in the army here, or in the list of kept armies.
        IReadOnlyList<ListedArmy>? kept = null;
        game.World.New("reader").Add<FadeGroup>().Run(KeptList.Read(account, found => kept = found));
        game.RunUntil(() => kept != null);
        HashSet<string>[] reachable = [Lived, there ?? [], .. kept!.Select(static army => LivedIn(army.Kept.Save))];
        Assert.All(backups[BackupPlace.Folder], army => Assert.Contains(reachable, army.IsSubsetOf));
        Assert.Equal(Truth(there), Page(game));
    }

    /// <summary>What the page has to say: how the armies stand to each other, which one is newer, and below each button what becomes of the other army.</summary>
    (string Sentence, bool IsHereNewer, bool IsBackupNewer, string BelowSave, string BelowBring) Truth(HashSet<string>? there)
    {
        var here = Lived;
        if (there == null) return BackupTraces.WasBackedUp ? Said("key_backupUnreached", false, false, "key_backupKeeps", "") : Said("key_backupOnlyHere", false, false, "key_backupKeeps", "");
        var (isAllThere, isAllHere) = (here.IsSubsetOf(there), there.IsSubsetOf(here));
        var sentence = (isAllThere, isAllHere) switch
        {
            (true, true) => "key_backupSame",
            (false, true) => "key_backupAhead",
            (true, false) => ArmyMarks.Present.Marks.Count > 0 && IsFromElsewhere ? "key_backupBehind" : "key_backupNewer",
            _ => here.Overlaps(there) ? "key_backupParted" : "key_backupStrangers",
        };
        return Said(sentence, isAllHere && !isAllThere, isAllThere && !isAllHere, isAllHere ? "key_backupKeeps" : "key_otherIsKept",
            isAllThere && !PendingBattle.Exists ? "key_armyIsInOther" : "key_armyIsKept");

        static (string, bool, bool, string, string) Said(string sentence, bool isHereNewer, bool isBackupNewer, string belowSave, string belowBring) =>
            (Msg.getMsgByKey(sentence), isHereNewer, isBackupNewer, Msg.getMsgByKey(belowSave), belowBring.Length == 0 ? "" : Msg.getMsgByKey(belowBring));
    }

    /// <summary>True unless this computer itself has backed up the army as it is in the newest backup. The other one may have stored that state again, without playing.</summary>
    bool IsFromElsewhere => made.GetValueOrDefault(World.Current.Folders.Data) != LastMark(Restore.PastOf(Backup()!)!);

    static string LastMark(ArmyPast army) => army.Marks is [.., var last] ? last : "";

    /// <summary>Opens the page for backups and reads it.</summary>
    static (string Sentence, bool IsHereNewer, bool IsBackupNewer, string BelowSave, string BelowBring) Page(Headless game)
    {
        var sheet = ui_backupView.showDialog()!.Object.Find("Canvas/Panel/bg")!;
        game.RunUntil(() => Words("Text").Length > 0 && Words("Text") != Msg.getMsgByKey("key_trs_checking"));
        var page = (Words("Text"), sheet.Find("here/newer")!.ActiveInScene, sheet.Find("kept/newer")!.ActiveInScene, Words("uploadKeeps"), Words("downloadKeeps"));
        UIManager.DestoryView(UIManager.getCurActiveDialog()!);
        game.RunUntil(static () => UIManager.getCurActiveDialog() == null);
        return page;

        string Words(string part) => sheet.Find(part) is { ActiveInScene: true } text ? text.Get<Text>()!.Content : "";
    }
}
