/*
 * Runs GameLoader.initData and changeLanguage on the small tables of a TableWorld and damages one
 * value or leaves out a text file. The tests then look at the world's failure, the global state
 * and the saved preferences to see that nothing was half applied.
 */
using Game.Tests.Data;

namespace Game.Tests.Framework;

/// <summary>
/// Starts the game with damaged content. It must start completely or not at all, and a change of language must happen completely or not at
/// all.
/// </summary>
[Collection(Worlds.Name)]
public sealed class BootFaultTests : IDisposable
{
    readonly TableWorld world = new();

    /// <summary>
    /// The small tables lack the popup settings and the texts that a start needs, so both are added
    /// here. Reload makes files known that were written after the world was made; changing an
    /// existing table with Set needs no such call.
    /// </summary>
    public BootFaultTests()
    {
        world.Write("en/popupConfig_ios", """<Config><info shareCount="0" shareDayLimit="0"/></Config>""");
        world.Write("msg_en", "");
        world.World.Resources.Reload();
    }

    public void Dispose() => world.Dispose();

    [Fact]
    public void A_whole_start_leads_to_the_title()
    {
        GameLoader.initData();
        Assert.Null(world.World.Failure);
        Assert.True(Global.m_initRes);
        Assert.Equal(View_Id.ui_campSelect, UIManager.next_PrefabView);
        // Only a registered name accepts a listener, so true shows that the start has registered
        // the broadcasts.
        Assert.True(BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, static (_, _) => { }));
    }

    [Fact]
    public void A_broken_table_ends_the_program_with_its_place()
    {
        world.Set("en/general", "price", "much");
        GameLoader.initData();
        Assert.False(Global.m_initRes);
        Assert.True(world.World.Quitting);
        Assert.Contains("general.xml(", world.World.Failure);
        Assert.Contains("\"much\"", world.World.Failure);
    }

    [Fact]
    public void A_language_with_a_broken_table_is_not_chosen()
    {
        GameLoader.initData();
        world.Set("de/general", "price", "viel");

        Assert.False(GameLoader.changeLanguage(SystemLanguage.German));
        Assert.Equal("en", Global.getLanguageCode());
        // The choice is saved only after the change has succeeded; otherwise the next start would
        // pick the broken language.
        Assert.False(world.World.Preferences.Has("mUserSetingSystemLanguage"));

        // The German tables are whole now, but the texts are missing.
        world.Set("de/general", "price", "5");
        Assert.False(GameLoader.changeLanguage(SystemLanguage.German));
        Assert.Equal("en", Global.getLanguageCode());

        world.Write("msg_de", "");
        world.World.Resources.Reload();
        Assert.True(GameLoader.changeLanguage(SystemLanguage.German));
        // The preference holds the number of the SystemLanguage member, and German is 15.
        Assert.Equal(15, world.World.Preferences.Get("mUserSetingSystemLanguage", 0));
    }
}
