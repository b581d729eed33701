namespace Lab;

/// <summary>
/// How a player without much thought spends: he heals, fills the legions, studies what his troops carry, teaches whoever is behind, and with what
/// is left their skills. He pays as the screens would let him; nothing is given to him but what battles bring.
/// </summary>
static class Habits
{
    /// <summary>Silver is kept to raise two fallen troops of five: after a defeat nobody pays.</summary>
    const int RaisedOfHundred = 40;

    /// <summary>The last class of those who walk or ride; engines and ships follow.</summary>
    const pieces_type Walkers = (pieces_type)350;

    /// <summary>Nobody learns more than his commander, or without having been awakened.</summary>
    static int HighestLevel => Math.Min(PlayerData.mPromoteLevel, PlayerData.getPlayerLevel());

    /// <param name="count">How many legions the battle takes.</param>
    /// <param name="soon">How many the next chapter will take: whoever looks ahead raises them in time.</param>
    public static List<LegionData> Prepare(int count, int soon)
    {
        for (var i = 0; i < Math.Max(count, soon); i++) Fill(LegionManager.Instance.GetLegionByIdx(i));
        var legions = LegionManager.Instance.GetCanUseLegion().Take(count).ToList();
        var armies = legions.SelectMany(static legion => legion.Armies).Where(static army => army.IsWhole).ToList();
        var troops = armies.ConvertAll(static army => SpecialTroopManager.Instance.getTroopData(army.mSpecialTroopId)!);
        var generals = armies.ConvertAll(static army => GeneralManager.Instance.getGeneralById(army.mGeneralId)!);
        foreach (var troop in troops.OrderBy(static troop => troop.RecoverCost))
            if (Pay(ref PlayerData.Money, troop.RecoverCost, 0)) troop.Cure();
        var reserve = RaisedOfHundred * troops.Sum(static troop => troop.Row.mRecoverHpCost);
        Study(troops, reserve);
        foreach (var troop in troops) Advance(troop);
        Learn(troops, reserve);
        Drill(troops, generals, reserve);
        // Gold goes into lessons when no place is empty any more.
        if (LegionManager.Instance.getFullLegionCount() >= soon) Teach(generals);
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

    /// <summary>Of each class on land a few, the cheapest first.</summary>
    static int? FreeTroop()
    {
        var free = new List<int>();
        LegionManager.Instance.getAllTroopNotInLegion(free);
        if (free.Count > 0) return free.MaxBy(static troop => SpecialTroopManager.Instance.getTroopData(troop)!.getLevel());
        var own = SpecialTroopManager.Instance.getAllTroopList();
        var next = ScienceManager.getUnlockPieceIdList().Select(static id => GameConfigData.mPiecesConfig[id]).Where(static row => row.ConscriptionPrice > 0 && row.mType <= Walkers)
            .MinBy(row => own.Count(troop => troop.Row.mType == row.mType) * 10_000 + row.ConscriptionPrice);
        return next != null && Pay(ref PlayerData.Medal, next.ConscriptionPrice, 0) ? SpecialTroopManager.Instance.addSpecialTroop(next.mIdx).m_idx : null;
    }

    /// <summary>Becomes a better kind as soon as the sciences know it.</summary>
    static void Advance(SpecialTroop troop)
    {
        if (troop.Row.mRankupPieceId is not -1 and var better && ScienceManager.getUnlockPieceIdListByid(better) && Pay(ref PlayerData.Medal, troop.Row.mMoveForwardCost, 0)) troop.MoveForward();
    }

    /// <summary>Whoever knows least learns first, until the silver is at its end.</summary>
    static void Learn(List<SpecialTroop> troops, int reserve)
    {
        while (troops.Where(static troop => troop.getLevel() + 1 < HighestLevel).MinBy(static troop => troop.getLevel()) is { } next && Pay(ref PlayerData.Money, next.nextLevelPrice(), reserve)) next.RaiseLevel();
    }

    static void Teach(List<General> generals)
    {
        while (generals.Where(static general => general.Level < HighestLevel).MinBy(static general => general.Level) is { } next && Pay(ref PlayerData.Medal, next.nextLevelPrice(), 0)) next.RaiseLevel();
    }

    /// <summary>The cheapest step of any skill comes next, while there is silver.</summary>
    static void Drill(List<SpecialTroop> troops, List<General> generals, int reserve)
    {
        while (true)
        {
            var steps = troops.SelectMany(StepsOf).Concat(generals.SelectMany(StepsOf)).ToList();
            if (steps.Count == 0) return;
            var (price, take) = steps.MinBy(static step => step.Price);
            if (!Pay(ref PlayerData.Money, price, reserve)) return;
            take();
        }
    }

    static IEnumerable<(int Price, Action Take)> StepsOf(SpecialTroop troop) =>
        from known in troop.GetAceSkillList().Zip(troop.GetAceSkillUnLockLv())
        where troop.getLevel() + 1 >= known.Second
        let level = troop.GetSkillLvBySkillId(known.First)
        let skill = GameConfigData.mSkillConfig[known.First]
        where level < skill.m_maxLv - 1
        select ((int)skill.getUpgradePrice(level), (Action)(() => troop.SetSkillLvUp(known.First)));

    static IEnumerable<(int Price, Action Take)> StepsOf(General general) =>
        from id in general.getSkillIndex()
        where id >= 0
        let level = general.getSkillLevelBySkillId(id)
        let skill = GameConfigData.mSkillConfig[id]
        where level < skill.m_maxLv - 1
        select ((int)skill.getUpgradePrice(level), (Action)(() => general.setSkillLevel(id, level + 1)));

    /// <summary>What the own troops carry comes first: better kinds of them cost gold, better weapons silver.</summary>
    static void Study(List<SpecialTroop> troops, int reserve)
    {
        var kinds = troops.Select(static troop => troop.Row.mType).ToHashSet();
        foreach (var row in GameConfigData.mScienceData.Values)
        {
            if (!kinds.Contains(row.m_piecesType) || ScienceManager.IsPlayerHasScience(row.m_id) || !ScienceManager.IsPlayerCanUnlockScience(row.m_id)) continue;
            var isPaid = row.m_cost[1] > 0 ? Pay(ref PlayerData.Medal, row.m_cost[1], 0) : Pay(ref PlayerData.Money, row.m_cost[0], Math.Max(reserve, PlayerData.Money / 3));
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
