/*
 * Drives the page for backups through a headless game, from sign-in to storing, fetching and
 * choosing a kept army, and checks its texts, its buttons and the stored files. Computer starts a
 * game up to the title and opens the page. Press, Agree and Until then click and let frames pass
 * until the awaited state is there. Games with the same name share a data folder, and games of one
 * test share a documents folder, so a test can close a game and go on in the next. PlayerData,
 * BackupAccount and UIManager are static, so a game must be disposed before the next one starts.
 */
using Server;

namespace Game.Tests.Backups;

/// <summary>The page for backups, with two data folders that play the part of two computers.</summary>
[Collection(Worlds.Name)]
public sealed class BackupScreenTests : IDisposable
{
    /// <summary>
    /// Holds a data folder for each computer name and one documents folder for them together.
    /// Without a server, a backup gets from one computer to the other through the latter.
    /// </summary>
    readonly string work = Directory.CreateTempSubdirectory("vorn-computers-").FullName;

    /// <summary>
    /// The games are disposed at the end of their using scopes in the tests, so they no longer run
    /// when their folders go.
    /// </summary>
    public void Dispose() => Directory.Delete(work, recursive: true);

    /// <summary>
    /// Demands that the page is the topmost dialog. While a MsgDialog lies over it, this fails, and
    /// so does Part.
    /// </summary>
    static ui_backupView Screen => Assert.IsType<ui_backupView>(UIManager.getCurActiveDialog());
    /// <summary>
    /// The path starts below the page's background. A wrong name gives null, which shows up only
    /// where the result is used.
    /// </summary>
    static SceneObject Part(string name) => Screen.Object.Find("Canvas/Panel/bg/" + name)!;

    /// <summary>Opens the game on another computer, up to its title. Frames are short, so that time limits leave a server enough time.</summary>
    Headless Computer(string name, string? server = null)
    {
        // At 0.002 seconds a frame, one second of game time takes 500 frames instead of 60. With
        // the pause in Until, a real server gets far more real time before a limit of the game
        // runs out.
        var game = new Headless(data: Path.Combine(work, name), documents: Path.Combine(work, "documents"), online: server != null) { FrameSeconds = server == null ? 1 / 60f : 0.002f };
        // The place is chosen before the game opens, so that the title and the page already ask
        // the server.
        if (server != null) BackupPlace.Choose(server);
        Entrance.Open(game.World, new StartWish());
        Until(game, static () => UIManager.GetCurrView() is ui_campSelect);
        ui_backupView.showDialog();
        game.Run(0.5f);
        return game;
    }

    /// <summary>
    /// Without prepared web answers, a reply comes over the network in real time. The pause of a
    /// millisecond keeps the simulated time from running far ahead of it.
    /// </summary>
    static void Until(Headless game, Func<bool> condition) => game.RunUntil(() =>
    {
        if (game.World.WebAnswers == null) Thread.Sleep(1);
        return condition();
    });

    /// <summary>
    /// A new page has to ask for the backup again and compares it with the army of this moment. The
    /// page must be the topmost dialog when this is called.
    /// </summary>
    static void Reopen(Headless game)
    {
        UIManager.DestoryView(Screen);
        game.Run(0.5f);
        ui_backupView.showDialog();
        game.Run(0.5f);
    }

    /// <summary>
    /// Waits until no other dialog covers the page and the button can be seen, so it may follow a
    /// step that is still under way. It does not wait for what the click sets off.
    /// </summary>
    static void Press(Headless game, string button)
    {
        Until(game, () => UIManager.getCurActiveDialog() is ui_backupView && Part(button).ActiveInScene);
        game.Run(0.1f);
        game.Click(Part(button));
    }

    /// <summary>
    /// Answers the next question with its OK button. The question may appear late, because the page
    /// can ask the service first. The frames afterwards give the dialog time to close.
    /// </summary>
    static void Agree(Headless game)
    {
        Until(game, static () => UIManager.getCurActiveDialog() is MsgDialog);
        game.Run(0.3f);
        game.Click(Assert.IsType<MsgDialog>(UIManager.getCurActiveDialog()).getOkBtn());
        game.Run(0.3f);
    }

    /// <summary>
    /// Without a server, the second computer finds the account in the shared folder. With one, the
    /// code must be typed there.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public async Task An_army_moves_to_another_computer_and_back(bool hasServer)
    {
        // Port 0 lets the system pick a free port, which is then read from Address. Without a
        // server the variable is null, and await using skips the disposal of null.
        await using var server = hasServer ? await BackupServer.Start(Path.Combine(work, "server"), port: 0, Server.Reach.ThisMachine) : null;
        string code;
        using (var game = Computer("first", server?.Address))
        {
            PlayerData.Money = 777;
            PlayerData.m_playTime = 7200;
            Press(game, "content/btn_loginGamecenter");
            game.Type("Livia");
            game.Press(Key.Enter);
            // With a server, one more message follows the new account and must be confirmed before
            // the page can be used.
            if (hasServer) Agree(game);
            Press(game, "btn_upload");
            Agree(game);
            // The button for fetching appears once a backup exists, so this waits for the end of
            // the upload. Only then may the game be closed.
            Until(game, static () => Part("btn_download").ActiveInScene);
            code = BackupAccount.Current!.Id;
        }
        using (var game = Computer("second", server?.Address))
        {
            if (hasServer)
            {
                Press(game, "content/btn_code");
                // A fresh code is well formed but belongs to no account, so the refusal comes from
                // the lookup and not from the check of its form.
                game.Type(TypedCode.New());
                game.Press(Key.Enter);
                Until(game, static () => Part("content/hint").Get<Text>()!.Content == Msg.getMsgByKey("key_noSuchCode"));
                Assert.Null(BackupAccount.Current);
                // The code is entered as it is shown to the player, but in small letters. The
                // comparison of the Id below proves that it is brought back to its stored form.
                Part("content/input").Get<TextInput>()!.Value = TypedCode.Show(code).ToLowerInvariant();
                game.Click(Part("content/btn_enter"));
            }
            else
            {
                Until(game, static () => Part("content/accounts/Content").ChildCount == 1);
                // Whoever types a name from the list is asked whether that is him, and gets no second account.
                Press(game, "content/btn_loginGamecenter");
                game.Type("livia");
                game.Press(Key.Enter);
                game.Run(0.5f);
                game.Click(Assert.IsType<MsgDialog>(UIManager.getCurActiveDialog()).getCancelBtn());
                game.Run(0.5f);
                Assert.Null(BackupAccount.Current);
                Press(game, "content/btn_back");
                Until(game, static () => Part("content/accounts/Content").ChildCount == 1);
                game.Run(0.1f);
                game.Click(Part("content/accounts/Content").Child(0));
            }
            Until(game, static () => BackupAccount.Current != null);
            // The name alone would also fit a second account called Livia. The equal Id shows that
            // it is the same account.
            Assert.Equal(("Livia", code), (BackupAccount.Current!.Name, BackupAccount.Current.Id));
            // This is set here just before the fetch and must still be true afterwards, although
            // the money has been replaced: the setting stays with the computer and does not come
            // from the backup.
            PlayerData.m_showGrid = true;
            Press(game, "btn_download");
            Agree(game);
            Until(game, static () => PlayerData.Money == 777);
            Assert.True(PlayerData.m_showGrid);
            Until(game, static () => Part("btn_download").ActiveInScene);
            Assert.Equal(Msg.getMsgByKey("key_backupSame"), Part("Text").Get<Text>()!.Content);
            // The army that was on this computer had only just begun, so it is not in the list of kept armies.
            Assert.False(Part("btn_kept").ActiveInScene);
        }
    }

    [Fact]
    public void Nothing_is_offered_before_the_answer_and_a_second_backup_waits_one_minute_only_for_a_server()
    {
        using var game = Computer("first");
        new BackupAccount(BackupAccount.Local, TypedCode.New(), "Livia").SignIn();
        // The page opened by Computer may already have its answer. It is closed so that the next
        // one meets a service that fails.
        UIManager.DestoryView(Screen);
        game.Run(0.5f);
        var service = game.World.OwnService;
        game.World.OwnService = static _ => new(500, [], "", true);
        ui_backupView.showDialog();
        game.Run(0.5f);
        // Active looks at the buttons themselves. ActiveInScene would also be false if merely a
        // parent were hidden.
        Assert.False(Part("btn_upload").Active || Part("btn_download").Active);
        game.World.OwnService = service;
        Press(game, "btn_again");

        // The clock stands still from here on and moves only by the seconds in the table, so that
        // running frames do not use up the minute.
        var now = game.World.Clock.Source();
        game.World.Clock.Source = () => now;
        game.World.WebAnswers!["https://test" + BackupProtocol.Query] = new(200, "null"u8.ToArray(), "", true);
        // The second row stores a backup at time 0. Rows three and four press at 0 and 59 seconds
        // and are turned away. The fifth adds 1, which makes 60, and is asked again. Presses that
        // were turned away do not start the minute anew.
        foreach (var (place, seconds, isAsked) in new[] { ("", 0, true), ("", 0, true), ("https://test", 0, false), ("https://test", 59, false), ("https://test", 1, true) })
        {
            now = now.AddSeconds(seconds);
            game.World.Preferences.Set("backups", place);
            Press(game, "btn_upload");
            game.Run(0.5f);
            Assert.Equal(isAsked, UIManager.getCurActiveDialog() is MsgDialog);
            // A question about the server is left open, since it comes in the last row. The local
            // ones are confirmed, because the wait counts from a backup that was made.
            if (isAsked && place.Length == 0) Agree(game);
            game.Run(0.5f);
        }
    }

    /// <summary>
    /// The backup holds another army. When it is replaced, this army is kept here and comes back from the list. An army that cannot be kept
    /// is not replaced.
    /// </summary>
    [Fact]
    public void A_backup_that_was_replaced_waits_in_the_list()
    {
        using var game = Computer("first");
        var account = new BackupAccount(BackupAccount.Local, TypedCode.New(), "Livia");
        account.SignIn();
        PlayerData.Money = 5;
        var place = BackupStore.PlaceOf(account.Type, account.Id, "vorn");
        // LookInto puts the image in place of the army while the function runs and hands back its
        // result. The army with 5 stays the present one, and the one with 777 exists only as
        // bytes.
        var other = PlayerData.LookInto(PlayerData.ToImage(), static () =>
        {
            PlayerData.Money = 777;
            return PlayerData.ToImage();
        });
        // Writes to the store directly, as another computer would, so the page learns of it only
        // when it asks again.
        new BackupStore(BackupPlace.Folder).Store(place, new(new(7200, game.World.Clock.Source(), account.Name), account.Id, new BackupPayload(other, "version,").ToBytes()));
        Reopen(game);
        Assert.Equal(Msg.getMsgByKey("key_backupStrangers"), Part("Text").Get<Text>()!.Content);

        var service = game.World.OwnService!;
        Press(game, "btn_upload");
        Until(game, static () => UIManager.getCurActiveDialog() is MsgDialog);
        // The page must fetch the old backup to keep it before it uploads. Only this fetch fails,
        // and it is swapped in once the question is open. The upload must then not take place, so
        // the store still holds the other army.
        game.World.OwnService = request => request.Path == BackupProtocol.Download ? new(500, [], "", false) : service(request);
        Agree(game);
        game.Run(1);
        Assert.Equal(other, Kept());

        // The backup is stored, but the server's answer is lost on its way.
        game.World.OwnService = request => service(request) is var answer && request.Path == BackupProtocol.Upload ? new(500, [], "", false) : answer;
        // The service runs first, since "is var" always matches, and its answer is thrown away
        // afterwards. The backup is thus really stored although the page sees an error.
        Reopen(game);
        Press(game, "btn_upload");
        Agree(game);
        Until(game, () => !Kept().SequenceEqual(other));
        game.Run(1);
        Assert.Equal(Msg.getMsgByKey("key_backupSame"), Part("Text").Get<Text>()!.Content);

        Press(game, "btn_kept");
        Until(game, static () => Part("content/accounts/Content").ChildCount == 1);
        game.Run(0.1f);
        game.Click(Part("content/accounts/Content").Child(0));
        Agree(game);
        Until(game, static () => PlayerData.Money == 777);
        game.Run(1);
        // The army that gives way now is kept in its turn.
        Assert.Single(KeptArmy.All());

        // Reads the army out of the newest stored backup, past the page, so it shows what was
        // stored and not what the page claims.
        byte[] Kept() => BackupPayload.Read(new BackupStore(BackupPlace.Folder).Newest(place)!.Body).Save;
    }

    /// <summary>While the page is open, another computer backs up an army. The page asks about that one, and the title marks the way to it.</summary>
    [Fact]
    public void A_page_that_was_open_for_long_asks_about_the_backup_of_now()
    {
        using (var game = Computer("first"))
        {
            var account = new BackupAccount(BackupAccount.Local, TypedCode.New(), "Livia");
            account.SignIn();
            PlayerData.Money = 5;
            Reopen(game);
            Press(game, "btn_upload");
            Agree(game);
            Until(game, static () => Part("btn_download").ActiveInScene);
            // The new mark makes this an army that has moved on elsewhere, which the present army
            // does not know of.
            var other = PlayerData.LookInto(PlayerData.ToImage(), static () =>
            {
                PlayerData.Money = 777;
                ArmyMarks.Set();
                return PlayerData.ToImage();
            });
            new BackupStore(BackupPlace.Folder).Store(account.Place, new(new(7200, game.World.Clock.Source(), account.Name), account.Id, new BackupPayload(other, "version,").ToBytes()));
            // The page is deliberately not reopened. It still knows its own backup, so the warning
            // can appear only if it asks the service again at the press.
            Press(game, "btn_upload");
            Until(game, static () => UIManager.getCurActiveDialog() is MsgDialog);
            Assert.Equal(Msg.getMsgByKey("key_upLoadWaring"), ((MsgDialog)UIManager.getCurActiveDialog()!).m_showMessage);
        }
        // The same name means the same data folder, so Livia is still signed in. The question
        // above was never confirmed, so the army with 777 is still the newest backup.
        using (var game = Computer("first"))
        {
            var mark = UIManager.GetCurrView()!.Object.Find("Canvas/Panel/bg/btn_service/RedPoint")!;
            Assert.True(mark.Active);
            Press(game, "btn_download");
            Agree(game);
            Until(game, static () => PlayerData.Money == 777);
            game.Run(1);
            UIManager.DestoryView(Screen);
            game.Run(0.5f);
            Assert.False(mark.Active);
        }
    }

    /// <summary>The very first backup fails. The army has a mark then, but nothing may speak of an earlier backup.</summary>
    [Fact]
    public void A_backup_that_never_was_is_not_spoken_of()
    {
        using var game = Computer("first");
        new BackupAccount(BackupAccount.Local, TypedCode.New(), "Livia").SignIn();
        PlayerData.Money = 5;
        Reopen(game);
        var service = game.World.OwnService!;
        // Refuses uploads and passes the rest on, so the page gets a true answer that there is no
        // backup.
        WebAnswer Refuse(OwnRequest request) => request.Path == BackupProtocol.Upload ? BackupService.Refused : service(request);
        game.World.OwnService = Refuse;
        Press(game, "btn_upload");
        Agree(game);
        game.Run(1);
        Reopen(game);
        // The mark is set even though the upload failed. It therefore proves no backup, and the
        // text must follow the answer of the service.
        Assert.NotEmpty(ArmyMarks.Present.Marks);
        Assert.Equal(Msg.getMsgByKey("key_backupOnlyHere"), Part("Text").Get<Text>()!.Content);
        Assert.False(BackupTraces.IsOfAnother(new(BackupAccount.Local, TypedCode.New(), "Otto")));

        game.World.OwnService = service;
        Press(game, "btn_upload");
        Agree(game);
        game.Run(1);
        Assert.Equal(Msg.getMsgByKey("key_backupSame"), Part("Text").Get<Text>()!.Content);
        var otto = new BackupAccount(BackupAccount.Local, TypedCode.New(), "Otto");
        Assert.True(BackupTraces.IsOfAnother(otto));

        // The army goes on under another account, whose first backup fails, too. That account still has none.
        otto.SignIn();
        PlayerData.Money = 6;
        game.World.OwnService = Refuse;
        Reopen(game);
        Press(game, "btn_upload");
        Agree(game);
        game.Run(1);
        // The army bears traces of Livia's backup, which did succeed. They must not be taken for
        // one of Otto's.
        Assert.Equal(Msg.getMsgByKey("key_backupNoneOf", "Otto"), Part("kept/none").Get<Text>()!.Content);
    }

    /// <summary>A kept army is never missing from the list: neither while another program holds it, nor after it could not come.</summary>
    [Fact]
    public void A_kept_army_stays_in_the_list_until_it_is_here()
    {
        // The full disk is played by a device that not every system has. Where it is missing, the
        // test ends here and passes.
        if (!File.Exists("/dev/full")) return;
        using var game = Computer("first");
        var folder = KeptArmy.FolderOf(KeptArmy.NewName(game.World.Clock.Source()));
        KeptArmy.Write(folder, PlayerData.ToImage());
        // The army that is here now would not stand in the list.
        PlayerData.Money += 5;
        Reopen(game);
        // The file is locked only while the list is opened. The row must then say that the army is
        // held instead of being left out.
        using (new FileStream(folder + "army", FileMode.Open, FileAccess.ReadWrite, FileShare.None)) Press(game, "btn_kept");
        Assert.Equal(Msg.getMsgByKey("key_keptHeld"), Row());

        // The list is opened anew after the lock is gone, so the row now shows the army itself.
        // That text is the measure for the comparison below.
        Press(game, "content/btn_back");
        Press(game, "btn_kept");
        var army = Row();
        // A save is first written beside the old file under this ending. The link leads that write
        // to a full disk, so the kept army cannot be put in place and must stay in the list.
        File.CreateSymbolicLink(PlayerData.SavePath + SafeFile.NewEnding, "/dev/full");
        game.Run(0.1f);
        game.Click(Part("content/accounts/Content").Child(0));
        Agree(game);
        game.Run(0.5f);
        Assert.Equal(army, Row());
        Press(game, "content/btn_back");
        Assert.True(Part("content/btn_loginGamecenter").ActiveInScene);

        string Row()
        {
            Until(game, static () => Part("content/accounts/Content").ChildCount == 1);
            return Part("content/accounts/Content").Child(0).Get<Text>("lines/name").Content;
        }
    }

    /// <summary>If the disk of this computer is full, the backup still holds the army as it is now, not as it was saved last.</summary>
    [Fact]
    public void A_backup_is_the_army_as_it_is_now()
    {
        if (!File.Exists("/dev/full")) return;
        using var game = Computer("first");
        new BackupAccount(BackupAccount.Local, TypedCode.New(), "Livia").SignIn();
        UIManager.DestoryView(Screen);
        game.Run(0.5f);
        ui_backupView.showDialog();
        // From here on saving fails, so the 4321 set next exists only in memory. A backup made
        // from the file would hold the former amount.
        File.CreateSymbolicLink(PlayerData.SavePath + SafeFile.NewEnding, "/dev/full");
        PlayerData.Money = 4321;
        Press(game, "btn_upload");
        Agree(game);
        Until(game, static () => Part("btn_download").ActiveInScene);
        var save = BackupPayload.Read(new BackupStore(BackupPlace.Folder).All().Single().Backup.Body).Save;
        Assert.Equal(4321, PlayerData.LookInto(save, static () => PlayerData.Money));

        // The page calls the two armies the same only if nothing has changed.
        foreach (var (more, says) in new[] { (0, "key_backupSame"), (100, "key_backupAhead") })
        {
            PlayerData.Money += more;
            Reopen(game);
            Assert.Equal(Msg.getMsgByKey(says), Part("Text").Get<Text>()!.Content);
        }
    }

    /// <summary>Something else than a backup server may answer at its address.</summary>
    [Theory]
    [InlineData("<html>Welcome!</html>")]
    [InlineData("playTime=5")]
    [InlineData("playTime|saveTime")]
    [InlineData("playTime=99999999999|saveTime=1")]
    [InlineData("playTime=5|saveTime=-99999999999999")]
    [InlineData("playTime=5|saveTime=NaN")]
    public void What_is_no_answer_can_be_asked_again(string reply)
    {
        using var game = Computer("first");
        new BackupAccount(BackupAccount.Local, TypedCode.New(), "Livia").SignIn();
        UIManager.DestoryView(Screen);
        game.Run(0.5f);
        // Status 200 makes the request itself a success, so only the reading of the text can
        // reject it. The replies range from a foreign page to well-formed fields with numbers out
        // of range.
        game.World.OwnService = _ => new(200, System.Text.Encoding.UTF8.GetBytes(reply), "", true);
        ui_backupView.showDialog();
        game.Run(0.5f);
        Assert.True(Part("btn_again").ActiveInScene);
        // As long as it is unknown what the service holds, an upload could replace a backup
        // unasked, so neither direction is offered.
        Assert.False(Part("btn_upload").Active || Part("btn_download").Active);
    }

    [Fact]
    public void A_hasty_hand_opens_one_page_of_backups()
    {
        using var game = Computer("first");
        game.Click(Part("content/btn_loginGamecenter"));
        // The first click has just changed the page. A second one right behind it must not hit the
        // button that appeared, so the input stays open.
        game.Click(Part("content/btn_back"), isHasty: true);
        Assert.True(Part("content/input").Active);
        UIManager.DestoryView(Screen);
        game.Run(0.5f);
        var reminder = ui_backUpPopupTips.showDialog()!;
        game.Run(0.5f);
        var button = reminder.Object.Find("Canvas/Panel/bg/btn_popUpbackup")!;
        game.Click(button);
        game.Click(button, isHasty: true);
        game.Run(0.5f);
        // If both clicks had counted, two pages would lie on top of each other and Single would
        // fail.
        Assert.Single(UIManager.findViewAndDialogById(View_Id.ui_backupView));
    }

    /// <summary>After another army was brought back, the game returns to its title: the open map would go on with the old army.</summary>
    [Fact]
    public void Whoever_brings_an_army_to_the_open_map_comes_back_to_the_title()
    {
        using var game = Computer("first");
        var account = new BackupAccount(BackupAccount.Local, TypedCode.New(), "Livia");
        account.SignIn();
        var (place, body) = (BackupStore.PlaceOf(account.Type, account.Id, "vorn"), new BackupPayload(PlayerData.ToImage(), "version,").ToBytes());
        new BackupStore(BackupPlace.Folder).Store(place, new(new(60, game.World.Clock.Source(), account.Name), account.Id, body));
        var money = PlayerData.Money;
        UIManager.loadView(View_Id.bigMap);
        game.Run(1);
        // The backup was made before this, so the amount without the 5 can come back only from the
        // backup.
        PlayerData.Money += 5;
        // The map may open dialogs of its own. They are closed one by one until none is left,
        // because Screen needs the page on top.
        while (UIManager.getCurActiveDialog() is { } other)
        {
            UIManager.DestoryView(other);
            game.Run(0.5f);
        }
        ui_backupView.showDialog();
        Press(game, "btn_download");
        Agree(game);
        Until(game, static () => UIManager.GetCurrView() is ui_campSelect);
        game.Run(0.5f);
        Assert.Equal(money, PlayerData.Money);
    }

    /// <summary>The account's backup stays where it is, and its code still opens it.</summary>
    [Fact]
    public void This_computer_forgets_an_account_once_that_is_ticked()
    {
        using var game = Computer("first");
        new BackupAccount(BackupAccount.Local, TypedCode.New(), "Livia").SignIn();
        var forget = ui_ConfirmDeleteAccount.showDialog()!;
        game.Run(0.5f);
        var sheet = forget.Object.Find("Canvas/Panel/bg")!;
        game.Click(sheet.Find("btn_confirm")!);
        // Without the tick, the button must leave the account signed in. The same click counts
        // after the tick.
        Assert.NotNull(BackupAccount.Current);
        game.Click(sheet.Find("checkPar/btn_check")!);
        game.Click(sheet.Find("btn_confirm")!);
        game.Run(0.5f);
        Assert.Null(BackupAccount.Current);
        Assert.True(Part("content").ActiveInScene);
    }
}
