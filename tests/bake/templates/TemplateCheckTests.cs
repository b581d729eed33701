/*
 * Bakes one small template at a time with TemplateCheck and looks for the expected fault in the
 * report. The first test puts a fragment into a template of its own; the second also writes a row
 * of the screen table that leads to the template, and includes sound screens that must pass. Both
 * rely on the constructor for an empty screen table, an empty picture folder and a kit with one
 * role.
 */
namespace Bake.Tests;

public sealed class TemplateCheckTests : IDisposable
{
    readonly TestKitchen kitchen = new();

    public TemplateCheckTests()
    {
        Directory.CreateDirectory(Path.Combine(kitchen.Resources, "pictures"));
        kitchen.With("screens/view.xml", "<UIView/>").With("interface/kit.xml", "<kit><roles><role name=\"reading\" colour=\"ink\"/></roles></kit>");
    }

    public void Dispose() => kitchen.Dispose();

    const string Box = "<object name=\"Box\"/>";

    [Theory]
    [InlineData("<Toggle/>" + Box + Box, "Toggle looks for \"Box\", and there are several")]
    [InlineData("<TextInput/>", "TextInput.shown needs a Text at \"Text\"")]
    [InlineData("<Button click=\"dance\"/>", "has an operation \"dance\"")]
    [InlineData("<Button sound=\"Click_normal\"/>", "there is no clip \"Click_normal\"")]
    [InlineData("<Image sprite=\"cat\"/>", "there is no picture \"cat\"")]
    [InlineData("<ThingView/><ThingSteps m_thing=\"markers/cat\"/>", "there is no thing of the board \"markers/cat-1\"")]
    [InlineData("<FigureGraphic troop=\"7\"/>", "there is no troop with a figure \"7\"")]
    [InlineData("<CustomText m_msgTextKey=\"key_cat\"/><Text/>", "there is no text \"key_cat\"")]
    [InlineData("<Image sprite=\"panel-parchment\"/><object><Text role=\"reading\"/></object><object><Text role=\"label\"/></object>", "the role \"label\" is too pale for parchment")]
    [InlineData("\n<use template=\"Prefabs/thing\"/>", "thing.xml(2): error BAKE: there is no template \"Prefabs/thing\", or it contains this one")]
    public void What_a_template_would_stumble_over_is_named(string inside, string fault)
    {
        kitchen.With("templates/Prefabs/thing.xml", $"<object>{inside}</object>");
        Assert.False(kitchen.Bake(new TemplateCheck()));
        Assert.Contains(fault, kitchen.Report, StringComparison.Ordinal);
    }

    const string Backdrop = "<object name=\"Canvas\"><Canvas/><object name=\"Panel\"><Image/></object></object>";
    const string Switch = "<object name=\"EventSystem\"><InputSwitch/></object>";

    /// <summary>
    /// An empty fault means that the bake must succeed. A screen passes with a backdrop and a
    /// BackKey, with one InputSwitch, or when it lets clicks through; the other cases each lack
    /// something or have one switch too many.
    /// </summary>
    [Theory]
    [InlineData(1, "<TestView/>" + Switch, "")]
    [InlineData(1, "<TestView/>" + Backdrop + "<object><Image/><Button/><BackKey/></object>", "")]
    [InlineData(1, "<TestView/><object><Image/><Button/><BackKey/></object>", "clicks would fall through")]
    [InlineData(1, "<TestView/>" + Backdrop, "Escape does nothing")]
    [InlineData(1, "<TestView m_letsThrough=\"true\"/>", "")]
    [InlineData(1, "<Image/>", "has no screen")]
    [InlineData(1, "<TestView/>" + Switch + Switch, "needs one InputSwitch")]
    [InlineData(9999, "<TestView/>", "no screen has the id")]
    public void A_row_of_the_screen_table_leads_to_a_screen(int id, string inside, string fault)
    {
        // TestView is defined in this test assembly, so the assembly must be registered before a
        // template can name it as a component.
        Platform.ComponentTypes.Add(typeof(TestView).Assembly);
        kitchen.With("templates/Prefabs/a.xml", $"<object>{inside}</object>")
            .With("screens/view.xml", $"<UIView>\n<view id=\"{id}\" guid=\"a\" name=\"a\" describ=\"a\" path=\"Resources/Prefabs/a.xml\"/></UIView>");
        Assert.Equal(fault.Length == 0, kitchen.Bake(new TemplateCheck()));
        if (fault.Length > 0) Assert.Contains("view.xml(2): error BAKE: ", kitchen.Report, StringComparison.Ordinal);
        Assert.Contains(fault, kitchen.Report, StringComparison.Ordinal);
    }
}

public sealed class TestView : vorn.UI.BaseUI;
