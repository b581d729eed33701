/// <summary>Asks for a name, and for legions also for a badge.</summary>
public sealed class NamingDialog : BaseUI
{
    [Control("Canvas/Panel/Box/input")] TextInput input = null!;
    [Control("Canvas/Panel/Box/badges")] SceneObject badges = null!;
    [Control("Canvas/Panel/Box/btn_ok")] Button ok = null!;

    string name = "";
    int badge = -1;
    Action<string, int>? done;

    /// <param name="badge">The present badge, or -1 if there is none to choose.</param>
    /// <param name="done">Called with the new name, which is never empty, and the badge.</param>
    public static void showDialog(string name, int badge, Action<string, int> done)
    {
        if (UIManager.LoadDialg(View_Id.NamingDialog) is NamingDialog dialog) (dialog.name, dialog.badge, dialog.done) = (name, badge, done);
    }

    protected override void initView(uiParam? param)
    {
        input.Value = name;
        ok.Click.Add(Confirm);
        // The player has opened this dialog to type, so the text field is active at once.
        input.FocusWhole();
        input.Finished = isMeant =>
        {
            if (isMeant) Confirm();
            else closeDialog();
        };
        if (badge == -1)
        {
            badges.Active = false;
            input.Object.Parent!.Box!.Height -= badges.Box!.Height;
            return;
        }
        for (var i = 0; i < LegionData.Badges; i++) AddBadge(i);
        Mark();
    }

    void AddBadge(int number)
    {
        var cell = World.Current.Create("Prefabs/Item/falgcontent", badges)!;
        cell.Get<Image>("Badge").Sprite = LegionBadge.Of(number);
        cell.Get<Button>()!.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            badge = number;
            Mark();
        });
    }

    void Mark()
    {
        for (var i = 0; i < badges.ChildCount; i++) badges.Child(i).Find("Chosen")!.Active = i == badge;
    }

    void Confirm()
    {
        AudioManager.playAudio("click_button");
        done?.Invoke(input.Value.Trim() is { Length: > 0 } typed ? typed : name, badge);
        UIManager.DestoryView(this);
    }
}
