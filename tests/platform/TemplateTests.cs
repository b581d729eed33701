/*
 * Checks how XML becomes a tree of objects, which line and reason a fault in it names, and how one
 * template takes in another. Most tests hand a string to Stage.Template, some with a function that
 * looks up used templates by name. The test of mutual use needs real files, so it goes through a
 * ResourceStore, which logs the fault instead of throwing it.
 */
namespace Platform.Tests;

[Collection(Stage.Name)]
public sealed class TemplateTests
{
    [Theory]
    [InlineData("<object>\n<Nothing/></object>", 2, "there is no component \"Nothing\"")]
    [InlineData("<object>\n\n<Text algin=\"left\"/></object>", 3, "Text has no \"algin\"")]
    [InlineData("<object><Recorder other=\"@missing\"/></object>", 1, "there is no Recorder at \"missing\"")]
    [InlineData("<object><use template=\"lost\"/></object>", 1, "there is no template \"lost\"")]
    [InlineData("<object><Text align=\"7\"/></object>", 1, "TextAlign has no \"7\"")]
    [InlineData("<object size=\"5\"/>", 1, "\"5\" should be 2 numbers")]
    [InlineData("<object><object></object>", 1, "")]
    public void A_broken_template_names_the_line_and_the_reason(string xml, int line, string reason)
    {
        var fault = Assert.Throws<TemplateException>(() => Stage.Template(xml));
        Assert.Equal(line, fault.Line);
        Assert.Contains(reason, fault.Reason, StringComparison.Ordinal);
        Assert.StartsWith($"template.xml({line}): ", fault.Message, StringComparison.Ordinal);
    }

    [Fact]
    public void Templates_that_contain_each_other_are_reported_and_count_as_missing()
    {
        var folder = Directory.CreateTempSubdirectory("vorn-test-").FullName + "/";
        File.WriteAllText(folder + "a.xml", "<object><use template=\"b\"/></object>");
        File.WriteAllText(folder + "b.xml", "<object>\n<use template=\"a\"/></object>");
        var log = new Log();
        // Reading "a" leads to "b", whose second line asks for "a" again while "a" is still
        // unfinished. So the first error is logged for b.xml.
        Assert.Null(new ResourceStore(folder, log).Template("a"));
        Assert.Contains("b.xml(2): there is no template \"a\", or it contains this one", log.Errors.First(), StringComparison.Ordinal);
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void A_template_may_build_on_another_one_as_a_whole()
    {
        var sheet = Stage.Template("<object><object name=\"Panel\"><Recorder label=\"given\"/></object></object>");
        var root = Stage.Template("<use template=\"sheet\"><Recorder/><object name=\"Panel\"><object name=\"Ok\"/></object></use>", name => name == "sheet" ? sheet : null).Root;

        Assert.Equal(("template", "given"), (root.Name, root.Get<Recorder>("Panel").label));
        Assert.NotNull(root.Find("Panel/Ok"));
        // The merge must not write into the used template, because others may build on the same
        // one.
        Assert.Null(sheet.Root.Find("Panel/Ok"));
    }

    [Fact]
    public void A_used_template_is_changed_by_what_stands_inside_its_element()
    {
        var button = Stage.Template("<object size=\"200 50\"><Recorder label=\"plain\"/><object name=\"Text\"><Recorder label=\"text\"/></object></object>");
        var screen = Stage.Template("""
            <object>
              <use template="button" name="ok" at="5 6"><Recorder label="special"/><object name="Text"><Recorder numbers="7"/></object></use>
              <use template="button" name="no"/>
            </object>
            """, _ => button);

        var ok = screen.Root.Find("ok")!;
        Assert.Equal(200, ok.Box!.Width);
        Assert.Equal("special", ok.Get<Recorder>()!.label);
        // The inner object is matched by its name and the Recorder by its type, so the numbers
        // join the existing Recorder: its label stays and no second component appears.
        Assert.Equal("text", ok.Find("Text")!.Get<Recorder>()!.label);
        Assert.Equal([7], ok.Find("Text")!.Get<Recorder>()!.numbers);
        Assert.Single(ok.Find("Text")!.Components);
        Assert.Equal("plain", screen.Root.Find("no")!.Get<Recorder>()!.label);
    }
}
