namespace Lab;

/// <summary>
/// Spends silver and gold as a player without much thought would: he heals, fills the legions, studies for the troops that he has, trains
/// those with the lowest level, and pays for skills with what is left. He takes the offers that the screens show, and has only what battles
/// bring.
/// </summary>
static class Habits
{
    /// <summary>How many of a hundred troops the player keeps silver for, to raise them after a defeat, which pays nothing.</summary>
    const int RaisedOfHundred = 40;

    /// <summary>The last class of foot and mounted troops in the game's list; engines and ships follow.</summary>
    const pieces_type Walkers = (pieces_type)350;

    /// <param name="soon">How many legions the next chapter will allow: the player fills them in time.</param>
    public static IReadOnlyList<LegionData> Prepare(BattleStart battle, int soon)
    {
        for (var i = 0; i < Math.Max(battle.Row!.mMaxLegionNum, soon); i++) Fill(LegionManager.Instance.GetLegionByIdx(i));
        var armies = March(battle).SelectMany(static legion => legion.Armies).Where(static army => army.IsWhole).ToList();
        var troops = armies.ConvertAll(static army => SpecialTroopManager.Instance.getTroopData(army.mSpecialTroopId)!);
        var generals = armies.ConvertAll(static army => GeneralManager.Instance.getGeneralById(army.mGeneralId)!);
        var reserve = RaisedOfHundred * troops.Sum(static troop => troop.Row.mRecoverHpCost);
        Study(troops, reserve);
        foreach (var troop in troops.Where(static troop => troop.Row.mRankupPieceId != Global.invalid)) Take(TroopOffers.Advance(troop));
        Learn(troops, reserve);
        Drill(troops, generals, reserve);
        // Gold pays for the generals' lessons only when no place in the legions is empty any more.
        if (LegionManager.Instance.getFullLegionCount() >= soon) Teach(generals);
        var legions = March(battle);
        PlayerData.saveToFile();
        return legions;
    }

    /// <summary>The legions with which the preparation of a battle opens, healed as far as the silver goes.</summary>
    public static IReadOnlyList<LegionData> March(BattleStart battle)
    {
        var free = LegionManager.Instance.GetCanUseLegion().Where(static legion => !LegionManager.Instance.JudgeLegionIsUsed(legion.mId));
        var march = global::March.Best(free, battle.Row?.mMaxLegionNum ?? 0, SetupGround.Of(battle));
        Take(TroopOffers.Healing(march.Payable));
        return march.Legions;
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
        var next = GameConfigData.mGeneralDatas.Values.Where(static row => row.m_canBuy && GeneralOffers.Join(row).WhyNot() == null).MinBy(static row => row.Price);
        return next != null && Take(GeneralOffers.Join(next)) ? next.m_idx : null;
    }

    /// <summary>
    /// A troop for an empty place: the best one without a legion, or else a new one. The player buys a few of each class on land, the
    /// cheapest first. <c>null</c> if he can have none.
    /// </summary>
    static int? FreeTroop()
    {
        var free = new List<int>();
        LegionManager.Instance.getAllTroopNotInLegion(free);
        if (free.Count > 0) return free.MaxBy(static troop => SpecialTroopManager.Instance.getTroopData(troop)!.getLevel());
        var own = SpecialTroopManager.Instance.getAllTroopList();
        var next = ScienceManager.getUnlockPieceIdList().Select(static id => GameConfigData.mPiecesConfig[id]).Where(static row => row.ConscriptionPrice > 0 && row.mType <= Walkers)
            .MinBy(row => own.Count(troop => troop.Row.mType == row.mType) * 10_000 + row.ConscriptionPrice);
        SpecialTroop? joined = null;
        return next != null && Take(TroopOffers.Recruit(next, troop => joined = troop)) ? joined!.m_idx : null;
    }

    /// <summary>Trains the troop with the lowest level, again and again, until the silver runs out.</summary>
    static void Learn(List<SpecialTroop> troops, int reserve)
    {
        while (Next(troops, TroopOffers.Level, static troop => troop.getLevel()) is { } next && Take(next, reserve)) { }
    }

    static void Teach(List<General> generals)
    {
        while (Next(generals, GeneralOffers.Level, static general => general.Level) is { } next && Take(next)) { }
    }

    /// <summary>The next level for the lowest of those who can learn one; <c>null</c> if nobody can.</summary>
    static Offer? Next<T>(List<T> people, Func<T, Offer> offer, Func<T, int> level) =>
        people.OrderBy(level).Select(offer).FirstOrDefault(static offer => offer.WhyNot() == null);

    /// <summary>Pays for the cheapest next step of any skill, again and again, while there is silver.</summary>
    static void Drill(List<SpecialTroop> troops, List<General> generals, int reserve)
    {
        while (true)
        {
            var step = troops.SelectMany(StepsOf).Concat(generals.SelectMany(StepsOf)).Where(static step => step.WhyNot() == null).MinBy(static step => step.Price);
            if (step == null || !Take(step, reserve)) return;
        }
    }

    static IEnumerable<Offer> StepsOf(SpecialTroop troop) =>
        from known in troop.GetAceSkillList().Zip(troop.GetAceSkillUnLockLv())
        where troop.getLevel() + 1 >= known.Second
        select TroopOffers.Skill(troop, known.First);

    static IEnumerable<Offer> StepsOf(General general) => from id in general.getSkillIndex() where id >= 0 select GeneralOffers.Skill(general, id);

    /// <summary>Studies sciences for the kinds of troops that the player has. Better kinds cost gold, better weapons silver.</summary>
    static void Study(List<SpecialTroop> troops, int reserve)
    {
        var kinds = troops.Select(static troop => troop.Row.mType).ToHashSet();
        foreach (var row in GameConfigData.mScienceData.Values)
        {
            if (!kinds.Contains(row.m_piecesType) || ScienceManager.IsPlayerHasScience(row.m_id)) continue;
            Take(ScienceOffers.Study(row), Math.Max(reserve, PlayerData.Money / 3));
        }
    }

    /// <param name="kept">The silver that must be left afterwards.</param>
    static bool Take(Offer offer, int kept = 0) => (offer.Currency != RewardType.TYPE_MONEY || PlayerData.Money - offer.Price >= kept) && offer.Take();
}
