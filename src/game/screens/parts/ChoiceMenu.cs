/// <summary>A short list of choices beside the button that opened it. A click elsewhere closes it without a change.</summary>
public sealed class ChoiceMenu : BaseUI
{
    const float Gap = 4, Border = 12, Margin = 8;

    [Control("Canvas/Panel/Box")] SceneObject box = null!;
    [Control("Canvas/Panel/Box/Rows")] SceneObject rows = null!;

    SceneObject opener = null!;
    IReadOnlyList<string> names = [];
    Action<int>? choose;
    int current;

    /// <summary>The template of a row of the list.</summary>
    public string m_row = "";

    public static void showDialog(SceneObject opener, IReadOnlyList<string> names, int current, Action<int> choose)
    {
        if (UIManager.LoadDialg(View_Id.ChoiceMenu) is ChoiceMenu menu) (menu.opener, menu.names, menu.current, menu.choose) = (opener, names, current, choose);
    }

    protected override void initView(uiParam? param)
    {
        for (var i = 0; i < names.Count; i++)
        {
            var (index, row) = (i, World.Current.Create(m_row, rows)!);
            row.Get<Text>("Text").Content = names[i];
            row.Get<Button>()!.Click.Add(() => Choose(index));
        }
        Mark();
        if (opener.Alive()) StandBeside(opener);
    }

    /// <summary>Places the list below the button that opened it, at least as wide as the button. If there is no room below, it goes above.</summary>
    void StandBeside(SceneObject control)
    {
        var (own, panel) = (control.Box!, box.Parent!);
        var middle = panel.Place.ToLocal(control.Place.ToWorld(new(own.Corner + own.Size / 2, 0)));
        box.Box!.Size = new(Math.Max(own.Width, box.Box.Width), rows.Box!.Height + 2 * Border);
        rows.Box.Width = box.Box.Width - 2 * Border;
        foreach (var row in rows.Children) row.Box!.Width = rows.Box.Width;
        var (size, edge) = (box.Box.Size, panel.Box!.Size / 2 - new Vector2(Margin));
        var way = (own.Height + size.Y) / 2 + Gap;
        box.Place.LocalPosition = new(
            Math.Clamp(middle.X, size.X / 2 - edge.X, edge.X - size.X / 2),
            middle.Y - way - size.Y / 2 > -edge.Y ? middle.Y - way : Math.Max(middle.Y + way, size.Y / 2 - edge.Y), 0);
    }

    void Mark()
    {
        for (var i = 0; i < rows.ChildCount; i++) rows.Child(i).Find("Chosen")!.Active = i == current;
    }

    void Choose(int index)
    {
        AudioManager.playAudio("click_select");
        UIManager.DestoryView(this);
        choose?.Invoke(index);
    }

    protected override void FrameStep()
    {
        var input = World.Current.Input;
        if (!IsFocusView || names.Count == 0) return;
        if (input.KeyDown(Key.Enter)) Choose(Math.Max(current, 0));
        else if (GoldenButton.WayOfKeys(input) is not 0 and var way)
        {
            current = (Math.Max(current, 0) + way + names.Count) % names.Count;
            Mark();
        }
    }
}
