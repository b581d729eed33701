/*
 * Checks how Msg reads a text file, fills in arguments and answers for missing keys, and how a
 * desktop language tag leads to a language code. Load writes the file, reloads the resources so
 * that the new text is seen, and then has Msg read it.
 */
using Game.Tests.Data;

namespace Game.Tests.Framework;

[Collection(Worlds.Name)]
public sealed class TextTests : IDisposable
{
    readonly TableWorld world = new();

    public void Dispose() => world.Dispose();

    void Load(string text)
    {
        world.Write("msg_test", text);
        world.World.Resources.Reload();
        Msg.init("xmlData/msg_test");
    }

    /// <summary>
    /// Only the first = divides a line, so sum keeps a=b=c. A blank line does not part a note from
    /// its key, but the line without = makes #gone lapse. The second hello adds no key and changes
    /// nothing.
    /// </summary>
    [Fact]
    public void A_file_gives_keys_values_and_what_stands_above_them()
    {
        Load("#lost\r\n#greeting\n\nhello=Salve, {0}!\nsum=a=b=c\n#gone\nno entry\nplain=x\nhello=twice\n");

        Assert.Equal("Salve, {0}!", Msg.getMsgByKey("hello"));
        Assert.Equal("#greeting", Msg.getAnnotation("hello"));
        Assert.Equal("a=b=c", Msg.getMsgByKey("sum"));
        Assert.Null(Msg.getAnnotation("plain"));
        Assert.Equal(3, Msg.getAllKeys().Count);
    }

    /// <summary>
    /// The file holds a backslash and an n, which Msg turns into a line break.
    /// </summary>
    [Theory]
    [InlineData("{0} of {1}", "5 of 0.15")]
    [InlineData("{1}\\n{0}", "0.15\n5")]
    [InlineData("none", "none")]
    public void Arguments_fill_their_places(string text, string shown)
    {
        Load("key=" + text);
        Assert.Equal(shown, Msg.getMsgByKey("key", 5, 0.15f));
    }

    /// <summary>
    /// After an argument that ends in an ellipsis the full stop of the sentence is dropped.
    /// </summary>
    [Fact]
    public void A_list_that_breaks_off_ends_its_sentence()
    {
        Load("key=Take {0}.");
        Assert.Equal(("Take all.", "Take this …"), (Msg.getMsgByKey("key", "all"), Msg.getMsgByKey("key", "this …")));
    }

    [Fact]
    public void A_missing_key_shows_itself_and_is_reported_once()
    {
        Assert.Equal("", Msg.getMsgByKey("hello"));
        Load("a=b");
        Assert.Equal("hello", Msg.getMsgByKey("hello"));
        Assert.Equal("hello", Msg.getMsgByKey("hello", 3));
        Assert.Single(world.World.Log.Lines, line => line.Text.Contains("\"hello\""));
    }

    /// <summary>
    /// The region is ignored, but the script Hant chooses the traditional texts. Korean has no
    /// language here and falls back to English.
    /// </summary>
    [Theory]
    [InlineData("de-AT", SystemLanguage.German, "de")]
    [InlineData("zh-Hant-HK", SystemLanguage.ChineseTraditional, "zh_TW")]
    [InlineData("zh", SystemLanguage.ChineseSimplified, "zh_CN")]
    [InlineData("es_MX", SystemLanguage.Spanish, "sp")]
    [InlineData("ko", SystemLanguage.Other, "en")]
    public void The_desktop_language_finds_its_texts(string tag, SystemLanguage language, string code)
    {
        Assert.Equal(language, Language.FromTag(tag));
        Assert.Equal(code, Language.getLanguageCode(language));
    }
}
