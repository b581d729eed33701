/// <summary>Asks a new player, until he has answered, whether he wants to be shown how the game is played.</summary>
public sealed class ui_newPlayer : BaseUI
{
    Action? mTutorialCallback, onward;

    /// <param name="tutorial">He wants to.</param>
    /// <param name="onward">He does not.</param>
    public static ui_newPlayer? showDialog(Action? tutorial, Action? onward = null, View_Id id = View_Id.ui_newPlayer)
    {
        var prompt = UIManager.LoadDialg(id) as ui_newPlayer;
        if (prompt != null) (prompt.mTutorialCallback, prompt.onward) = (tutorial, onward);
        return prompt;
    }

    public void keyOk()
    {
        AudioManager.playAudio("click_button");
        mTutorialCallback?.Invoke();
    }

    /// <summary>Neither of both: he stays on the title and is asked again.</summary>
    public void keyClose()
    {
        AudioManager.playAudio("click_off");
        UIManager.DestoryView(this);
    }

    public void keyCancel()
    {
        AudioManager.playAudio("click_button");
        UIManager.DestoryView(this);
        onward?.Invoke();
    }
}
