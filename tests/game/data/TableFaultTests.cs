/*
 * Spoils one table of a small test world at a time and checks what the reader makes of it. Faults
 * must arrive as a TableException that tells table, file, line and attribute, so that whoever
 * edits a table can find the place. Most tests spoil a file and run NewTables.Read over all
 * tables; those that need the rows themselves call the parser of one table directly. The last test
 * marks the limit: what is merely unknown or empty is no fault.
 */
using vorn.Common;

namespace Game.Tests.Data;

/// <summary>A fault in a table is reported with its place in the file.</summary>
[Collection(Worlds.Name)]
public sealed class TableFaultTests : IDisposable
{
    readonly TableWorld world = new();

    public void Dispose() => world.Dispose();

    /// <summary>
    /// The rows cover numbers of the wrong form or size, gaps in lists, lists of the wrong length,
    /// keys given twice, missing attributes and ids that point nowhere.
    /// </summary>
    [Theory]
    [InlineData("en/pieces", "HP", "12.5")]
    [InlineData("en/pieces", "HP", null)]
    [InlineData("en/pieces", "move_speed", "fast")]
    [InlineData("en/pieces", "move_speed", "1e99")]
    [InlineData("en/pieces", "product", "1,,2")]
    [InlineData("en/pieces", "function", "128")]
    [InlineData("en/general", "valueC", "")]
    [InlineData("en/level", "taskIds", "")]
    [InlineData("en/level", "direction", "3")]
    [InlineData("en/level", "iconPosition", "3")]
    [InlineData("en/level", "chapter", "14")]
    [InlineData("en/level", "ADrewardFirst", "0,5;0,6")]
    [InlineData("en/skill", "describeValue", "10/20")]
    [InlineData("en/skill", "ConditionValue", "hpThreshold=0.5")]
    [InlineData("en/skill", "ConditionValue", "hpThreshold")]
    [InlineData("en/skill", "param", "")]
    [InlineData("en/skill", "param", "dmg=1|dmg=2")]
    [InlineData("en/skill", "selfType", null)]
    [InlineData("en/shop", "price", "100,20")]
    [InlineData("en/Science", "cost", "1,2,3,4")]
    [InlineData("en/newPlayerTask", "param", "level=high")]
    [InlineData("en/challengeLevel", "rewardNum", "10;;20")]
    [InlineData("en/QuestionFeedback", "answer", null)]
    [InlineData("TypeGroup", "previous", "4711")]
    [InlineData("product", "type", "603")]
    [InlineData("formationPos", "pos", "0.1")]
    [InlineData("formationPos", "dir", "1")]
    public void A_broken_value_is_named_with_table_file_line_and_attribute(string table, string attribute, string? value)
    {
        world.Set(table, attribute, value);

        // Read alone has to throw. A fault must be found before Use would put the tables in force.
        var fault = Assert.Throws<TableException>(NewTables.Read);

        // Cuts off the language folder: "en/pieces" becomes "pieces". For "product" IndexOf gives
        // -1, so the cut starts at 0 and the whole name stays.
        Assert.Equal(table[(table.IndexOf('/') + 1)..], fault.Table);
        Assert.Equal(Path.GetFullPath(world.FileOf(table)), fault.File);
        Assert.InRange(fault.Line, 2, 4);
        Assert.Equal(attribute, fault.Attribute);
        Assert.Contains($"{fault.File}({fault.Line})", fault.Message);
    }

    [Fact]
    public void The_line_is_that_of_the_broken_row()
    {
        world.Write("en/help", """
            <Help>
              <Item id="1" groupId="1" tabName="" des="" title=""/>
              <!-- a note -->
              <Item id="2" groupId="1" tabName=""
                    des="" title=""/>
              <Item id="1" groupId="1" tabName="" des="" title=""/>
            </Help>
            """);
        // The parser gets a table made here, so that the rows it added before throwing can still
        // be seen.
        var help = new Table<int, HelpData>();

        var fault = Assert.Throws<TableException>(() => GameXmlLoader.ParserHelpData(help));

        Assert.Equal((6, "id"), (fault.Line, fault.Attribute));
        Assert.Equal([1, 2], help.Keys); // the rows before the fault have been read
    }

    /// <summary>
    /// Text that breaks off, a wrong closing tag, another root, an empty file and a document type.
    /// The last has the right root and is refused for its DTD alone. Each reason is only a part of
    /// the message, compared without regard to case.
    /// </summary>
    [Theory]
    [InlineData("<Help><Item", "Help")]
    [InlineData("<Help>\n</Hilfe>", "Help")]
    [InlineData("<Aid/>", "<Aid>")]
    [InlineData("", "root")]
    [InlineData("<!DOCTYPE Help [<!ENTITY secret SYSTEM \"file:///etc/passwd\">]><Help/>", "DTD")]
    public void A_file_that_is_no_such_table_is_refused(string text, string reason)
    {
        world.Write("en/help", text);

        var fault = Assert.Throws<TableException>(NewTables.Read);

        Assert.Equal(Path.GetFullPath(world.FileOf("en/help")), fault.File);
        Assert.Contains(reason, fault.Message, StringComparison.OrdinalIgnoreCase);
    }

    [Fact]
    public void A_missing_table_is_named()
    {
        File.Delete(world.FileOf("en/help"));
        // The file was deleted behind the back of the resources, so they have to look at the
        // folder again.
        world.World.Resources.Reload();

        Assert.Contains(Path.Combine("xmlData", "en", "help"), Assert.Throws<TableException>(NewTables.Read).Message);
    }

    [Fact]
    public void Other_elements_and_attributes_are_passed_over_and_no_rows_are_no_fault()
    {
        // Only the item directly below the root becomes a row: Old is skipped, and so is the item
        // with id 8 nested inside another. Spaces around a number are accepted, so " 7 " is read
        // as 7.
        world.Write("en/help", """<Help note="x"><Old id="1"/><Item id=" 7 " groupId="1" tabName="" des="" title="" more="y"><Item id="8"/></Item></Help>""");
        Assert.Equal([7], TableWorld.All<int, HelpData>(GameXmlLoader.ParserHelpData).Keys);

        // A root without rows gives an empty table and no exception, unlike the empty file above,
        // which has no root.
        world.Write("en/help", "<Help/>");
        Assert.Empty(TableWorld.All<int, HelpData>(GameXmlLoader.ParserHelpData));
    }
}
