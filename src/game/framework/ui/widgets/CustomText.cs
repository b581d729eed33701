/// <summary>Gives the text on its object the words of a key, in the player's language.</summary>
public sealed class CustomText : Component
{
    /// <summary>What a text has as its key when code gives it its words.</summary>
    public const string NoKey = "TextKey_Idx_none";

    [Control("")] Text text = null!;

    public string m_msgTextKey = NoKey;

    /// <summary>Whether the words are shown by themselves when the object starts.</summary>
    public bool m_autoFlush = true;

    /// <summary>The text itself, for size, colour and words without a key.</summary>
    public Text Text => text;

    protected override void StartStep()
    {
        if (m_autoFlush) flushTextKey(m_msgTextKey);
    }

    /// <summary>Shows the words of a key; what is no key is shown as it is.</summary>
    public void flushTextKey(string key)
    {
        m_msgTextKey = key;
        if (Msg.hasKey(key))
        {
            text.Content = Msg.getMsgByKey(key);
            return;
        }
        text.Content = key;
        World.Current.Log.WarnOnce(Name + "->CustomText flushTextKey not found the textKey:" + key);
    }
}
