/// <summary>What the results screen tells about the user's units.</summary>
public sealed partial class BoardLogic
{
    /// <summary>The two of his recruited units that beat most others: their kinds, or -1, then their experience.</summary>
    public int[] getMaxKillPieces()
    {
        var best = BestRecruits();
        return [Kind(0), Kind(1), Exp(0), Exp(1)];

        int Kind(int place) => best.ElementAtOrDefault(place)?.PiecesIdx ?? Global.invalid;
        int Exp(int place) => best.ElementAtOrDefault(place)?.Exp ?? 0;
    }

    /// <summary>How many recruits of one battle can stay with the player.</summary>
    const int MostKept = 2;

    /// <summary>Those who can still be kept: whoever beat most enemies comes first, and each stays once.</summary>
    internal PiecesLogic[] BestRecruits() =>
    [
        .. PieceManager.mInstance!.getPiecesByPlayerId(getUserPlayerId())
            .Where(static unit => unit.TroopId < 0 && !unit.CanBeCaptured() && unit.getMoveDistance() > 0 && unit.canBattleAble() && unit.ConfigData.m_canShowInTroop)
            .Where(unit => !mBoardData.mKept.Contains(unit.mPiecesData.m_guid)).OrderByDescending(static unit => unit.getKillNum()).Take(MostKept - mBoardData.mKept.Count),
    ];

    /// <summary>It stays with the player. The battle remembers, so that nobody stays twice.</summary>
    internal void Keep(PiecesLogic recruit)
    {
        mBoardData.mKept.Add(recruit.mPiecesData.m_guid);
        SaveKept();
    }
}
