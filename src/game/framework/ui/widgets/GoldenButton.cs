/// <summary>Makes the one button golden that leads on, with larger words than on the others. Enter presses it.</summary>
static class GoldenButton
{
    const string Golden = "button-primary";

    public static bool IsGolden(this Button button) => button.Get<Image>()?.Sprite == Golden;

    public static void Gild(this Button button, bool isGolden)
    {
        button.Get<Image>()!.Sprite = isGolden ? Golden : "button-plain";
        button.Object.Get<Text>("Text").Role = isGolden ? "button-big" : "button";
    }
}
