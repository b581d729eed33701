/// <summary>Codes that bring gifts. The box for them is there as soon as somebody knows any.</summary>
public static class GiftCodes
{
    /// <summary>Redeems a code that was typed on a screen, and closes the screen when it was right. None where nobody answers.</summary>
    public static Action<BaseUI, string>? Redeem;

    static void Reset() => Redeem = null;

    /// <summary>Shows the box and its button, where there is somebody to ask.</summary>
    public static void Wire(BaseUI screen, TextInput code, Button confirm, params SceneObject[] around)
    {
        foreach (var part in (SceneObject[])[code.Object, confirm.Object, .. around]) part.Active = Redeem != null;
        confirm.Click.Clear();
        confirm.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            Redeem?.Invoke(screen, code.Value);
        });
    }
}
