namespace Game.Tests.Battle.Units;

/// <summary>The signs around a unit on the board.</summary>
[Collection(Worlds.Name)]
public sealed class DisplayTests : IDisposable
{
    const int Hannibal = 301, Camillus = 201, Samnites = 1021, Pinned = 22;

    readonly Screens.OpenBattle battle = new();

    public void Dispose() => battle.Dispose();

    /// <summary>The better a general, the richer his ring. The player has awakened Hannibal, which the enemy's Hannibal does not show.</summary>
    [Theory]
    [InlineData(1, Hannibal, "3", true)]
    [InlineData(2, Hannibal, "3", false)]
    [InlineData(1, Camillus, "2", false)]
    public void A_general_wears_his_own_ring(int player, int general, string ring, bool isAwake)
    {
        GeneralManager.Instance.addGeneral(Hannibal);
        GeneralManager.Instance.getGeneralById(Hannibal)!.Level = PlayerData.mPromoteLevel + 1;
        var unit = Place(player);
        unit.addGeneral(general);
        var head = unit.Display!.m_generalFlag!.Parent!;
        Assert.Equal(("UI/common/general_tiny_c/commandermark_hd" + ring, isAwake), (head.Get<SpriteView>()!.Sprite, head.Find("General_hd_bg")!.Active));
    }

    [Fact]
    public void A_unit_that_is_held_wears_a_lock()
    {
        var unit = Place(1);
        Assert.False(IsLocked());
        unit.bufflogic.AddBuff(GameConfigData.mBuffConfig[Pinned], 1, 1, 339);
        unit.bufflogic.HandleBuff(unit);
        Assert.True(IsLocked());
        unit.bufflogic.RemoveBuffAtId(Pinned);
        unit.bufflogic.HandleBuff(unit);
        Assert.False(IsLocked());

        bool IsLocked() => unit.Display!.mActionBanFlag!.Active;
    }

    PiecesLogic Place(int player)
    {
        var tile = battle.Mine[0].mBoardTileLogic!.Around.First(static tile => tile is { PiecesCount: 0 } && !tile.IsSea())!;
        var unit = battle.Board.BuildPieces(Samnites, player, player, tile, -1)!;
        MianCamera.Main!.setCameraPos(unit.Place.Position);
        unit.show();
        battle.Game.Run(0.1f);
        return unit;
    }
}
