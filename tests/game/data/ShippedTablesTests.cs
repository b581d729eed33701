/*
 * Loads the real tables once for each language through GameLoader.parserConfig, then checks one
 * unit name and one message. Each case has a world of its own that takes its resources from the
 * installed game and its data from a temporary folder.
 */
using vorn.Common;

namespace Game.Tests.Data;

/// <summary>The tables and texts that ship with the game, read as its start reads them.</summary>
[Collection(Worlds.Name)]
public sealed class ShippedTablesTests
{
    [Theory]
    [InlineData(SystemLanguage.English, "Hastati", "Quit")]
    [InlineData(SystemLanguage.German, "Hastati", "Beenden")]
    [InlineData(SystemLanguage.French, "Hastati", "Quitter")]
    [InlineData(SystemLanguage.Italian, "Astati", "Esci")]
    [InlineData(SystemLanguage.Spanish, "Hastati", "Salir")]
    [InlineData(SystemLanguage.ChineseSimplified, "青年兵", "退出")]
    [InlineData(SystemLanguage.ChineseTraditional, "青年兵", "退出")]
    [InlineData(SystemLanguage.Japanese, "ハスタティ", "終了")]
    public void Every_language_has_all_tables_and_its_own_texts(SystemLanguage language, string unit, string quit)
    {
        // Static state outlives a world, so it is reset before the next one is made.
        ComponentTypes.ResetStatics();
        var data = Directory.CreateTempSubdirectory("vorn-tables-").FullName;
        using (new World(new WorldSettings { Threads = false, Folders = new Folders(Folders.OfThisMachine().Resources, data) }))
        {
            // Must come before parserConfig, which reads the tables of the current language.
            Language.CurrentLanguage = language;

            GameLoader.parserConfig();

            Assert.Equal(unit, GameConfigData.mPiecesConfig[1001].mName);
            Assert.Equal(quit, Msg.getMsgByKey("key_exitGame"));
        }
        // Done after the block, when the world that uses the folder has been disposed.
        Directory.Delete(data, recursive: true);
    }
}
