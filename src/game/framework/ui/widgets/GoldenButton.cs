/// <summary>Makes the one button golden that leads on, with larger words than on the others. Enter presses it.</summary>
static class GoldenButton
{
    const string Golden = "button-primary", Plain = "button-plain";

    public static bool IsGolden(this Button button) => button.Get<Image>()?.Sprite == Golden;

    public static void Gild(this Button button, bool isGolden)
    {
        button.Get<Image>()!.Sprite = isGolden ? Golden : Plain;
        button.Object.Get<Text>("Text").Role = isGolden ? "button-big" : "button";
    }

    /// <summary>Makes one button of a list golden, and no other. When keys have turned to it, the list scrolls there.</summary>
    /// <param name="way">How many buttons after the golden one, and round the ends; 0 for the golden one, or for the first if there is none.</param>
    /// <param name="others">The picture of the other buttons.</param>
    public static void GildOne(this Button[] buttons, int way = 0, string others = Plain)
    {
        if (buttons.Length == 0) return;
        var golden = buttons[(Math.Max(0, Array.FindIndex(buttons, IsGolden)) + way + buttons.Length) % buttons.Length];
        foreach (var button in buttons)
        {
            button.Gild(button == golden);
            if (button != golden) button.Get<Image>()!.Sprite = others;
        }
        if (way == 0 || buttons.Length == 1) return;
        AudioManager.playAudio("click_select");
        if (golden.Object.GetUpwards<ScrollView>() is not { } view || golden.Object.Parent is not { Parent.Children: var rows } row) return;
        view.Relative = new(0, 1 - (float)Array.IndexOf([.. rows], row) / Math.Max(1, rows.Count - 1));
    }

    /// <summary>Where the keys lead in a list of buttons: 1 to the next one, -1 back, 0 nowhere.</summary>
    public static int WayOfKeys(Input input) =>
        input.KeyStep(Key.Tab) || input.KeyStep(Key.Down) || input.KeyStep(Key.Right) ? 1 : input.KeyStep(Key.Up) || input.KeyStep(Key.Left) ? -1 : 0;
}
