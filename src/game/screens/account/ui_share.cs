/// <summary>
/// Makes a picture of a victory: the field after the battle, and in front of it the units that fought best. The player can save or copy it. The first picture
/// of a day brings a reward.
/// </summary>
public sealed class ui_share : BaseUI, IClicked
{
    public enum shareType { GAME_OVER, GENERAL }

    const string Star = "Prefabs/account/star", Posing = "Prefabs/account/posing";
    const int Reward = 5, MostPosing = 7, PictureWidth = 1920;
    const float BestSize = 1.18f, MiddleStar = 60;

    [Control("Canvas/Panel/bg/SharePanel/btnFb")] Button m_keep = null!;
    [Control("Canvas/Panel/bg/SharePanel/btnIns")] Button m_copy = null!;
    [Control("Canvas/Panel/bg/SharePanel/txtShareinfo")] SceneObject m_info = null!;
    [Control("Canvas/Panel/bg/SharePanel/kept")] SceneObject m_kept = null!;
    [Control("Canvas/Panel/bg/SharePanel/picture")] SceneObject m_picture = null!;
    [Control("Canvas/Panel/bg/SharePanel/picture/Field")] FieldGraphic m_field = null!;

    /// <summary>True when the picture was saved among the player's own pictures.</summary>
    bool shareSeccess;

    /// <summary>The victory that the picture shows.</summary>
    public BattleResult Result = new();

    /// <param name="uiParam">Its value "ShareType" must be <see cref="shareType.GENERAL"/>, or the picture can only be looked at.</param>
    public static ui_share? showDialog(uiParam uiParam, View_Id viewid = View_Id.ui_share) => UIManager.LoadDialg(viewid, uiParam) as ui_share;

    public static void Show(BattleResult result)
    {
        if (showDialog(new uiParam().setValue("ShareType", (int)shareType.GENERAL)) is { } share) share.Result = result;
    }

    protected override void initView(uiParam? param)
    {
        ShowField();
        ShowPeople();
        m_picture.Get<Text>("title/Text").Content = Msg.getMsgByKey(Result.IsWon ? "key_victory" : "key_defeat");
        m_picture.Get<Text>("title/txt_level").Content = Battles.Chosen.Name;
        foreach (var (place, number) in new[] { ("rounds", Result.Rounds), ("kills", Result.Kills), ("losses", Result.Losses) })
            m_picture.Get<Text>($"ledge/record/{place}/num").Content = NumberText.Grouped(number);
        m_picture.Get<Text>("ledge/txt_day").Content = NumberText.Day(World.Current.Clock.Now);
        for (var place = 0; place < Result.Tasks.Count; place++)
        {
            var star = World.Current.Create(Star, m_picture.Find("stars"))!;
            // The second star is larger; with three tasks it is the middle one.
            if (place == 1) star.Box!.Size = new(MiddleStar);
            // Stars are counted from the left and not matched to single tasks: with 3 tasks and 2
            // stars, places 0 and 1 keep the picture of the template and place 2 becomes empty.
            if (place >= Result.Stars) star.Get<Image>()!.Sprite = "menu/star.empty";
        }

        // A missing value counts as 0, which is GAME_OVER, so the buttons appear only for callers
        // that ask for GENERAL.
        var isGeneral = param != null && (shareType)param.getValue("ShareType", 0) == shareType.GENERAL;
        m_keep.Object.Active = m_copy.Object.Active = isGeneral;
        // The line about the reward is shown only while today's reward is still to be had.
        m_info.Active = isGeneral && !PlayerData.m_hasOpenFBToday;
        m_keep.Click.Add(Keep);
        m_copy.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            // The work hands the bytes back unchanged, because TakePicture itself puts each
            // finished picture on the clipboard.
            TakePicture(static png => png, Copied);
        });
    }

    /// <summary>
    /// Takes the field of the running battle if there is one, otherwise the stored picture of the
    /// chosen level. Without either, the graphic stays as the template has it.
    /// </summary>
    void ShowField()
    {
        var board = World.Current.Find<BoardLogic>();
        if (board?.mBoardData is { } record) FieldPicture.Show(m_field, board.Start.Board, record, isSaved: true);
        else if (Battles.Chosen.Id != Global.invalid) FieldPicture.Show(m_field, $"Level_{Battles.Chosen.Id}");
    }

    /// <summary>Puts the best unit in the middle and the next ones beside it.</summary>
    void ShowPeople()
    {
        // The fighters come best first and are added at alternate ends: seven of them end up as 5
        // 3 1 0 2 4 6.
        var row = new LinkedList<(PiecesConfig Row, int General)>();
        foreach (var (place, who) in Fighters().Take(MostPosing).Index())
        {
            if (place % 2 == 0) row.AddLast(who);
            else row.AddFirst(who);
        }
        // This finds the best unit for even numbers too: four fighters stand as 3 1 0 2, and 4 / 2
        // = 2 is the index of fighter 0. It depends on the even places being added at the end.
        var best = row.Count / 2;
        foreach (var (place, (kind, general)) in row.Index())
        {
            var man = World.Current.Create(Posing, m_picture.Find("people"))!;
            var likeness = man.Find("Likeness")!;
            likeness.Get<LargeTroop>()!.Show(kind);
            // Those to the right of the best unit are mirrored, so the two halves of the row face
            // opposite ways.
            likeness.Get<FigureGraphic>()!.Mirror = place > best;
            if (place == best) likeness.Place.LocalScale = new(BestSize, BestSize, 1);
            var isLed = GameConfigData.mGeneralDatas.TryGetValue(general, out var leader);
            man.Find("general")!.Active = isLed;
            if (isLed) man.Get<Image>("general/Head").Sprite = GeneralCard.HeadOf(general);
            man.Get<Text>("name").Content = isLed ? leader!.m_name : kind.mName;
        }
    }

    /// <summary>The player's units on the field, those that have beaten most enemies first. If there is no battle, the best of his army.</summary>
    static IEnumerable<(PiecesConfig Row, int General)> Fighters()
    {
        // Zip ends with the shorter sequence. The list of generals is therefore filled up with
        // invalid numbers, or an army with two generals would show only two units.
        if (World.Current.Find<BoardLogic>() is not { } board || PieceManager.mInstance is not { } units)
            return ArmyScene.Best(MostPosing).Zip(GeneralManager.Instance.getGeneralLsit().Concat(Enumerable.Repeat(Global.invalid, MostPosing)));
        // Units without a figure are left out, since there would be nothing to draw. Among units
        // with equal kills, those led by a general come first.
        return units.getPiecesByPlayerIdWithoutBuild(board.getUserPlayerId()).Where(static unit => unit.Alive() && unit.canBattleAble() && World.Current.Figures.OfTroop(unit.ConfigData.mIdx) != null)
            .OrderByDescending(static unit => unit.getKillNum()).ThenByDescending(static unit => unit.GeneralIdx >= 0).Select(static unit => (unit.ConfigData, unit.GeneralIdx));
    }

    void Keep()
    {
        AudioManager.playAudio("click_button");
        // Once the picture is saved, the same button reads "done" and only closes the page.
        if (shareSeccess)
        {
            UIManager.DestoryView(this);
            return;
        }
        // The name is settled here, before the worker starts. The time is written with dots
        // because Windows allows no colon in file names, and the invariant culture keeps the
        // digits and the calendar the same everywhere. Folder and name are joined as they are, so
        // the folder has to end with a separator.
        var (folder, name) = (World.Current.Folders.Pictures, $"Vorn {World.Current.Clock.Now.ToString("yyyy-MM-dd HH.mm.ss", System.Globalization.CultureInfo.InvariantCulture)}.png");
        TakePicture(png =>
        {
            try
            {
                Directory.CreateDirectory(folder);
                SafeFile.Write(folder + name, png);
                return png;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                World.Current.Log.Warning("a picture was not kept: " + exception.Message);
                // Null tells TakePicture to leave the clipboard alone, and Kept to report the
                // failure. Other kinds of exceptions are not caught here.
                return null;
            }
        }, Kept);
    }

    /// <summary>Draws the picture now, and makes its file on a worker thread.</summary>
    void TakePicture(Func<byte[], byte[]?> work, Action<byte[]?> then)
    {
        // Both buttons stay locked until the worker is done, so no second picture can be started
        // meanwhile.
        m_keep.Interactable = m_copy.Interactable = false;
        var picture = new PartPicture(m_picture, PictureWidth);
        World.Current.Files.Run(() =>
        {
            // The picture is released on the worker, after the file was made and the work has run,
            // whether or not that succeeded.
            using (picture) return work(picture.Png());
        }, png =>
        {
            // This comes before the check below, so the picture reaches the clipboard even if the
            // page was closed in the meantime. Everything after the check touches controls of the
            // page and needs it alive.
            if (png != null) World.Current.Host.CopyPicture(png);
            if (!this.Alive()) return;
            m_keep.Interactable = m_copy.Interactable = true;
            then(png);
        });
    }

    void Copied(byte[]? png) => Toast(Msg.getMsgByKey("key_copySuccess"));

    /// <summary>
    /// After a failure nothing is changed but the message, so the player can try again. After a
    /// success the button for copying goes, as saving has already filled the clipboard.
    /// </summary>
    void Kept(byte[]? png)
    {
        if (png == null)
        {
            Toast(Msg.getMsgByKey("key_pictureNotKept"));
            return;
        }
        shareSeccess = m_kept.Active = true;
        m_info.Active = m_copy.Object.Active = false;
        m_keep.Object.Get<CustomText>("Text").flushTextKey("key_done");
        // The picture counts as saved in any case; only the reward is held back when it was
        // already given today.
        if (PlayerData.m_hasOpenFBToday) return;
        PlayerData.m_hasOpenFBToday = true;
        CommunityReward.Give(Reward, "ui_share： 分享界面面获取");
    }

    /// <summary>Closes the page with a click anywhere, once the picture is saved.</summary>
    void IClicked.Clicked(PointerAt pointer)
    {
        if (shareSeccess) UIManager.DestoryView(this);
    }
}
