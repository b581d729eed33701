/// <summary>Asks a new player whether he wants to play the first lesson. He is asked again until he has answered.</summary>
public sealed class ui_newPlayer : BaseUI
{
    Action? mTutorialCallback, onward;

    /// <param name="tutorial">Called when the player wants to play the lesson.</param>
    /// <param name="onward">Called when the player does not want to play the lesson.</param>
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

    /// <summary>Closes the question without an answer. The player stays on the title screen and is asked again next time.</summary>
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
