/// <summary>Finds the user's best recruits for the results screen.</summary>
public sealed partial class BoardLogic
{
    /// <summary>The two recruits of the user that have beaten the most enemies: their kinds (-1 for none), then their experience.</summary>
    public int[] getMaxKillPieces()
    {
        var best = BestRecruits();
        return [Kind(0), Kind(1), Exp(0), Exp(1)];

        int Kind(int place) => best.ElementAtOrDefault(place)?.PiecesIdx ?? Global.invalid;
        int Exp(int place) => best.ElementAtOrDefault(place)?.Exp ?? 0;
    }

    /// <summary>How many recruits of one battle the player may keep.</summary>
    const int MostKept = 2;

    /// <summary>
    /// The recruits that the player may still keep: those that have beaten the most enemies, without those that he keeps already. Kinds that will soon join a new
    /// player for nothing are left out.
    /// </summary>
    internal PiecesLogic[] BestRecruits() => BattleEnd.WaitsForGift ? [] :
    [
        .. PieceManager.mInstance!.getPiecesByPlayerId(getUserPlayerId())
            .Where(static unit => unit.TroopId < 0 && !unit.CanBeCaptured() && unit.getMoveDistance() > 0 && unit.canBattleAble() && unit.ConfigData.m_canShowInTroop)
            .Where(unit => !mBoardData.mKept.Contains(unit.mPiecesData.m_guid) && !FirstArmy.WillBring(RewardType.TYPE_TROOP, unit.PiecesIdx))
            .OrderByDescending(static unit => unit.getKillNum()).Take(MostKept - mBoardData.mKept.Count),
    ];

    /// <summary>Lets the player keep a recruit for good. The battle remembers it, so that he cannot get the same one twice.</summary>
    internal void Keep(PiecesLogic recruit)
    {
        mBoardData.mKept.Add(recruit.mPiecesData.m_guid);
        SaveKept();
    }
}
