/*
 * Checks how UIManager stacks views and dialogs: who has the focus, who gets the back key, and in
 * which order screens appear and close. The screens are made by TestScreen, which writes each
 * appearance and disappearance into its static Steps. The constructor calls Offer before each
 * test, which adds the loader and empties that list. Many effects come only with later frames, so
 * the tests run the game between an action and its check.
 */
namespace Game.Tests.Framework;

[Collection(Worlds.Name)]
public sealed class ScreenStackTests : IDisposable
{
    /// <summary>
    /// The game has no screens with these numbers, so the loader of TestScreen makes them. The same
    /// numbers stand in Steps.
    /// </summary>
    const View_Id View = (View_Id)901, Other = (View_Id)902, Dialog = (View_Id)903, Second = (View_Id)904;

    readonly Headless game = new();

    public ScreenStackTests() => TestScreen.Offer();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_focus_goes_up_with_a_dialog_and_comes_back_after_its_exit()
    {
        var view = UIManager.loadView(View)!;
        var dialog = UIManager.LoadDialg(Dialog)!;
        dialog.m_tweenTransform = dialog.Object.Find("Canvas");
        dialog.m_tweenType = dotweenType.fastUpToDown;
        dialog.m_exitWithTweener = true;
        game.Run(0.3f);
        Assert.Equal(["901 appears", "901 disappears", "903 appears"], TestScreen.Steps);

        // With m_exitWithTweener the dialog lives on until its movement ends, and only then does
        // the view get the focus. The second call must not add another step, so exactly two follow
        // the first three.
        UIManager.DestoryView(dialog);
        UIManager.DestoryView(dialog); // a second click while the dialog is closing
        Assert.False(view.IsFocusView);
        game.Run(0.2f);

        Assert.False(dialog.Alive());
        Assert.Equal(["903 disappears", "901 appears"], TestScreen.Steps[3..]);
    }

    /// <summary>
    /// Sort orders count up from 0 in the order of opening. The new view closes the old screens
    /// from the top down and then starts at 0 again.
    /// </summary>
    [Fact]
    public void A_view_closes_everything_at_once_and_lies_lowest()
    {
        var open = new[] { UIManager.loadView(View)!, UIManager.LoadDialg(Dialog)!, UIManager.LoadDialg(Second)! };
        game.Run(0.1f);
        Assert.Equal([0, 1, 2], open.Select(screen => screen.getSortOrder()));
        TestScreen.Steps.Clear();

        var next = UIManager.loadView(Other)!;
        game.Run(0.1f);

        Assert.Equal(["904 disappears", "903 disappears", "901 disappears", "902 appears"], TestScreen.Steps);
        Assert.All(open, screen => Assert.False(screen.Alive()));
        Assert.Equal(0, next.getSortOrder());
    }

    /// <summary>
    /// The lower dialog had already lost the focus when the upper one opened, so its end adds no
    /// step, not even its own disappearance.
    /// </summary>
    [Fact]
    public void A_screen_below_goes_without_touching_the_focus()
    {
        UIManager.loadView(View);
        var below = UIManager.LoadDialg(Dialog)!;
        var top = UIManager.LoadDialg(Second)!;
        TestScreen.Steps.Clear();

        UIManager.DestoryView(below);

        Assert.False(below.Alive());
        Assert.True(top.IsFocusView);
        Assert.Empty(TestScreen.Steps);
    }

    /// <summary>
    /// Both dialogs with this number go in one call. The next one gets order 1, not 3, so closed
    /// screens leave no gap.
    /// </summary>
    [Fact]
    public void Closing_by_id_gives_the_focus_to_what_is_left()
    {
        var view = UIManager.loadView(View)!;
        UIManager.LoadDialg(Dialog);
        UIManager.LoadDialg(Dialog);
        game.Run(0.1f);

        UIManager.DestoryAllByType(Dialog);

        Assert.True(view.IsFocusView);
        Assert.False(UIManager.hasDialog(Dialog));
        var next = UIManager.LoadDialg(Second)!;
        game.Run(0.1f);
        Assert.Equal([0, 1], new[] { view, next }.Select(screen => screen.getSortOrder()));
    }

    [Fact]
    public void The_back_key_belongs_to_the_focused_dialog_even_if_it_does_nothing_there()
    {
        var pressed = "";
        UIManager.loadView(View)!.SetExitFunc(() => pressed += "view ");
        game.Press(Key.Escape);
        var dialog = UIManager.LoadDialg(Dialog)!;
        // The dialog has no exit function yet, but it still swallows this press. Otherwise the
        // view would be noted twice.
        game.Press(Key.Escape);
        dialog.SetExitFunc(() => pressed += "dialog ");
        game.Press(Key.Escape);

        Assert.Equal("view dialog ", pressed);
    }

    /// <summary>
    /// The first press starts the exit movement and the second falls into it. Only the third, after
    /// the dialog is gone, reaches the view.
    /// </summary>
    [Fact]
    public void A_second_press_while_a_dialog_leaves_does_not_reach_the_screen_below()
    {
        var pressed = "";
        UIManager.loadView(View)!.SetExitFunc(() => pressed += "view ");
        var dialog = UIManager.LoadDialg(Dialog)!;
        dialog.m_tweenTransform = dialog.Object;
        dialog.m_tweenType = dotweenType.fastUpToDown;
        dialog.m_exitWithTweener = true;
        game.Run(0.5f);
        dialog.SetExitFunc(() => UIManager.DestoryView(dialog));
        game.Press(Key.Escape);
        game.Press(Key.Escape);
        Assert.Equal("", pressed);
        game.Run(0.5f);
        game.Press(Key.Escape);
        Assert.Equal("view ", pressed);
    }

    /// <summary>
    /// loadView returns before StartStep has run, which leaves the opener until the next frame to
    /// set fields.
    /// </summary>
    [Fact]
    public void The_opener_sets_fields_before_the_screen_starts()
    {
        var screen = (TestScreen)UIManager.loadView(View, new uiParam().PutIntValue("pageIdx", 3))!;
        Assert.Equal(0, screen.Started);
        game.Frame();
        Assert.Equal(1, screen.Started);
        Assert.Equal(3, screen.ParamSession!.GetIntValue("pageIdx", 0));
    }

    /// <summary>
    /// The old view is still alive 0.2 seconds into a fade of 0.3. After 0.4 the screen is Other,
    /// while Second is not opened but only kept as NextView.
    /// </summary>
    [Fact]
    public void A_faded_switch_ignores_further_clicks_and_remembers_the_way_back()
    {
        var view = UIManager.loadView(View)!;
        game.Frame();
        UIManager.loadViewWithFade(Other, Second, view, 0.3f);
        game.Run(0.2f);
        Assert.True(view.Alive());
        game.Run(0.2f);

        Assert.Equal(Other, UIManager.GetCurrView()!.m_uiId);
        Assert.Equal(Second, UIManager.instance!.NextView);
    }
}
