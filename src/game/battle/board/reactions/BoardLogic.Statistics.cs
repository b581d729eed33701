/// <summary>What the results screen tells about the user's units.</summary>
public sealed partial class BoardLogic
{
    public int GetKillBubingNum => mCurKillBubingNum;
    public int GetKillZhanCheNum => mCurKillZhanCheNum;
    public int GetKillHuoPaoNum => mCurKillHuoPaoNum;

    /// <summary>The two of his recruited units that beat most others: their kinds, or -1, then their experience.</summary>
    public int[] getMaxKillPieces()
    {
        var best = BestRecruits();
        return [Kind(0), Kind(1), Exp(0), Exp(1)];

        int Kind(int place) => best.ElementAtOrDefault(place)?.PiecesIdx ?? Global.invalid;
        int Exp(int place) => best.ElementAtOrDefault(place)?.Exp ?? 0;
    }

    internal PiecesLogic[] BestRecruits() =>
    [
        .. PieceManager.mInstance!.getPiecesByPlayerId(getUserPlayerId())
            .Where(static unit => unit.TroopId < 0 && !unit.canOccupied() && unit.getMoveDistance() > 0 && unit.canBattleAble() && unit.ConfigData.m_canShowInTroop)
            .Where(static unit => unit.getKillNum() > 0).OrderByDescending(static unit => unit.getKillNum()).Take(2),
    ];
}
