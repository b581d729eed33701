/// <summary>Bars that show a share, with a name and numbers beside them.</summary>
static class BarLine
{
    public static void Show(SceneObject bar, float share, string words)
    {
        bar.Find("bar/Fill")!.Place.LocalScale = new(Math.Clamp(share, 0, 1), 1, 1);
        bar.Get<Text>("value").Content = words;
    }

    /// <summary>Shows a level, and how much experience the next level needs.</summary>
    /// <param name="level">The level as players count it, from 1.</param>
    /// <param name="next">The experience that the next level needs; -1 at the highest level.</param>
    public static void ShowExperience(SceneObject bar, int level, int gathered, int next)
    {
        bar.Get<Text>("name").Content = next == -1 ? Msg.getMsgByKey("key_levelMax") : $"{Msg.getMsgByKey("key_LV")} {level}";
        if (next <= 0) Show(bar, 1, Msg.getMsgByKey("key_max"));
        else Show(bar, (float)gathered / next, $"{gathered} / {next}");
    }
}
