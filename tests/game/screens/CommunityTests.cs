/*
 * Checks the dialogs and buttons that lead out of the game: community pages, rating, notices and
 * the questionnaire. Each test builds a world with a temporary folder and a host that records
 * addresses instead of opening them. Open sets the service addresses and enters at a view, Press
 * clicks a button of the active dialog, and Run moves the world on frame by frame. What was paid
 * is read from PlayerData, which is static, so tests compare with the gold they noted at the
 * start.
 */
using vorn.popup;

namespace Game.Tests.Screens;

[Collection(Worlds.Name)]
public sealed class CommunityTests : IDisposable
{
    /// <summary>
    /// All six services share one address, so tests can tell how many pages were opened but not
    /// which service was meant.
    /// </summary>
    const string Page = "https://example.org/page", Everything = $"page='{Page}' chat='{Page}' forum='{Page}' photos='{Page}' rating='{Page}' feedback='{Page}'";

    sealed class Browser : Host
    {
        public readonly List<string> Opened = [];

        /// <summary>
        /// Returning true tells the game that the page did open.
        /// </summary>
        public override bool OpenPage(string address)
        {
            Opened.Add(address);
            return true;
        }
    }

    /// <summary>
    /// Each test has its own folder, so no saved player is carried over to the next one; Dispose
    /// deletes it.
    /// </summary>
    readonly string folder = Directory.CreateTempSubdirectory("vorn-test-").FullName;
    readonly Browser browser = new() { Language = "en" };
    readonly World world;

    public CommunityTests()
    {
        ComponentTypes.ResetStatics();
        world = new(new WorldSettings { Threads = false, Folders = new(Folders.OfThisMachine().Resources, folder), Host = browser }) { CatchFaults = false };
    }

    void Open(View_Id view, string addresses, string? player = null)
    {
        // Must come before the entrance, so that the first view is already built with these
        // addresses.
        ServiceAddresses.Use(addresses);
        Entrance.Open(world, new StartWish(view.ToString(), Player: player));
        Run(1);
    }

    void Run(float seconds)
    {
        // Counts by the world's clock and not by frames; the loop ends because Frame moves that
        // clock on. Half a second takes about 30 frames.
        for (var end = world.Clock.RealTime + seconds; world.Clock.RealTime < end;) world.Frame(1 / 60f);
    }

    static BaseUI? Dialog => UIManager.getCurActiveDialog();

    void Press(string button)
    {
        // The path is looked up in whichever dialog is active now. If the dialog or the button is
        // missing, the test fails here with an exception.
        Dialog!.Object.Find("Canvas/Panel/bg/" + button)!.Get<Button>()!.DoClick();
        Run(0.5f);
    }

    [Theory]
    [InlineData("", false)]
    [InlineData(Everything, true)]
    public void Buttons_that_lead_nowhere_are_not_there(string addresses, bool there)
    {
        Open(View_Id.ui_campSelect, addresses);
        Assert.Equal(there, UIManager.GetCurrView()!.Object.Find("Canvas/Panel/bg/btn_gift")!.Active);
        bigMap.showView();
        Run(1);
        foreach (var button in new[] { "btn_service", "QuestionnaireBtn" })
            Assert.Equal(there, UIManager.GetCurrView()!.Object.Find("Canvas/bg/ui_topComp/menu/" + button)!.Active);
    }

    [Fact]
    public void The_first_visit_of_a_day_is_paid()
    {
        Open(View_Id.ui_Service, Everything);
        var gold = PlayerData.Medal;
        // The last visit repeats a page: three pages are opened, but the gold rises by only 20 in
        // all.
        foreach (var page in new[] { "btn_facebook", "btn_instagram", "btn_instagram" })
        {
            Press("socialentrance/" + page);
            // Closes whatever lies on top, rewards as well as the service page itself, so each
            // visit starts from a newly opened page.
            while (Dialog is { } open) { UIManager.DestoryView(open); Run(1); }
            ui_Service.showDialog();
            Run(0.5f);
        }
        Assert.Equal((gold + 20, 3), (PlayerData.Medal, browser.Opened.Count));
    }

    /// <summary>The player is paid once for his opinion, and is not asked again after he has given it.</summary>
    [Theory]
    [InlineData("mbtnnow", "mbtnnow")]
    [InlineData("mbtnlater", "button")]
    public void An_opinion_is_paid_once(string likes, string says)
    {
        Open(View_Id.ui_evaluate, Everything);
        var gold = PlayerData.Medal;
        Press("mRoot/" + likes);
        // This may land in another dialog than the press before, because Press asks for the active
        // one each time.
        Press("mRoot/" + says);
        // Both ways must end with the same pay, the mark and one page; Single throws if none or
        // several were opened.
        Assert.Equal((gold + 20, true, Page), (PlayerData.Medal, PlayerData.m_hasClickCommentNow, browser.Opened.Single()));
        // Opens the evaluation directly by its id, so the second press tests that the pay itself
        // is not repeated.
        UIManager.LoadDialg(View_Id.UI_Evaluation);
        Run(0.5f);
        Press("mRoot/mbtnnow");
        Assert.Equal(gold + 20, PlayerData.Medal);
    }

    /// <summary>At most one page a day asks for the player's attention. A page that has no address does not count.</summary>
    [Fact]
    public void The_game_asks_for_attention_once_a_day()
    {
        Open(View_Id.ui_campSelect, "");
        var today = new DateTimeOffset(2026, 3, 14, 12, 0, 0, TimeSpan.Zero);
        // The function reads the variable at each call, so changing today below moves the clock
        // without setting the source again.
        world.Clock.Source = () => today;
        PopupConfigData[] due = [.. new[] { View_Id.ui_contactus, View_Id.ui_notice, View_Id.ui_changLanguage }.Select(static (view, i) => new PopupConfigData
        {
            mId = i, m_content = popup_content.content_taregtView, m_contentParam = new() { ["viewId"] = NumberText.Of((int)view) },
        })];
        // In the first round the contact page is passed over for lack of an address and the notice
        // opens. In the second, on the same day, nothing opens although the language page is still
        // due. That round moves the day on, so the third shows the notice again.
        foreach (var expected in new[] { typeof(ui_notice), null, typeof(ui_notice) })
        {
            Global.showConfigPopup(due);
            Run(0.5f);
            Assert.Equal(expected, Dialog?.GetType());
            if (Dialog is { } open) UIManager.DestoryView(open);
            else today = today.AddDays(1);
            Run(0.5f);
        }
    }

    /// <summary>The player's answers are sent only after he has agreed, and again if they did not arrive.</summary>
    [Fact]
    public void Answers_are_sent_and_paid()
    {
        Open(View_Id.bigMap, Everything);
        var (gold, map) = (PlayerData.Medal, UIManager.GetCurrView()!.Object);
        map.Get<Button>("Canvas/bg/ui_topComp/menu/QuestionnaireBtn").DoClick();
        Run(0.5f);
        // Without answers the questionnaire must stay open.
        Press("btn_submit");
        Assert.IsType<ui_Questionnaire>(Dialog);
        // Child 1 is the second option, which is sent as 2. The third question is left open and
        // sent as 0.
        foreach (var question in Dialog!.Object.Find("Canvas/Panel/bg/sv/Viewport/Content")!.Children.Take(2)) question.Find("options")!.Child(1).Get<Toggle>()!.IsOn = true;

        // The first round has no web answer, so sending fails and must leave neither mark nor
        // gold. The second gets status 200 and pays 40.
        foreach (var isReached in new[] { false, true })
        {
            // The key must equal the requested address exactly, including the order of the
            // questions.
            if (isReached) world.WebAnswers![$"{Page}?question_best=2&question_hard=2&question_more=0"] = new(200, [], "", true);
            Press("btn_submit");
            var ask = (MsgDialog)Dialog!;
            Assert.Contains("example.org", ask.m_showMessage, StringComparison.Ordinal);
            // Calls the answer directly instead of clicking, so the dialog has to be removed by
            // hand afterwards.
            ask.m_ClickYes!();
            UIManager.DestoryView(ask);
            // The gold comes in the same step as the mark, so no saved file has only one of them.
            for (var i = 0; i < 60 && !PlayerData.mHasFinishedQuestionnaire; i++) Run(0.01f);
            Assert.Equal((isReached, gold + (isReached ? 40 : 0)), (PlayerData.mHasFinishedQuestionnaire, PlayerData.Medal));
            Run(1);
        }
        // Looks again a second later, in case a late step pays twice.
        Assert.Equal(gold + 40, PlayerData.Medal);
        Assert.False(map.Find("Canvas/bg/ui_topComp/menu/QuestionnaireBtn")!.Active);
    }

    /// <summary>A card grows with its answers, and the list shows the first question that was left open.</summary>
    [Fact]
    public void An_open_question_is_shown()
    {
        const int open = 7;
        Open(View_Id.bigMap, Everything);
        // Ids 3 to 7 follow the three questions of the table, so the last card has index 7. Only
        // that one of the new questions must be answered; 3 to 6 may stay open.
        for (var id = 3; id <= open; id++) GameConfigData.mQuestionnaireData.Add(id, new() { mId = id, mOptionList = ["a", "b", "c", "d"], mAllowSwitchOff = id < open });
        ui_Questionnaire.showDialog();
        Run(0.5f);
        var view = Dialog!.Object.Find("Canvas/Panel/bg/sv/Viewport")!;
        SceneObject[] cards = [.. view.Find("Content")!.Children];
        // Answers the first two, so that question 7 is the one that holds up the submission.
        foreach (var card in cards.Take(2)) card.Find("options")!.Child(0).Get<Toggle>()!.IsOn = true;
        Press("btn_submit");
        foreach (var part in (SceneObject[])[cards[open], cards[open].Find("options")!.Child(3)])
            Assert.True(EdgeOf(part, 0) >= EdgeOf(view, 0) - 1 && EdgeOf(part, 1) <= EdgeOf(view, 1) + 1);
        // The last of four options ends above the card's lower edge, so the card has grown around
        // it.
        Assert.True(EdgeOf(cards[open].Find("options")!.Child(3), 0) > EdgeOf(cards[open], 0));

        // With up 0 this is the lower edge, with 1 the upper one: a corner at -10 and a size of 40
        // give -10 and 30, which are then turned into screen positions.
        float EdgeOf(SceneObject part, int up) => world.ToScreen(part, new(part.Box!.Corner + up * part.Box.Size, 0)).Y;
    }

    public void Dispose()
    {
        // The world goes first, so that it no longer uses the folder when that is deleted.
        world.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
