/// <summary>A dialog whose box grows when it opens, and shrinks when the player says no. It accepts only one answer.</summary>
public abstract class BoxDialog : BaseUI
{
    const float Seconds = 0.3f;

    [Control("Canvas/Panel/box")] protected SceneObject mBox = null!;

    protected void Grow()
    {
        mBox.Place.LocalScale = new(0, 0, 1);
        mBox.Tween(Seconds, Ease.BackOut).Scale(1);
    }

    /// <returns>False when the player has already answered.</returns>
    protected bool Answer(string sound)
    {
        if (IsFadingOut) return false;
        WholeScreen.Interactable = false;
        AudioManager.playAudio(sound);
        return true;
    }

    public void keyCancel()
    {
        if (Answer("click_off")) Shrink();
    }

    protected void Shrink() => mBox.Tween(Seconds).Scale(0).Then(() => UIManager.DestoryView(this));
}
