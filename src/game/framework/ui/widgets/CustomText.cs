/// <summary>Shows the text of a key on this object, in the player's language.</summary>
public sealed class CustomText : Component
{
    /// <summary>The key of texts whose words are set by code.</summary>
    public const string NoKey = "TextKey_Idx_none";

    [Control("")] Text text = null!;

    public string m_msgTextKey = NoKey;

    /// <summary>True when the text is shown by itself as soon as the object starts.</summary>
    public bool m_autoFlush = true;

    /// <summary>The text itself, for its size and colour, and for words without a key.</summary>
    public Text Text => text;

    protected override void StartStep()
    {
        if (m_autoFlush) flushTextKey(m_msgTextKey);
    }

    /// <summary>Shows the text of a key. Words that are no key are shown as they are.</summary>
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
