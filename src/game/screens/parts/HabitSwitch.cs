/// <summary>A row that switches one of the player's settings on and off. The change takes effect at once.</summary>
static class HabitSwitch
{
    public static void Bind(Button row, bool on, Action<bool> set)
    {
        Show(row.Object, on);
        row.Click.Clear();
        row.Click.Add(() =>
        {
            on = !on;
            AudioManager.playAudio(on ? "switch_on" : "switch_off");
            Show(row.Object, on);
            set(on);
            PlayerData.saveToFile();
        });
    }

    public static void Show(SceneObject row, bool on)
    {
        row.Find("txt_on")!.Active = on;
        row.Find("txt_off")!.Active = !on;
        row.Get<Image>("icon").State = on ? ControlState.Selected : ControlState.Normal;
    }
}
