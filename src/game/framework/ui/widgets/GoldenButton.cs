/// <summary>Makes the one button golden that leads on, with larger words than on the others.</summary>
static class GoldenButton
{
    public static void Gild(this Button button, bool isGolden)
    {
        button.Get<Image>()!.Sprite = isGolden ? "button-primary" : "button-plain";
        button.Object.Get<Text>("Text").Role = isGolden ? "button-big" : "button";
    }
}
