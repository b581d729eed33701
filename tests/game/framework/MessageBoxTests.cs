/*
 * Checks which action a MsgDialog runs for its buttons and keys, and when it closes. Open shows a
 * box whose three callbacks add their name to pressed, so a wrong or doubled answer can be read
 * from the text. The names are those of the callbacks and not of the captions: m_ClickYes can
 * belong to the button that refuses.
 */
namespace Game.Tests.Framework;

[Collection(Worlds.Name)]
public sealed class MessageBoxTests : IDisposable
{
    readonly Headless game = new();
    string pressed = "";

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The box is shown first and filled afterwards; the short run lets it take over the type and
    /// the text before a test uses it.
    /// </summary>
    MsgDialog Open(DialogType type, bool yesDoesHarm = false)
    {
        var box = MsgDialog.showDialog()!;
        box.m_showMessage = "Attack at dawn?";
        (box.m_dialogType, box.m_yesDoesHarm) = (type, yesDoesHarm);
        box.m_ClickOk = () => pressed += "ok";
        box.m_ClickYes = () => pressed += "yes";
        box.m_ClickClose = () => pressed += "close";
        game.Run(0.2f);
        return box;
    }

    [Fact]
    public void Ok_runs_its_action_and_then_closes_the_box()
    {
        var box = Open(DialogType.Check);
        Assert.False(box.getCancelBtn().Object.ActiveInScene);
        // With a single button, OK stands in the middle.
        Assert.Equal(0, box.getOkBtn().Place.LocalPosition.X);
        // Replaces the callback to record whether the box still lives while the action runs; it
        // must close only afterwards.
        box.m_ClickOk = () => pressed = box.Alive() ? "open" : "gone";

        game.Click(box.getOkBtn());
        game.Run(0.2f);

        Assert.Equal("open", pressed);
        Assert.False(box.Alive());
    }

    /// <summary>
    /// ChooseChangePos swaps the actions of the two buttons, and the long layout has buttons of its
    /// own. A test through the usual names would miss both.
    /// </summary>
    [Theory]
    [InlineData(DialogType.Choose, "btnok", "ok")]
    [InlineData(DialogType.Choose, "btncancle", "yes")]
    [InlineData(DialogType.ChooseChangePos, "btnok", "yes")]
    [InlineData(DialogType.ChooseChangePos, "btncancle", "ok")]
    [InlineData(DialogType.ChooseCanClose, "btncancle", "ok")]
    [InlineData(DialogType.ChooseCanClose, "btnClose", "close")]
    [InlineData(DialogType.ChooseUseLongBtn, "btnok_long", "ok")]
    [InlineData(DialogType.ChooseUseLongBtn, "btncancle_long", "yes")]
    public void Each_layout_has_its_buttons(DialogType type, string button, string action)
    {
        var box = Open(type);
        game.Click(box.Object.Get<Button>("Canvas/Bg/" + button));
        game.Run(0.2f);
        Assert.Equal(action, pressed);
        Assert.False(box.Alive());
    }

    /// <summary>In a question Escape says no and Enter says yes. Each key is pressed twice, and must count once.</summary>
    [Theory]
    [InlineData(DialogType.Check, "ok", "ok")]
    [InlineData(DialogType.Choose, "yes", "ok")]
    [InlineData(DialogType.ChooseChangePos, "ok", "yes")]
    [InlineData(DialogType.ChooseCanClose, "close", "yes")]
    [InlineData(DialogType.ChooseUseLongBtn, "close", "ok")]
    [InlineData(DialogType.No, "", "")]
    public void Keys_answer_like_buttons(DialogType type, string escape, string enter)
    {
        foreach (var (key, action) in new[] { (Key.Escape, escape), (Key.Enter, enter) })
        {
            pressed = "";
            var box = Open(type);
            game.Run(0.3f);
            game.Press(key);
            // The second press comes before the box has had time to go; a doubled answer would
            // read "okok".
            game.Press(key);
            game.Run(0.3f);
            // A box of type No has no action for either key and stays open; the others answer once
            // and are gone.
            Assert.Equal((action, action.Length == 0), (pressed, box.Alive()));
        }
    }

    /// <summary>In this question "yes" does harm, so it belongs to the button that says No.</summary>
    [Theory]
    [InlineData(Key.Escape)]
    [InlineData(Key.Enter)]
    public void Where_yes_does_harm_both_keys_say_no(Key key)
    {
        Open(DialogType.Choose, yesDoesHarm: true);
        game.Run(0.6f);
        game.Press(key);
        game.Run(0.3f);
        // Without the flag Enter would run "ok" in this layout, so the flag changes Enter and
        // leaves Escape as it is.
        Assert.Equal("yes", pressed);
    }

    [Fact]
    public void Keys_answer_the_question_and_not_the_text_field_below_it()
    {
        NamingDialog.showDialog("Eagles", badge: -1, (_, _) => pressed += "named");
        game.Run(0.5f);
        Open(DialogType.Choose, yesDoesHarm: true);
        game.Run(0.3f);
        // Enter alone would say "yes" here, as the test above shows. Right moves the choice to the
        // other button, so "ok" proves that the box received both keys and the naming dialog none.
        game.Press(Key.Right);
        game.Press(Key.Enter);
        game.Run(0.3f);
        Assert.Equal("ok", pressed);
    }

    [Fact]
    public void Two_quick_presses_are_one_answer()
    {
        var box = Open(DialogType.Choose);
        game.Click(box.getOkBtn());
        // Calls the buttons directly after the first answer; neither the other button nor the same
        // one may count again.
        box.getCancelBtn().DoClick();
        box.getOkBtn().DoClick();
        game.Run(0.5f);
        Assert.Equal("ok", pressed);
    }

    [Fact]
    public void An_empty_box_without_buttons_goes_by_itself()
    {
        TestScreen.Offer();
        var below = UIManager.loadView((View_Id)901)!;
        // Neither type, text nor callbacks are set, so nobody could answer this box; it has to
        // close and give the focus back to the view below.
        var box = MsgDialog.showDialog()!;
        game.Run(0.1f);
        Assert.False(box.Alive());
        Assert.True(below.IsFocusView);
    }
}
