using System.Globalization;

namespace Lab;

/// <summary>The troops that a player will bring by then: three for each legion that the level allows, on its places for deployment.</summary>
static class StandIns
{
    static readonly int[] kinds = [1000, 1500, 3000, 1000, 2500, 3500, 1500, 2000];

    static readonly int[] generals = [101, 201, 102, 103, 202, 203];

    /// <summary>By chapter the level of a good troop.</summary>
    static readonly int[] levels = [3, 5, 6, 8, 10, 12, 13, 15, 17, 19, 21, 23];

    /// <summary>The same for each difficulty of a challenge, which opens after the third chapter and is meant to the end.</summary>
    static readonly int[] challengeLevels = [12, 18, 24];

    /// <param name="isLed">Each gets one of the generals whom players have early, as experienced as the troop.</param>
    public static void Place(BoardLogic board, bool isLed)
    {
        if (board.Start.Row is not { } row) return;
        var chapter = int.Parse(row.mPrefab["Level_".Length..], CultureInfo.InvariantCulture) / 100;
        var isChallenge = board.Start.Mode == GameMode.GAME_MODE_CHALLENGE;
        var level = isChallenge ? challengeLevels[board.Start.Difficulty - 1] : chapter is >= 1 and <= 12 ? levels[chapter - 1] : 18;
        var tier = chapter <= 3 ? 1 : chapter is <= 10 or 100 || isChallenge && board.Start.Difficulty < 3 ? 2 : 3;
        var user = board.mBoardData.getPlayerById(board.getUserPlayerId())!;
        var left = row.mMaxLegionNum * 3;
        foreach (var tile in board.mPlayerDeployTile.Select(board.getTileDataByIdx))
        {
            if (left == 0) return;
            if (tile == null || tile.getTopPieces() is { } top && !top.isMapData()) continue;
            if (board.BuildPieces(kinds[left % kinds.Length] + tier, user.m_countryId, user.m_id, tile, -1) is not { } unit) continue;
            left--;
            unit.setRank(level);
            if (isLed)
            {
                unit.addGeneral(generals[left % generals.Length]);
                unit.SetGeneralLevel(level);
            }
            PiecesExtendSeaLandChange.changeToNavyOrLand(unit);
        }
    }
}
