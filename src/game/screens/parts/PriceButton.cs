/// <summary>A button that costs something. When there is a reason against it, it is dull and a press tells the reason.</summary>
public sealed class PriceButton : Component
{
    const string Plain = "button-plain", Primary = "button-primary";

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

    /// <summary>Where the words stand in the template.</summary>
    (Vector2 Size, Vector2 Place) besidePrice;

    /// <summary>A press does what it says: the player has what it costs, and nothing is against it.</summary>
    public bool IsReady { get; private set; } = true;

    protected override void WakeStep()
    {
        sprite = picture.Sprite;
        besidePrice = (text.Object.Box!.SizeDelta, text.Object.Box.Position);
    }

    /// <param name="words">What is done.</param>
    /// <param name="amount">0 is free and shows no price.</param>
    /// <param name="about">What the pointer is told; nothing where the words say it all.</param>
    public void Offer(string words, RewardType currency, int amount, Action buy, string about = "")
    {
        var colours = sprite == Primary ? primary : plain;
        Show(words, sprite, colours.Words, buy);
        IsReady = Treasury.CanPay(currency, amount);
        hint.m_words = IsReady ? about : Selling.LackOf(currency);
        ShowPrice(Selling.IconOf(currency), amount, IsReady ? colours.Words : colours.TooDear);
    }

    void ShowPrice(string icon, int amount, Colour colour)
    {
        ShowPrice(amount > 0);
        price.Get<Image>("Icon").Sprite = icon;
        price.Get<Text>("txt_Number").Content = NumberText.Grouped(amount);
        price.Get<Text>("txt_Number").Colour = colour;
    }

    /// <summary>The same for an offer, which knows its price. What cannot be had now is dull, and a press tells why.</summary>
    public void Offer(string words, Offer offer, Action buy, string about = "")
    {
        if (offer.WhyNot() is { } reason) Refuse(words, Msg.getMsgByKey(reason), buy);
        else Offer(words, offer.Currency, offer.Price, buy, about);
    }

    /// <summary>It cannot be done now.</summary>
    /// <param name="reason">What would make it possible; also shown where the pointer rests.</param>
    public void Refuse(string words, string reason, Action press)
    {
        IsReady = false;
        Show(words, Plain, dull, press);
        hint.m_words = reason;
        ShowPrice(false);
    }

    /// <summary>It cannot be done now, and a press tells why.</summary>
    /// <param name="more">Goes on where the pointer rests.</param>
    public void Refuse(BaseUI screen, string textKey, string reasonKey, string more = "") => Refuse(Msg.getMsgByKey(textKey), Msg.getMsgByKey(reasonKey) + more, () =>
    {
        AudioManager.playAudio("click_button");
        screen.Toast(Msg.getMsgByKey(reasonKey));
    });

    /// <summary>Nobody is trained above the player's own level. It tells how many stars are missing to the next.</summary>
    public void RefuseAtLimit(BaseUI screen) => Refuse(screen, "key_Upgrade", "key_level_limit", "\n" + Msg.getMsgByKey("key_level_up", PlayerData.getStarsToNextLevel()));

    /// <summary>Without a price the words have the whole button.</summary>
    void ShowPrice(bool isThere)
    {
        price.Active = isThere;
        var box = text.Object.Box!;
        (box.SizeDelta, box.Position) = isThere ? besidePrice : (besidePrice.Size - new Vector2(2 * besidePrice.Place.X, 0), Vector2.Zero);
    }

    void Show(string words, string look, Colour colour, Action press)
    {
        text.Content = words;
        text.Role = look == Primary ? "button-big" : "button";
        text.Colour = colour;
        picture.Sprite = look;
        button.Click.Clear();
        button.Click.Add(press);
    }
}
