/*
 * Checks how figures are read, checked and stored, using one small figure into which each test
 * puts its own events and keys. A wrong key already fails in the reader, while a wrong order of
 * events is found only when FiguresStep.Check gets the finished figure.
 */
using System.Xml.Linq;
using Native;

namespace Bake.Tests;

public sealed class FigureCheckTests
{
    /// <summary>
    /// The hand is written before its parent, the root. The animation "attack" and the view facing
    /// 3 together give "attack3", the name that the tests look for.
    /// </summary>
    static Figure Read(string attack, string keys = "0:0 100:10")
    {
        var xml = XElement.Parse($"""
            <figure>
              <bone id="hand" parent="root"/><bone id="root"/>
              <part id="blade" bone="hand" art="sword"/>
              <view id="side" facing="3" order="blade"/>
              <animation id="attack" length="2"><bone id="hand" turn="{keys}"/>{attack}</animation>
            </figure>
            """);
        return new FigureReader(new HashSet<string> { "sword" }, XElement.Parse("<formations><formation id='single'><man/></formation></formations>")).Read("guard", xml);
    }

    /// <summary>
    /// What counts is the time and not the order of writing: the last case is right with 10, 40 and
    /// 50, and its additional "step" does no harm. In the third, def_sfx at 60 comes after the
    /// damage at 50.
    /// </summary>
    [Theory]
    [InlineData("", false)]
    [InlineData("<event id='atk_sfx' at='10'/><event id='damage' at='50'/>", false)]
    [InlineData("<event id='atk_sfx' at='10'/><event id='def_sfx' at='60'/><event id='damage' at='50'/>", false)]
    [InlineData("<event id='damage' at='50'/><event id='atk_sfx' at='10'/><event id='step' at='20'/><event id='def_sfx' at='40'/>", true)]
    public void An_attack_reports_its_blow_in_order(string events, bool right)
    {
        var figure = Read(events);
        if (right) FiguresStep.Check(figure);
        else Assert.Contains("attack3", Assert.Throws<BakeException>(() => FiguresStep.Check(figure)).Message);
    }

    /// <summary>
    /// The wrong piece is the last one in each case, so the message must contain "0", "x" or
    /// "slowly".
    /// </summary>
    [Theory, InlineData("0"), InlineData("0:x"), InlineData("0:1:slowly")]
    public void A_wrong_key_is_named(string keys) => Assert.Contains(keys.Split(':')[^1], Assert.Throws<BakeException>(() => Read("", keys)).Message);

    [Fact]
    public void A_figure_is_the_same_after_it_was_written_and_read()
    {
        var figure = Read("<event id='damage' at='50'/>", "0:0 50:7:fast 100:10");
        var again = Figure.Read(new MemoryStream(FigureFile.Write(figure)));
        Assert.Equivalent(figure, again);
        // Times are written in hundredths of the animation: 50 of 100 in a length of 2 gives 1.
        Assert.Equal((1f, "damage"), again.Find("attack3")!.Events[0]);
        // The root has moved to place 0, ahead of the hand, which was written first.
        Assert.Equal(0, again.Bones[1].Parent);
    }
}
