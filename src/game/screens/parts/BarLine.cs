/// <summary>Bars with their name and their numbers.</summary>
static class BarLine
{
    public static void Show(SceneObject bar, float share, string words)
    {
        bar.Find("bar/Fill")!.Place.LocalScale = new(Math.Clamp(share, 0, 1), 1, 1);
        bar.Get<Text>("value").Content = words;
    }

    /// <summary>A level, and how far it is to the next.</summary>
    /// <param name="level">As players count it.</param>
    /// <param name="next">What the next level takes; -1 at the highest.</param>
    public static void ShowExperience(SceneObject bar, int level, int gathered, int next)
    {
        bar.Get<Text>("name").Content = next == -1 ? Msg.getMsgByKey("key_levelMax") : $"{Msg.getMsgByKey("key_LV")} {level}";
        if (next <= 0) Show(bar, 1, Msg.getMsgByKey("key_max"));
        else Show(bar, (float)gathered / next, $"{gathered} / {next}");
    }
}
