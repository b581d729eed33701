using static GameCmd;

/// <summary>The commands that the selected unit offers.</summary>
public sealed partial class BoardLogic
{
    /// <summary>The tags of the unit's commands, in the order of the command bar; null if no unit is visible on the tile.</summary>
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

    /// <summary>True when a builder has its whole turn left. There may still be no tile beside it where it can build.</summary>
    internal static bool CanBuild(PiecesLogic unit) => IsBuilder(unit) && !unit.IsAttacked && !unit.IsMoved;

    /// <summary>True when one of these buildings can be placed on the tile.</summary>
    static bool CanStandOn(BoardTileLogic tile, IReadOnlyList<int> buildings) => buildings.Any(id => GameConfigData.mPiecesConfig.TryGetValue(id, out var row) && tile.canBulidByEvent(row));

    /// <summary>True when the unit can build. It does so instead of moving and attacking. Land units whose buildings float on water do not count.</summary>
    internal static bool IsBuilder(PiecesLogic unit)
    {
        if (!unit.hasFunction(Pfunction.Pfunction_build)) return false;
        return unit.isNavy() || !(unit.ConfigData.m_productedIdx ?? []).Any(Floats);

        static bool Floats(int building) => GameConfigData.mPiecesConfig.GetValueOrDefault(building)?.m_moveLimit.Contains(-1) == true;
    }

    public bool isSameCampWithUser(PiecesLogic unit) => unit.PlayerId == getUserPlayerId() || unit.PieceCampId == getUserCamp();

    /// <summary>Lets the selected unit wait: it stays where it is, and its turn is over.</summary>
    public void setCurSelectedTileStandby()
    {
        if (mCurSelectedTile?.Chosen is not { } unit) return;
        LastMove.Keep();
        unit.IsStandby = !unit.IsMoved && !unit.IsAttacked;
        unit.IsMoved = unit.IsAttacked = true;
        reselectCurrentTile();
    }

    /// <summary>Shows the unfinished buildings around the selected unit that it can help to build.</summary>
    public void visiableHelpTiles(bool visible)
    {
        if (visible) mCurSelectedTile?.Chosen?.showHelpTiles(true);
    }
}
