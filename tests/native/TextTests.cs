/*
 * Checks how text becomes lines: which font has a letter, where a line may break, how a text fits
 * into a room, and how colour tags are read. Most tests lay a text with the shared TextShaper and
 * look at the block that comes back, with its lines, size, width and whether it fits. Rooms are
 * mostly given as a share of a measured width, so the expectations hold without fixed pixel
 * widths. Colours are checked on pixels drawn into a MemorySurface.
 */
using Native;

namespace Native.Tests;

public sealed class TextTests
{
    /// <summary>
    /// The tests of shrinking count from this size of 20 down to the smallest size, 16.
    /// </summary>
    static readonly TextStyle Body = new(Face.Text, 20);

    /// <summary>
    /// xUnit makes a new instance for each case, so a Language that one test sets does not reach
    /// the next.
    /// </summary>
    readonly TextShaper shaper = new(Path.Combine(AppContext.BaseDirectory, "fonts"));

    /// <summary>The letters of these texts come from the game's own fonts, whatever system it runs on.</summary>
    [Theory]
    [InlineData("en", "Chapter 1: “To arms!” – Æ × €")]
    [InlineData("de", "Straßenkämpfe über Nacht, „Größe“")]
    [InlineData("fr", "L’œuvre d’été, où ça ? À Nîmes…")]
    [InlineData("es", "¡Capítulo 1! ¿Campaña?")]
    [InlineData("zh-Hans", "第一章 战役：“对步兵时攻击+10%。”……")]
    [InlineData("zh-Hant", "第一章 戰役：「對步兵時攻擊+10%。」")]
    [InlineData("ja", "第一章 キャンペーン「歩兵に対する攻撃+10%」々ー")]
    [InlineData("en", "Ἀλέξανδρος, Ганнибал, 汉尼拔, ハンニバル")]
    public void The_games_fonts_have_all_letters(string language, string text)
    {
        var fonts = new FontSet(Path.Combine(AppContext.BaseDirectory, "fonts"));
        // Runes are used instead of chars so that a letter made of two chars is looked up as one.
        // The family name is checked, too, because a font of the system could also have the letter
        // and would hide a gap.
        foreach (var face in Enum.GetValues<Face>())
            foreach (var rune in text.EnumerateRunes())
            {
                var font = fonts.For(rune.Value, face, language, FontSet.IsEastern(language));
                Assert.True(font.Has(rune.Value) && font.Family.StartsWith("Vorn", StringComparison.Ordinal), $"{face} has no {rune}");
            }
    }

    /// <summary>A font that was opened stays in memory until the program ends, and fonts with Chinese letters are large.</summary>
    [Fact]
    public void A_font_is_opened_once()
    {
        // The two fonts come from two separate sets, so the opened font must be shared beyond the
        // set that asked for it.
        Assert.Same(FontOfNewSet(), FontOfNewSet());

        static GameFont FontOfNewSet() => new FontSet(Path.Combine(AppContext.BaseDirectory, "fonts")).For('戦', Face.Text, "ja", amongEastern: true);
    }

    /// <summary>
    /// The number is the index of the char that would begin the new line. In "one two" a break is
    /// allowed before the t at 4, but not before the space at 3. The no-break space before the 8
    /// does not forbid a break here. Lay keeps "Runde" and its 8 together in the cases of the next
    /// test.
    /// </summary>
    [Theory]
    [InlineData("one two", 5, false)]
    [InlineData("one two", 4, true)]
    [InlineData("one two", 3, false)]
    [InlineData("sea-green", 4, true)]
    [InlineData("from -5 on", 6, false)]
    [InlineData("round\u00A08", 6, true)]
    [InlineData("Quoi\u00A0?", 5, false)]
    [InlineData("战役开始", 2, true)]
    [InlineData("战役。开始", 2, false)]
    [InlineData("何か？　今", 3, false)]
    [InlineData("何か？　今", 4, true)]
    [InlineData("（战役）", 1, false)]
    [InlineData("キャンペーン", 1, false)]
    [InlineData("カルタゴ", 2, false)]
    [InlineData("ガイウス・マリウス", 5, true)]
    [InlineData("攻击Rome城", 4, false)]
    [InlineData("攻击Rome城", 2, true)]
    public void Lines_break_where_readers_expect_it(string text, int before, bool may) => Assert.Equal(may, LineBreaks.Before(text, before));

    /// <summary>
    /// Lines break so that numbers stay with the word that they belong to, and no Chinese or Japanese letter stands alone, unless the room
    /// is too narrow for that.
    /// </summary>
    [Theory]
    [InlineData("en", "Win within 12 rounds", "Win within 12 ro", "Win within|12 rounds")]
    [InlineData("en", "Reach level 5.", "Reach level", "Reach|level 5.")]
    [InlineData("en", "Rome, 508 BC", "Rome, 508", "Rome,|508 BC")]
    [InlineData("en", "12 rounds", "rounds", "12|rounds")]
    [InlineData("en", "Ships: 6 · Legions: 2", "Ships: 6 · Leg", "Ships: 6|Legions: 2")]
    [InlineData("de", "Ab Runde\u00A08 oder nie", "Ab Runde 8 od", "Ab Runde\u00A08|oder nie")]
    [InlineData("de", "Ab Runde\u00A08 oder nie", "Ab Runde", "Ab|Runde\u00A08|oder nie")]
    [InlineData("ja", "敵の守りを破れ", "敵の守りを破", "敵の守りを|破れ")]
    [InlineData("ja", "敵の守りを破れ。", "敵の守りを破", "敵の守りを|破れ。")]
    [InlineData("zh-Hans", "进攻，我们赢了", "进攻，我", "进攻，|我们赢了")]
    [InlineData("ja", "敵を必ず5人倒せ", "敵を必ず5", "敵を必ず|5人倒せ")]
    [InlineData("ja", "破れ", "破", "破|れ")]
    [InlineData("ja", "軍団がカルタゴへ進みます", "軍団がカルタ", "軍団が|カルタゴへ|進みます")]
    [InlineData("ja", "くびきをくぐる", "くびきをく", "くびきを|くぐる")]
    [InlineData("ja", "敵が必ず毎ターン動く", "敵が必ず毎", "敵が必ず|毎ターン|動く")]
    [InlineData("ja", "次に「配置」を押す", "次に「配置」", "次に|「配置」を|押す")]
    [InlineData("ja", "もう終えますか？　ルールブック", "もう終えますか？　ルール", "もう終えますか？|ルールブック")]
    [InlineData("ja", "見事な勝利に", "見事な勝", "見事な|勝利に")]
    [InlineData("zh-Hans", "这是一场胜利之战", "这是一场胜", "这是一场胜|利之战")]
    public void Words_that_belong_together_share_a_line(string language, string text, string room, string lines)
    {
        shaper.Language = language;
        // The room is as wide as a sample text. "Win within 12 ro" would hold the 12, yet the 12
        // has to move down to its rounds. Spaces and the dot between two parts vanish where the
        // line breaks.
        var narrow = new TextRoom(shaper.Lay(room, Body).Width, Wrap: true);
        Assert.Equal(lines.Split('|'), shaper.Lay(text, Body, narrow).Shown);
    }

    [Fact]
    public void A_text_wraps_into_its_room_and_shrinks_only_if_it_must()
    {
        const string text = "The legion crosses the river at dawn and waits behind the hills.";
        var free = shaper.Lay(text, Body);
        Assert.Equal(1, free.Lines);

        // A room of 1 / 2.5 of the width needs at least three lines. The height of 200 has space
        // for them, so the size must stay 20 although shrinking is allowed. The extra 1 allows for
        // rounding.
        var wrapped = shaper.Lay(text, Body, new(free.Width / 2.5f, 200, Wrap: true, Shrink: true));
        Assert.True(wrapped is { Lines: 3, Size: 20, Fits: true } && wrapped.Width <= free.Width / 2.5f + 1);

        // Without wrapping the size has to give way: 20 × 0.85 = 17, which is still above 16.
        var small = shaper.Lay(text, Body, new(free.Width * 0.85f, Shrink: true));
        Assert.True(small is { Lines: 1, Fits: true } && small.Size is >= 16 and < 20 && small.Width <= free.Width * 0.85f + 1);

        // At the smallest size letters get narrower, up to an eighth. Beyond that the text reports that it does not fit.
        Assert.True(shaper.Lay(text, Body, new(free.Width * 0.72f, Shrink: true)) is { Size: 16, Fits: true });
        // Size 16 takes about 16 / 20 = 0.8 of the free width, and letters narrowed by an eighth
        // take 0.7. So 0.72 still fits and 0.6 does not.
        Assert.False(shaper.Lay(text, Body, new(free.Width * 0.6f, Shrink: true)).Fits);
    }

    /// <summary>A name gets smaller before it goes on in a second line, and narrower before it is torn.</summary>
    [Theory]
    [InlineData("アレクサンドロス", 0.72f, 1)]
    [InlineData("ガイウス・マリウス", 0.82f, 1)]
    [InlineData("ガイウス・マリウス", 0.6f, 2)]
    public void A_katakana_name_stays_whole(string name, float room, int lines)
    {
        shaper.Language = "ja";
        // The steps are the same as for a single line: 0.82 is reached by size alone, 0.72 needs
        // narrower letters too, and 0.6 lies below the limit of 0.7, so the name goes on in a
        // second line.
        var block = shaper.Lay(name, Body, new(shaper.Lay(name, Body).Width * room, 60, Wrap: true, Shrink: true, Even: true));
        Assert.True(block.Fits && block.Lines == lines, string.Join('|', block.Shown));
    }

    [Fact]
    public void A_word_that_is_longer_than_its_line_goes_on_below()
    {
        // The word has no place to break, so it has to be cut between letters to stay within 300.
        var word = new string('m', 200);
        var block = shaper.Lay(word, Body, new(300, Wrap: true));
        Assert.True(block.Lines > 5 && block.Width <= 301);
    }

    [Fact]
    public void Colour_tags_colour_and_take_no_room()
    {
        var tagged = shaper.Lay("MMM <color=#FF0000>MMM</color> MMM", Body);
        Assert.Equal(shaper.Lay("MMM MMM MMM", Body).Width, tagged.Width);
        // A text that players have typed is shown with its tags, and so is anything that only looks like a tag.
        Assert.True(shaper.Lay("<color=#FF0000>M</color>", Body, tags: false).Width > 10 * shaper.Lay("M", Body).Width);
        // Four digits are no colour, so the tag is laid out as ordinary letters.
        Assert.True(shaper.Lay("<color=#FF00>M", Body).Width > 5 * shaper.Lay("M", Body).Width);

        using var surface = new MemorySurface(1280, 720);
        surface.Draw(painter => painter.Text(tagged, 0, 0, tagged.Width, 30, 0xFF00FF00));
        // Three equal words with two spaces between them put the borders of the thirds into the
        // gaps. Untagged words take the green that is passed to the painter, and the tagged one
        // stays red.
        var third = (int)tagged.Width / 3;
        Assert.Equal((false, true), (Has(surface, 0, third, 0xFF0000), Has(surface, 0, third, 0x00FF00)));
        Assert.Equal((true, false), (Has(surface, third + 4, 2 * third - 4, 0xFF0000), Has(surface, third + 4, 2 * third - 4, 0x00FF00)));
    }

    /// <summary>
    /// Looks through the top 30 rows, from the first column up to but without the last. Alpha is
    /// masked out and the colour must match exactly, so the mixed pixels at the edge of a letter do
    /// not count.
    /// </summary>
    static bool Has(MemorySurface surface, int from, int to, uint colour)
    {
        for (var x = from; x < to; x++)
            for (var y = 0; y < 30; y++)
                if ((surface.Pixel(x, y) & 0xFFFFFF) == colour) return true;
        return false;
    }

    [Fact]
    public void The_mark_in_a_field_stands_between_letters()
    {
        var block = shaper.Lay("Hannibal 汉尼拔 𠮷", Body, tags: false);
        // The loop stops at 12, the space before the last letter, because that letter takes two
        // chars and the caret cannot stand between them. The 0.01 moves the point off the border
        // between two letters. An index beyond the end gives the end.
        for (var i = 0; i <= 12; i++) Assert.Equal(i, block.CharacterAt(block.CaretAt(i) + 0.01f));
        Assert.Equal(block.Width, block.CaretAt(int.MaxValue), 0.01f);
    }

    [Theory]
    [InlineData("")]
    [InlineData("\n\n")]
    [InlineData("\0\a\t\u200B")]
    [InlineData("\uD800x")]
    [InlineData("مرحبا")]
    [InlineData("</color><color=#")]
    public void Odd_texts_do_no_harm(string text)
    {
        using var surface = new MemorySurface(64, 36);
        // The test passes if nothing throws. The tiny room with all options on drives these texts
        // through wrapping, shrinking and narrowing.
        surface.Draw(painter => painter.Text(shaper.Lay(text, Body, new(5, 5, Wrap: true, Shrink: true, Even: true)), 0, 0, 10, 10, 0xFFFFFFFF));
    }

    /// <summary>
    /// The share counts shown chars and rounds down, and tags cost nothing: 0.99 of the four
    /// letters in "a…bc…d" gives three. A closing tag without an opening one is plain text, so 0.3
    /// of 11 chars gives "a&lt;/". A quarter of the two temples ends inside the first pair of
    /// chars, which is then written whole.
    /// </summary>
    [Theory]
    [InlineData("abcd", 0.5f, "ab")]
    [InlineData("a<color=#FF0000>bc</color>d", 0.5f, "a<color=#FF0000>b")]
    [InlineData("a<color=#FF0000>bc</color>d", 0.99f, "a<color=#FF0000>bc")]
    [InlineData("a</color> b", 0.3f, "a</")]
    [InlineData("<b>x", 0, "")]
    [InlineData("🏛🏛", 0.25f, "🏛")]
    [InlineData("a<color=#FF0000>b</color>", 1, "a<color=#FF0000>b</color>")]
    public void A_text_can_be_written_letter_by_letter(string text, float part, string begun) => Assert.Equal(begun, ColourTags.Begin(text, part));
}
