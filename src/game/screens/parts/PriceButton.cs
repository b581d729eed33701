/// <summary>A button that shows a price. If the player cannot buy, the button is dull, and a click says why.</summary>
public sealed class PriceButton : Component
{
    const string Plain = "button-plain", Primary = "button-primary";

    // The colours of the text and of a price that is too high: first for bronze buttons, then for wooden ones.
    static readonly (Colour Words, Colour TooDear) primary = (Colour.Parse("#2A1F17"), Colour.Parse("#9C2B1B")), plain = (Colour.Parse("#F0E4C8"), Colour.Parse("#F0806A"));
    static readonly Colour dull = Colour.Parse("#A8977A");

    [Control("")] Button button = null!;
    [Control("")] Image picture = null!;
    [Control("")] HoverHint hint = null!;
    [Control("Text")] Text text = null!;
    [Control("price")] SceneObject price = null!;

    /// <summary>True when the button answers a question that names its price. Only then can it be golden while it costs something.</summary>
    public bool m_isAnswer;

    /// <summary>The picture that the button has in its template. Bronze marks the most important button of a screen.</summary>
    string sprite = "";

    /// <summary>Size and place of the button's text in its template, where it stands beside the price.</summary>
    (Vector2 Size, Vector2 Place) besidePrice;

    /// <summary>True when a click does what the button says, because the player can pay and nothing else prevents it.</summary>
    public bool IsReady { get; private set; } = true;

    protected override void WakeStep()
    {
        sprite = picture.Sprite;
        besidePrice = (text.Object.Box!.SizeDelta, text.Object.Box.Position);
    }

    /// <param name="words">The text on the button.</param>
    /// <param name="amount">The price; 0 is free and shows no price.</param>
    /// <param name="about">The hint at the pointer; empty if the text on the button says everything.</param>
    /// <param name="isPlain">True for something that Enter must not do, so that the button is not golden now.</param>
    public void Offer(string words, RewardType currency, int amount, Action buy, string about = "", bool isPlain = false)
    {
        // Enter presses what is golden, so a golden price would be paid without having been read.
        isPlain |= amount > 0 && !m_isAnswer;
        var (look, colours) = isPlain || sprite != Primary ? (Plain, plain) : (Primary, primary);
        Show(words, look, colours.Words, buy);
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

    /// <summary>Shows an offer with its price. If it cannot be had now, the button is dull, and a click says why.</summary>
    /// <param name="keepsPrice">True to show the price also while the offer cannot be had, for a player who wants to save for it.</param>
    public void Offer(string words, Offer offer, Action buy, string about = "", bool keepsPrice = false)
    {
        if (offer.WhyNot() is not { } reason)
        {
            Offer(words, offer.Currency, offer.Price, buy, about);
            return;
        }
        Refuse(words, Msg.getMsgByKey(reason), buy);
        if (keepsPrice) ShowPrice(Selling.IconOf(offer.Currency), offer.Price, dull);
    }

    /// <summary>Shows that something is not possible now.</summary>
    /// <param name="reason">Says what would make it possible. It is also the hint at the pointer.</param>
    public void Refuse(string words, string reason, Action press)
    {
        IsReady = false;
        Show(words, Plain, dull, press);
        hint.m_words = reason;
        ShowPrice(false);
    }

    /// <summary>Shows that something is not possible now. A click says why.</summary>
    /// <param name="more">A further text that only the hint at the pointer shows.</param>
    public void Refuse(BaseUI screen, string textKey, string reasonKey, string more = "") => Refuse(Msg.getMsgByKey(textKey), Msg.getMsgByKey(reasonKey) + more, () =>
    {
        AudioManager.playAudio("click_button");
        screen.Toast(Msg.getMsgByKey(reasonKey));
    });

    /// <summary>
    /// Shows that no more levels can be bought, because generals and troops cannot rise above the player's own level. Says how many stars he needs for the next
    /// one. Somebody who has joined above that level waits longer.
    /// </summary>
    /// <param name="level">The level of the general or troop, from 1.</param>
    public void RefuseAtLimit(BaseUI screen, int level) => Refuse(screen, "key_Upgrade", "key_level_limit",
        "\n" + (level > PlayerData.getPlayerLevel() ? Msg.getMsgByKey("key_learnsFromLevel", level + 1) : Msg.getMsgByKey("key_level_up", PlayerData.getStarsToNextLevel())));

    /// <summary>Shows or hides the price. Without a price the text gets the whole button.</summary>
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
