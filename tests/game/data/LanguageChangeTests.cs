/*
 * Reads a small set of tables in English, switches to German and looks at the static tables and
 * the values derived from them. NewTables.Read parses into new tables, and only Use puts them in
 * force, which is what makes a change all or nothing. The tables are static, so each test starts
 * by filling them anew.
 */
using vorn;
using vorn.Common;

namespace Game.Tests.Data;

/// <summary>After a change of language either all tables are in the new language or none is.</summary>
[Collection(Worlds.Name)]
public sealed class LanguageChangeTests : IDisposable
{
    readonly TableWorld world = new();

    /// <summary>
    /// The field above is set before this body runs, so the files of the world exist when they are
    /// read.
    /// </summary>
    public LanguageChangeTests() => NewTables.Read().Use();

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_start_fills_every_table_and_what_derives_from_them()
    {
        // Goes through the fields by reflection, so a table added later is checked as well and is
        // named if it stays empty.
        foreach (var table in typeof(GameConfigData).GetFields())
            Assert.True(((System.Collections.IEnumerable)table.GetValue(null)!).GetEnumerator().MoveNext(), table.Name);
        Assert.Equal(25, Global.mDefaultMoveCost);
        Assert.Equal([2, 0], Global.m_levelCount[..2]);
        Assert.Equal([1, 0], Global.m_maxLevel[..2]);
        Assert.Equal([1], Global.m_medalIdList);
        Assert.Equal(3, PTypechian.SpressIdCount);
    }

    [Fact]
    public void A_new_language_replaces_the_rows_within_the_same_collections()
    {
        var shop = GameConfigData.mShopData;
        // Keeps the old row. After the change the shop is the same collection with a new row in
        // it, while the old row still has its English name.
        var before = shop[1];

        Language.CurrentLanguage = SystemLanguage.German;
        NewTables.Read().Use();

        Assert.Equal("de chest", shop[1].m_name);
        Assert.Equal("en chest", before.m_name);
        // Still 2 and not 4: derived counts are built anew and not added to the old ones.
        Assert.Equal([2, 0], Global.m_levelCount[..2]);
        Assert.Equal([1], Global.m_medalIdList);
        Assert.Equal([5, 1], GameConfigData.mPiecesConfig.Keys); // the units have the order of the file
    }

    [Fact]
    public void A_failed_change_leaves_everything_as_it_was()
    {
        var unit = GameConfigData.mPiecesConfig[5];
        // These three changes are valid and would alter the move cost, the level counts and the
        // type ids. The fault sits in the table read last, so they have been parsed by the time it
        // is found and must still leave no trace.
        world.Write("de/pieces", world.Text("de/pieces").Replace("costMove=\"25\"", "costMove=\"99\""));
        world.Write("de/level", "<Levels/>");
        world.Write("TypeGroup", """<Types><item id="100" name="" previous="-1" isGroup="0" suppressIdx="-1" icon="" specialFunction=""/></Types>""");
        world.Set("de/QuestionFeedback", "optionCount", "many"); // the last table that is read

        Language.CurrentLanguage = SystemLanguage.German;
        Assert.Throws<TableException>(() => NewTables.Read().Use());

        Assert.Same(unit, GameConfigData.mPiecesConfig[5]);
        Assert.Equal("en ford", GameConfigData.mLevelDatas[game_ChapterState.game_ChapterOne][0].mName);
        Assert.Equal(25, Global.mDefaultMoveCost);
        Assert.Equal(2, Global.m_levelCount[0]);
        Assert.Equal([1], Global.m_medalIdList);
        Assert.Equal(3, PTypechian.SpressIdCount);
    }
}
