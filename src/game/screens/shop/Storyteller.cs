/// <summary>The storyteller. He tells about one of the game's generals or battles while a ring runs out. A player who listens to the end gets a reward.</summary>
public sealed class Storyteller : BaseUI
{
    const float Seconds = 10, WindowWidth = 286, WindowHeight = 344;

    [Control("Canvas/Panel/sheet")] SceneObject sheet = null!;
    [Control("Canvas/Panel/sheet/Window")] SceneObject window = null!;
    [Control("Canvas/Panel/sheet/dial/Ring")] Dial ring = null!;
    [Control("Canvas/Panel/flames")] SceneObject flames = null!;

    internal int pays;
    float left = Seconds;
    Action? rewarded, closed;

    /// <summary>The story that a developer wants to see: "General", "Battle" or "Told". Empty for players.</summary>
    internal string Sample { private get; set; } = "";

    /// <param name="pays">The reward in gold; with 0 no number is shown.</param>
    /// <param name="closed">Called when the page is closed, whether the story was heard to its end or not; after <paramref name="rewarded"/>.</param>
    public static Storyteller? showDialog(int pays, Action rewarded, Action closed)
    {
        if (UIManager.LoadDialg(View_Id.Storyteller) is not Storyteller teller) return null;
        (teller.pays, teller.rewarded, teller.closed) = (pays, rewarded, closed);
        return teller;
    }

    protected override void initView(uiParam? param)
    {
        // The player has just read the stories of the chapter where he fights, and of his furthest one.
        var battles = GameConfigData.mLevelDatas.Where(static chapter => chapter.Key != Battles.Chosen.Chapter && (int)chapter.Key != PlayerData.getLastChapterIdx())
            .SelectMany(static chapter => chapter.Value.Take(PlayerData.getOpenLevel(chapter.Key)).Select(level => (Chapter: chapter.Key, Level: level))).ToArray();
        if (Sample == "Battle" || Sample.Length == 0 && battles.Length > 0 && World.Current.LookDice.Below(0, 2) == 0)
            TellOfBattle(battles.Length > 0 ? World.Current.LookDice.Pick(battles) : (game_ChapterState.game_ChapterOne, GameConfigData.mLevelDatas[game_ChapterState.game_ChapterOne][0]));
        else TellOfGeneral(Sample.Length > 0 ? GameConfigData.mGeneralDatas[301] : World.Current.LookDice.Pick(KnownGenerals()));
        if (Sample == "Told") left = 0;
        sheet.Get<Text>("txt_pays").Content = Msg.getMsgByKey("key_storyPays");
        sheet.Find("dial/Icon")!.Active = pays > 0;
        sheet.Get<Text>("dial/Text").Content = pays > 0 ? NumberText.Grouped(pays) : "";
        flames.Tween(0.5f, Ease.SineInOut).Scale(new Vector3(1.04f, 0.94f, 1)).ThereAndBack();
    }

    /// <summary>All historical generals who have a story.</summary>
    static GeneralData[] KnownGenerals() => [.. GameConfigData.mGeneralDatas.Values.Where(static row => row.m_describ.Length > 0 && row.m_idx != General.PlayersOwn)];

    void TellOfGeneral(GeneralData row)
    {
        window.Find("Map")!.Active = window.Find("mark")!.Active = false;
        window.Get<Image>("Portrait").Sprite = row.m_icon;
        Tell(row.m_name, row.m_fullName == row.m_name ? "" : row.m_fullName, row.m_describ.Replace("\\\\n", "\n"));
    }

    /// <summary>Tells the story of a battle and shows its place on the map.</summary>
    void TellOfBattle((game_ChapterState Chapter, LevelData Level) battle)
    {
        window.Find("Portrait")!.Active = false;
        var map = window.Get<Image>("Map");
        map.Sprite = GameConfigData.mChapterData[(int)battle.Chapter].mMap;
        map.SetOwnSize();
        var box = map.Object.Box!;
        // Near the edge of the map the battle cannot be in the middle, so its mark moves instead.
        var reach = new Vector2(Math.Max(0, (box.Width - WindowWidth) / 2), Math.Max(0, (box.Height - WindowHeight) / 2));
        // A level for the other side of a battle has no place of its own.
        var place = (GameConfigData.mLevelDatas[battle.Chapter].Find(first => first.mId == battle.Level.mPreLevel) ?? battle.Level).mLevelMapPos;
        box.Position = Vector2.Clamp(-place, -reach, reach);
        window.Find("mark")!.Box!.Position = place + box.Position;
        Tell(battle.Level.mName, GameConfigData.mChapterData[(int)battle.Chapter].mName, battle.Level.mDescrib);
    }

    void Tell(string name, string more, string words)
    {
        sheet.Get<Text>("txt_name").Content = name;
        sheet.Get<Text>("txt_more").Content = more;
        sheet.Get<Text>("txt_words").Content = words;
    }

    bool IsTold => left <= 0;

    protected override void FrameStep()
    {
        var wasTold = sheet.Find("btn_take")!.Active;
        if (wasTold) return;
        left -= World.Current.Clock.FrameSeconds;
        ring.Part = Math.Max(0, left / Seconds);
        if (!IsTold) return;
        sheet.Get<Text>("txt_pays").Content = Msg.getMsgByKey("key_storyTold");
        sheet.Find("btn_take")!.Active = true;
    }

    public void keyTake()
    {
        AudioManager.playAudio("click_button");
        UIManager.DestoryView(this);
    }

    public void keyLeave()
    {
        AudioManager.playAudio("click_off");
        UIManager.DestoryView(this);
    }

    /// <summary>Reports the result, in whatever way the page was closed.</summary>
    protected override void DestroyStep()
    {
        base.DestroyStep();
        var (heard, gone) = (rewarded, closed);
        (rewarded, closed) = (null, null);
        // Wait until the page has been closed completely, because the callbacks may open other pages.
        if (gone != null) World.Current.OnMainThread(() =>
        {
            if (IsTold) heard?.Invoke();
            gone();
        });
    }
}
