/*
 * Builds real units on an open battle screen and reads their display objects, to check the ring of
 * a general and the lock of a held unit. Both tests go through Place, which shows the unit and
 * runs the game briefly before anything under unit.Display is read. The battle is a field of the
 * class, so every test case starts with a fresh one and disposes it afterwards.
 */
namespace Game.Tests.Battle.Units;

/// <summary>The signs around a unit on the board.</summary>
[Collection(Worlds.Name)]
public sealed class DisplayTests : IDisposable
{
    const int Hannibal = 301, Camillus = 201, Samnites = 1021, Town = 601, Tower = 802, Pinned = 22, Dazed = 23;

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
        // Only Hannibal is raised above mPromoteLevel. The Camillus case therefore shows that the
        // awake background follows the general on this unit, not the player's best one.
        GeneralManager.Instance.getGeneralById(Hannibal)!.Level = PlayerData.mPromoteLevel + 1;
        var unit = Place(player);
        unit.addGeneral(general);
        var head = unit.Display!.m_generalFlag!.Parent!;
        Assert.Equal(("UI/common/general_tiny_c/commandermark_hd" + ring, isAwake), (head.Get<SpriteView>()!.Sprite, head.Find("General_hd_bg")!.Active));
    }

    /// <summary>A building cannot march anyway, and a town has no weapon.</summary>
    [Theory]
    [InlineData(Samnites, Pinned, true)]
    [InlineData(Samnites, Dazed, true)]
    [InlineData(Tower, Pinned, false)]
    [InlineData(Tower, Dazed, true)]
    [InlineData(Town, Pinned, false)]
    [InlineData(Town, Dazed, false)]
    public void Who_loses_something_while_he_is_held_wears_a_lock(int kind, int buff, bool isLocked)
    {
        var unit = Place(2, kind);
        Assert.False(IsLocked());
        unit.bufflogic.AddBuff(GameConfigData.mBuffConfig[buff], 1, 1, 339);
        // The flag is read after HandleBuff, both when the buff comes and when it goes, so the
        // pair of calls is tested rather than AddBuff alone.
        unit.bufflogic.HandleBuff(unit);
        Assert.Equal(isLocked, IsLocked());
        unit.bufflogic.RemoveBuffAtId(buff);
        unit.bufflogic.HandleBuff(unit);
        Assert.False(IsLocked());

        bool IsLocked() => unit.Display!.mActionBanFlag!.Active;
    }

    PiecesLogic Place(int player, int kind = Samnites)
    {
        // The pattern also skips a null neighbour. First throws if no empty land tile lies around
        // the player's first piece.
        var tile = battle.Mine[0].mBoardTileLogic!.Around.First(static tile => tile is { PiecesCount: 0 } && !tile.IsSea())!;
        var unit = battle.Board.BuildPieces(kind, player, player, tile, -1)!;
        MianCamera.Main!.setCameraPos(unit.Place.Position);
        unit.show();
        battle.Game.Run(0.1f);
        return unit;
    }
}
