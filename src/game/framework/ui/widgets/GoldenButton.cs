/// <summary>Of several buttons the one that leads on is golden, with larger words.</summary>
static class GoldenButton
{
    public static void Gild(this Button button, bool isGolden)
    {
        button.Get<Image>()!.Sprite = isGolden ? "button-primary" : "button-plain";
        button.Object.Get<Text>("Text").Role = isGolden ? "button-big" : "button";
    }
}
