/// <summary>
/// The first page of a chapter, which opens above its map: what the chapter tells, and the generals whom the player will meet. It is shown once, when the
/// chapter opens.
/// </summary>
public sealed class ChapterOpening : BaseUI
{
    const float UnrollSeconds = 0.5f, From = 0.12f, ComeSeconds = 0.4f;
    const int Leaders = 3, Last = 12;

    [Control("Canvas/Panel/map")] Image map = null!;
    [Control("Canvas/Panel/people")] SceneObject people = null!;
    [Control("Canvas/Panel/roll")] SceneObject roll = null!;
    [Control("Canvas/Panel/roll/page")] FadeGroup page = null!;

    /// <summary>The number of the chapter, from 1. The number after the last chapter stands for the epilogue.</summary>
    public int Chapter = 1;

    /// <summary>True when chapters open with their first page. It is switched on for players only: pictures and tests want to see the map.</summary>
    public static bool TellsTales;

    static void Reset() => TellsTales = false;

    /// <summary>Shows the first page of a chapter if the player has not read it. After the last victory it shows the epilogue, with what is left to do.</summary>
    public static void TellIfDue(int chapter)
    {
        if (ChapterTales.IsDue(ChapterTales.Epilogue)) chapter = ChapterTales.Epilogue;
        // If a dialog is open, the page waits until it is closed, because nobody would read it.
        if (!TellsTales || !ChapterTales.IsDue(chapter) || UIManager.getCurActiveDialog() != null || UIManager.LoadDialg(View_Id.ChapterOpening) is not ChapterOpening opening) return;
        opening.Chapter = chapter;
        ChapterTales.HaveTold(chapter);
    }

    protected override void StartStep()
    {
        base.StartStep();
        var (row, sheet) = (GameConfigData.mChapterData[Math.Min(Chapter, Last)], page.Object);
        map.Sprite = row.mMap;
        var isEpilogue = Chapter > Last;
        sheet.Get<Text>("number").Content = isEpilogue ? "" : NumberText.Roman(Chapter);
        sheet.Get<Text>("name").Content = isEpilogue ? Msg.getMsgByKey("key_remains") : row.mName;
        sheet.Get<Text>("story").Content = isEpilogue ? WhatRemains() : row.mDescribe;
        ShowPeople();
        Unroll();
        if (isEpilogue) NextMusic.PlayOnce(MusicChoice.Epilogue, MusicChoice.Map);
        else AudioManager.playAudio("chapter_change");
    }

    /// <summary>Shows the generals who introduce the chapter's battles, from both sides. The greatest stands in the middle.</summary>
    void ShowPeople()
    {
        var begins = GameConfigData.mLevelDatas[(game_ChapterState)Math.Min(Chapter, Last)][0].mId;
        GeneralData[] leaders = [.. LevelsToTellOf().Select(static level => GameConfigData.mGeneralDatas.GetValueOrDefault(level.mGeneralLh)).OfType<GeneralData>()
            .GroupBy(static leader => leader.m_idx).OrderBy(static same => same.First().getQuality()).ThenByDescending(static same => same.Count()).Select(static same => same.First()).Take(Leaders)];
        foreach (var (place, name) in ((string[])["middle", "left", "right"]).Index())
        {
            var card = people.Find(name)!;
            card.Active = place < leaders.Length;
            if (!card.Active) continue;
            LeaderCard.Show(card, leaders[place], begins);
            var light = card.Get<FadeGroup>() ?? card.Add<FadeGroup>();
            light.Alpha = 0;
            card.Tween(ComeSeconds).Delay(UnrollSeconds / 2 + place * 0.12f).Alpha(1);
        }
    }

    /// <summary>The battles of the chapter; after the last chapter those of the whole campaign.</summary>
    IEnumerable<LevelData> LevelsToTellOf() => Chapter <= Last ? GameConfigData.mLevelDatas[(game_ChapterState)Chapter]
        : GameConfigData.mLevelDatas.Where(static chapter => chapter.Key <= game_ChapterState.game_ChapterTwelve).SelectMany(static chapter => chapter.Value);

    static string WhatRemains()
    {
        var (stars, sides, gates) = ChapterTales.Remains();
        string[] lines = [Line("key_remainsStars", stars), Line("key_remainsSides", sides), Line("key_remainsGates", gates),
            Msg.getMsgByKey("key_count_ofWhom", Msg.getMsgByKey("key_events"), WordList.Names(GameConfigData.mActiveChapterData.Values.Select(static row => row.mName)))];
        return Msg.getMsgByKey("key_remainsStory") + "\n\n" + string.Join("\n", lines.Where(static line => line.Length > 0));

        static string Line(string key, int count) => count > 0 ? Msg.getMsgByKey(key, count) : "";
    }

    void Unroll()
    {
        var width = roll.Box!.Width;
        page.Alpha = 0;
        roll.Tween(UnrollSeconds, Ease.SineOut).Number(From, 1, part => roll.Box!.Width = width * part).Then(() => page.Object.Tween(ComeSeconds).Alpha(1));
    }

    public void keyGo()
    {
        AudioManager.playAudio("click_button");
        World.Current.Input.MeansWords = true;
        UIManager.DestoryView(this);
    }
}
