using System.Globalization;
using System.Xml.Linq;

namespace Game.Tests.Screens;

/// <summary>Checks names on screens that exist only while a screen runs, so that the check of templates cannot see them.</summary>
[Collection(Worlds.Name)]
public sealed class ScreenTableTests
{
    public static TheoryData<View_Id> Rows => [.. XElement.Load(Folders.OfThisMachine().Resources + "xmlData/view.xml").Elements("view")
        .Select(static row => (View_Id)int.Parse(row.Attribute("id")!.Value, CultureInfo.InvariantCulture))];

    [Theory, MemberData(nameof(Rows))]
    public void Every_screen_opens_and_runs(View_Id id)
    {
        using var game = new Headless();
        Entrance.Open(game.World, new StartWish(View: id.ToString()));
        game.RunUntil(() => UIManager.findViewAndDialogById(id).Count > 0, 5);
        game.Run(1);

        Assert.Single(UIManager.findViewAndDialogById(id));
        Assert.DoesNotContain(game.World.Log.Lines, static line => line.Kind > LogKind.Info);
        game.World.DrawPng(1280, 720);
        Assert.Empty(game.World.Log.Errors);
    }
}
