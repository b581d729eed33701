/// <summary>A button that costs something. When there is a reason against it, it is dull and a press tells the reason.</summary>
public sealed class PriceButton : Component
{
    const string Plain = "button-plain";

    // On bronze, and on walnut.
    static readonly (Colour Words, Colour TooDear) primary = (Colour.Parse("#2A1F17"), Colour.Parse("#9C2B1B")), plain = (Colour.Parse("#F0E4C8"), Colour.Parse("#F0806A"));
    static readonly Colour dull = Colour.Parse("#A8977A");

    [Control("")] Button button = null!;
    [Control("")] Image picture = null!;
    [Control("")] HoverHint hint = null!;
    [Control("Text")] Text text = null!;
    [Control("price")] SceneObject price = null!;

    /// <summary>How the template draws it: bronze leads on, the others are plain.</summary>
    string sprite = "";

    protected override void WakeStep() => sprite = picture.Sprite;

    /// <param name="words">What is done.</param>
    /// <param name="amount">0 is free and shows no price.</param>
    public void Offer(string words, RewardType currency, int amount, Action buy)
    {
        var colours = sprite == Plain ? plain : primary;
        Show(words, sprite, colours.Words, buy);
        hint.m_words = "";
        price.Active = amount > 0;
        price.Get<Image>("Icon").Sprite = Payment.IconOf(currency);
        price.Get<Text>("txt_Number").Content = NumberText.Of(amount);
        price.Get<Text>("txt_Number").Colour = Payment.CanPay(currency, amount) ? colours.Words : colours.TooDear;
    }

    /// <summary>It cannot be done now.</summary>
    /// <param name="reason">What would make it possible; also shown where the pointer rests.</param>
    public void Refuse(string words, string reason, Action press)
    {
        Show(words, Plain, dull, press);
        hint.m_words = reason;
        price.Active = false;
    }

    void Show(string words, string look, Colour colour, Action press)
    {
        text.Content = words;
        text.Colour = colour;
        picture.Sprite = look;
        button.Click.Clear();
        button.Click.Add(press);
    }
}
