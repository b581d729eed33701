/// <summary>Offers a new player to be shown how the game is played.</summary>
public sealed class ui_newPlayer : BaseUI
{
    Action? mTutorialCallback;

    public static ui_newPlayer? showDialog(Action? tutorial, View_Id id = View_Id.ui_newPlayer)
    {
        var prompt = UIManager.LoadDialg(id) as ui_newPlayer;
        if (prompt != null) prompt.mTutorialCallback = tutorial;
        return prompt;
    }

    public void keyOk()
    {
        AudioManager.playAudio("click_button");
        mTutorialCallback?.Invoke();
    }

    public void keyCancel()
    {
        AudioManager.playAudio("click_button");
        UIManager.DestoryView(this);
    }
}
