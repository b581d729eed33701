using static GameCmd;

/// <summary>What the selected tile offers.</summary>
public sealed partial class BoardLogic
{
    /// <summary>The tags of the commands in the order of the bar; none for a tile without a visible unit.</summary>
    public List<string>? getPiecesCmdList(BoardTileLogic tile)
    {
        if (tile.Chosen is not { } unit || !unit.isShow()) return null;
        if (unit.isMapData()) return [];
        var commands = new List<string> { CMD_TAG_INFO };
        if (!isSameCampWithUser(unit) || unit.IsComputerAlly) return commands;

        if (Start.IsOfCampaign && unit.canProductAble()) commands.Add(CMD_TAG_PRODUCT);
        if (!unit.CanBeCaptured() && (unit.canBattleAble() || unit.getMoveDistance() >= 1) && !(unit.IsMoved && unit.IsAttacked)) commands.Add(CMD_TAG_STANDBY);
        if (Start.IsOfCampaign && !unit.isBuildPiece() && unit.ConfigData.mCanAddGeneral) commands.Add(CMD_TAG_GENERAL);
        if (unit.dropAble()) commands.Add(CMD_TAG_KONGTOU);
        if (CanBuild(unit))
        {
            var around = getSurroundTiles(tile.mTile);
            if (around.Exists(next => CanStandOn(next, unit.ConfigData.m_productedIdx ?? []))) commands.Add(CMD_TAG_BUILD);
            if (around.Exists(unit.CanHelpBuildOn)) commands.Add(CMD_TAG_HELP_BUILD);
        }
        return commands;
    }

    /// <summary>It has its whole turn left. There may still be no place for a building beside it.</summary>
    internal static bool CanBuild(PiecesLogic unit) => IsBuilder(unit) && !unit.IsAttacked && !unit.IsMoved;

    /// <summary>There is room for one of these buildings, and none of them floats.</summary>
    static bool CanStandOn(BoardTileLogic tile, IReadOnlyList<int> buildings) => buildings.Any(id => GameConfigData.mPiecesConfig.TryGetValue(id, out var row) && tile.canBulidByEvent(row));

    /// <summary>Whether it builds in a turn in which it does nothing else.</summary>
    internal static bool IsBuilder(PiecesLogic unit)
    {
        if (!unit.hasFunction(Pfunction.Pfunction_build)) return false;
        return unit.isNavy() || !(unit.ConfigData.m_productedIdx ?? []).Any(Floats);

        static bool Floats(int building) => GameConfigData.mPiecesConfig.GetValueOrDefault(building)?.m_moveLimit.Contains(-1) == true;
    }

    public bool isSameCampWithUser(PiecesLogic unit) => unit.PlayerId == getUserPlayerId() || unit.PieceCampId == getUserCamp();

    /// <summary>The selected unit stays where it is and counts as done.</summary>
    public void setCurSelectedTileStandby()
    {
        if (mCurSelectedTile?.Chosen is not { } unit) return;
        LastMove.Keep();
        unit.IsStandby = !unit.IsMoved && !unit.IsAttacked;
        unit.IsMoved = unit.IsAttacked = true;
        reselectCurrentTile();
    }

    /// <summary>Offers the building sites around the selected unit.</summary>
    public void visiableHelpTiles(bool visible)
    {
        if (visible) mCurSelectedTile?.Chosen?.showHelpTiles(true);
    }
}
