/*
 * Checks what the share page does with a picture of the victory: keep it, copy it, or fail to
 * write it. The constructor opens the page and replaces the host's clipboard with a delegate that
 * leaves the PNG in copied. The tests press the buttons of Panel and compare copied, the files in
 * Kept and the player's gold.
 */
namespace Game.Tests.Screens;

[Collection(Worlds.Name)]
public sealed class ShareTests : IDisposable
{
    readonly Headless game = new();
    byte[]? copied;

    public ShareTests()
    {
        Entrance.Open(game.World, new StartWish(nameof(View_Id.ui_share)));
        game.RunUntil(static () => UIManager.getCurActiveDialog() is ui_share);
        game.Run(0.5f);
        game.World.Host.CopyPicture = png => copied = png;
    }

    /// <summary>
    /// Found by its id and not as the active dialog, because the reward may lie on top of it.
    /// </summary>
    static SceneObject Panel => UIManager.findViewAndDialogById(View_Id.ui_share)[0].Object.Find("Canvas/Panel/bg/SharePanel")!;
    string[] Kept => Directory.Exists(game.World.Folders.Pictures) ? Directory.GetFiles(game.World.Folders.Pictures) : [];

    /// <summary>
    /// A picture of the victory can be saved, which copies it to the clipboard as well. The first picture of a day is paid for, and only
    /// then the page shows a reward.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_victory_can_be_kept(bool isFirst)
    {
        PlayerData.m_hasOpenFBToday = !isFirst;
        var gold = PlayerData.Medal;
        Panel.Get<Button>("btnFb").DoClick();
        game.Run(0.5f);
        Assert.Equal(File.ReadAllBytes(Kept.Single()), copied);
        Assert.Equal((gold + (isFirst ? 5 : 0), isFirst), (PlayerData.Medal, UIManager.getCurActiveDialog() is ui_itemGet));
        // Once the picture is kept, the same button closes the page.
        Panel.Get<Button>("btnFb").DoClick();
        game.Run(0.5f);
        Assert.Empty(UIManager.findViewAndDialogById(View_Id.ui_share));
    }

    [Fact]
    public void A_copy_leaves_no_file()
    {
        Panel.Get<Button>("btnIns").DoClick();
        game.Run(0.5f);
        Assert.True(copied?.Length > 10_000 && Kept.Length == 0);
    }

    [Fact]
    public void A_picture_that_cannot_be_written_pays_nothing()
    {
        // A file that bears the folder's name keeps the folder from being created.
        File.WriteAllText(game.World.Folders.Pictures.TrimEnd('/'), "in the way");
        var gold = PlayerData.Medal;
        Panel.Get<Button>("btnFb").DoClick();
        game.Run(0.5f);
        Assert.Equal((gold, false), (PlayerData.Medal, Panel.Find("kept")!.Active));
    }

    public void Dispose() => game.Dispose();
}
