/// <summary>A row that switches one of the player's habits on and off. What it says holds at once.</summary>
static class HabitSwitch
{
    public static void BindAutoSkip(Button row) => Bind(row, PlayerData.mIsAutoSkip, static on => PlayerData.mIsAutoSkip = on);

    public static void BindClickRings(Button row) => Bind(row, PlayerData.mIsShowClickEff, static on => UIManager.m_ShowClickEff = PlayerData.mIsShowClickEff = on);

    public static void Bind(Button row, bool on, Action<bool> set)
    {
        Show(row.Object, on);
        row.Click.Clear();
        row.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            on = !on;
            Show(row.Object, on);
            set(on);
            PlayerData.saveToFile();
        });
    }

    static void Show(SceneObject row, bool on)
    {
        row.Find("txt_on")!.Active = on;
        row.Find("txt_off")!.Active = !on;
        row.Get<Image>("icon").State = on ? ControlState.Selected : ControlState.Normal;
    }
}
