namespace Lab;

/// <summary>How a player without much thought spends: heal, fill the legions, level up whoever is behind, then the cheapest science.</summary>
static class Habits
{
    /// <summary>A day's silver that is kept for wounds.</summary>
    const int Reserve = 60;

    /// <param name="count">How many legions the battle takes.</param>
    /// <param name="soon">How many the next chapter will take: whoever looks ahead raises them in time.</param>
    public static List<LegionData> Prepare(int count, int soon)
    {
        for (var i = 0; i < Math.Max(count, soon); i++) Fill(LegionManager.Instance.GetLegionByIdx(i));
        var legions = LegionManager.Instance.GetCanUseLegion().Take(count).ToList();
        var troops = legions.SelectMany(static legion => legion.Armies).Where(static army => army.IsWhole).Select(static army => SpecialTroopManager.Instance.getTroopData(army.mSpecialTroopId)!).ToList();
        foreach (var troop in troops.OrderBy(static troop => troop.RecoverCost))
            if (Pay(ref PlayerData.Money, troop.RecoverCost, 0)) troop.Cure();
        Study(troops);
        foreach (var troop in troops) Advance(troop);
        Learn(troops);
        // Gold goes into lessons when no place is empty any more.
        if (LegionManager.Instance.getFullLegionCount() >= soon) Teach([.. legions.SelectMany(static legion => legion.Armies).Where(static army => army.IsWhole).Select(static army => GeneralManager.Instance.getGeneralById(army.mGeneralId)!)]);
        PlayerData.saveToFile();
        return legions;
    }

    static void Fill(LegionData legion)
    {
        foreach (var army in legion.Armies)
        {
            if (army.mGeneralId < 0 && FreeGeneral() is { } general) army.mGeneralId = general;
            if (army.mGeneralId >= 0 && army.mSpecialTroopId < 0 && FreeTroop() is { } troop) army.mSpecialTroopId = troop;
        }
    }

    static int? FreeGeneral()
    {
        var free = new List<int>();
        LegionManager.Instance.getAllGeneralNotInLegion(free);
        if (free.Count > 0) return free.MaxBy(static general => GeneralManager.Instance.getGeneralById(general)!.Level);
        var next = GameConfigData.mGeneralDatas.Values.Where(static row => row.m_canBuy && !GeneralManager.Instance.hasGeneral(row.m_idx)).MinBy(static row => row.Price);
        if (next == null || !Pay(ref PlayerData.Medal, next.Price, 0)) return null;
        GeneralManager.Instance.addGeneral(next.m_idx);
        return next.m_idx;
    }

    static int? FreeTroop()
    {
        var free = new List<int>();
        LegionManager.Instance.getAllTroopNotInLegion(free);
        if (free.Count > 0) return free.MaxBy(static troop => SpecialTroopManager.Instance.getTroopData(troop)!.getLevel());
        var next = ScienceManager.getUnlockPieceIdList().Select(static id => GameConfigData.mPiecesConfig[id]).Where(static row => row.ConscriptionPrice > 0)
            .MinBy(static row => SpecialTroopManager.Instance.getAllTroopList().Count(troop => troop.PiecesId == row.mIdx) * 1000 + row.ConscriptionPrice);
        return next != null && Pay(ref PlayerData.Medal, next.ConscriptionPrice, 0) ? SpecialTroopManager.Instance.addSpecialTroop(next.mIdx).m_idx : null;
    }

    /// <summary>Becomes a better kind as soon as the sciences know it.</summary>
    static void Advance(SpecialTroop troop)
    {
        if (troop.Row.mRankupPieceId is not -1 and var better && ScienceManager.getUnlockPieceIdListByid(better) && Pay(ref PlayerData.Medal, troop.Row.mMoveForwardCost, 0)) troop.MoveForward();
    }

    /// <summary>Whoever knows least learns first, until the silver is at its end.</summary>
    static void Learn(List<SpecialTroop> troops)
    {
        while (troops.Where(static troop => troop.getLevel() + 1 < PlayerData.mPromoteLevel).MinBy(static troop => troop.getLevel()) is { } next && Pay(ref PlayerData.Money, next.nextLevelPrice(), Reserve)) next.RaiseLevel();
    }

    static void Teach(List<General> generals)
    {
        while (generals.Where(static general => general.Level < PlayerData.mPromoteLevel).MinBy(static general => general.Level) is { } next && Pay(ref PlayerData.Medal, next.nextLevelPrice(), 0)) next.RaiseLevel();
    }

    /// <summary>What the own troops carry comes first: better kinds of them cost gold, better weapons silver.</summary>
    static void Study(List<SpecialTroop> troops)
    {
        var kinds = troops.Select(static troop => troop.Row.mType).ToHashSet();
        foreach (var row in GameConfigData.mScienceData.Values)
        {
            if (!kinds.Contains(row.m_piecesType) || ScienceManager.IsPlayerHasScience(row.m_id) || !ScienceManager.IsPlayerCanUnlockScience(row.m_id)) continue;
            var isPaid = row.m_cost[1] > 0 ? Pay(ref PlayerData.Medal, row.m_cost[1], 0) : Pay(ref PlayerData.Money, row.m_cost[0], PlayerData.Money / 3);
            if (isPaid) ScienceManager.addScience(row.m_id);
        }
    }

    static bool Pay(ref int purse, int price, int kept)
    {
        if (price < 0 || purse - price < kept) return false;
        purse -= price;
        return true;
    }
}
