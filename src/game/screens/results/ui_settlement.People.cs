/// <summary>The row of the player's troops and generals that fought, with their names, what they have learnt, and their wounds.</summary>
public sealed partial class ui_settlement
{
    const string FighterCell = "Prefabs/results/fighter";
    const float CellGap = 8;

    /// <summary>The width for the words about a fallen troop, which has no strength bar beside them.</summary>
    const float WidthWithoutBar = 122;

    static readonly Colour grey = Colour.Parse("#8E8894");

    [Control("Canvas/Panel/root/people")] SceneObject mPeople = null!;
    [Control("Canvas/Panel/root/people/fighters")] SceneObject mFighters = null!;
    [Control("Canvas/Panel/root/won/btnHeal")] PriceButton mHeal = null!;
    [Control("Canvas/Panel/root/purse")] SceneObject mPurse = null!;

    /// <summary>Actions that show the wounds of each troop anew when they are healed.</summary>
    readonly List<Action> wounds = [];

    void ShowPeople()
    {
        ShowFighters();
        ShowHealing();
        Listen();
        if (result.IsWon) FitRewards();
    }

    void ShowFighters()
    {
        var list = mFighters.Find("Content")!;
        list.DestroyChildren();
        wounds.Clear();
        foreach (var fighter in result.Fighters.OrderByDescending(LearntBy)) AddFighter(list, fighter);
        FitFighters();
    }

    /// <summary>Shows that one of the units that the battle lent stays with the player, because he has just recruited it.</summary>
    void TellOfJoining(PiecesConfig unit)
    {
        // A lent general goes home, so this is rather a unit that he did not lead.
        var lentOnes = result.Fighters.Where(fighter => fighter is { Troop: < 0, HasFallen: false, HasJoined: false } && fighter.Unit == unit.mIdx);
        if (lentOnes.MinBy(static fighter => fighter.General) is not { } lent) return;
        Combatant[] others = lent.Count > 1 ? [lent with { Count = lent.Count - 1 }] : [];
        result = result with { Fighters = [.. result.Fighters.SelectMany(fighter => fighter == lent ? [lent with { Count = 1, HasJoined = true }, .. others] : (Combatant[])[fighter])] };
        ShowFighters();
    }

    /// <summary>Places the troops in the middle, beside the recruits. If there are too many, the row fills the room and can be scrolled.</summary>
    void FitFighters()
    {
        const float beside = 20;
        var list = mFighters.Find("Content")!;
        mFighters.Active = list.ChildCount > 0;
        if (!mFighters.Active) return;
        var room = mPeople.Box!.Width - (mEliteTroop.Active ? mEliteTroop.Box!.Width + beside : 0);
        mFighters.Box!.Width = list.ChildCount * (list.Child(0).Box!.Width + CellGap) - CellGap;
        if (mFighters.Box.Width <= room) return;
        mPeople.Get<Row>()!.From = Align.Start;
        mFighters.Box.Width = room + (mPeople.Parent!.Box!.Width - mPeople.Box.Width) / 2;
    }

    Lesson? LessonOf(bool isGeneral, int id) => id < 0 ? null : result.Learnt.FirstOrDefault(lesson => lesson.IsGeneral == isGeneral && lesson.Id == id);

    /// <summary>The order of the row: first the player's own troops, then those that have gained a level, then those that have learnt most.</summary>
    int LearntBy(Combatant fighter)
    {
        const int own = 1 << 28, risen = 1 << 24;
        var (leader, troop) = (LessonOf(true, fighter.General), LessonOf(false, fighter.Troop));
        return (fighter.Troop >= 0 ? own : 0) + ((leader?.Levels ?? 0) + (troop?.Levels ?? 0) > 0 ? risen : 0) + Math.Min((leader?.Experience ?? 0) + (troop?.Experience ?? 0), risen - 1);
    }

    void AddFighter(SceneObject list, Combatant fighter)
    {
        var (cell, row) = (World.Current.Create(FighterCell, list)!, GameConfigData.mPiecesConfig[fighter.Unit]);
        var likeness = cell.Get<FigureGraphic>("Likeness");
        likeness.Object.Get<LargeTroop>()!.Show(row);
        var general = GeneralManager.Instance.getGeneralById(fighter.General);
        var isLed = GameConfigData.mGeneralDatas.TryGetValue(fighter.General, out var leader);
        cell.Find("general")!.Active = isLed;
        if (isLed)
        {
            cell.Get<Image>("general").Sprite = "head-ring" + GeneralCard.LookOf(leader!.getQuality());
            cell.Get<Image>("general/Head").Sprite = GeneralCard.HeadOf(fighter.General);
        }
        var tablet = cell.Find("feet/tablet")!;
        var troop = SpecialTroopManager.Instance.getTroopData(fighter.Troop);
        if (general != null) Tell(cell, tablet.Find("leader")!, general);
        if (troop != null) Tell(cell, tablet.Find("troop")!, troop);
        else if (general != null) TellUnit(tablet.Find("troop")!, row.mName);
        if (troop == null && general == null) ShowLent(tablet.Find("lent")!, fighter, row, isLed ? leader!.m_name : "");
        ShowWounds(cell.Find("feet/wounds")!, likeness, fighter, troop);
    }

    static void ShowLent(SceneObject lent, Combatant fighter, PiecesConfig row, string leader)
    {
        lent.Active = true;
        lent.Get<HoverHint>()!.m_words = fighter.HasJoined ? Msg.getMsgByKey("key_staysAtLevel", BattleEnd.LevelOfJoining) : Msg.getMsgByKey("key_lentGoesHome");
        lent.Get<Text>("name").Content = leader.Length > 0 ? leader + "\n" + row.mName : row.mName;
        lent.Get<Image>("many/Class").Sprite = TroopCell.IconOf(row);
        lent.Find("many/num")!.Active = fighter.Count > 1;
        lent.Get<Text>("many/num").Content = NumberText.Times(fighter.Count);
    }

    /// <summary>Names the unit that the level had lent to a general of the player.</summary>
    static void TellUnit(SceneObject line, string name)
    {
        line.Active = true;
        line.Get<Text>("name").Content = name;
        line.Find("Level")!.Active = line.Find("bar")!.Active = line.Find("gain")!.Active = false;
    }

    void Tell(SceneObject cell, SceneObject line, General general)
    {
        var share = general.NextExp > 0 ? (float)general.Exp / general.NextExp : 1;
        Tell(cell, line, general.getGeneralName(), general.Level, share, LessonOf(true, general.m_idx), LimitOf(general.NextExp, general.Level));
    }

    void Tell(SceneObject cell, SceneObject line, SpecialTroop troop)
    {
        var (next, level) = (GameConfigData.mTroopExpData[troop.getLevel()].m_nextExp, troop.getLevel() + 1);
        Tell(cell, line, troop.Row.mName, level, next > 0 ? (float)Global.getCurLevelExp(troop.getExp()) / next : 1, LessonOf(false, troop.m_idx), LimitOf(next, level));
    }

    /// <summary>The key of the text that says why a general or troop of this level cannot learn any more. Empty if it can.</summary>
    string LimitOf(int next, int level) =>
        next <= 0 ? "key_levelMax" : level == PlayerData.mPromoteLevel ? "key_waitsForAwakening" : level >= (result.OwnLevel ?? PlayerData.getPlayerLevel()) ? "key_levelLimit" : "";

    /// <param name="limit">The key of the text that says why it could not learn anything.</param>
    static void Tell(SceneObject cell, SceneObject line, string name, int level, float share, Lesson? lesson, string limit)
    {
        line.Active = true;
        line.Get<Text>("name").Content = name;
        line.Get<Text>("Level/Text").Content = NumberText.Of(level);
        var (gain, top) = (line.Find("gain")!, line.Get<Text>("top"));
        top.Object.Active = lesson == null;
        gain.Active = line.Find("bar")!.Active = !top.Object.Active;
        if (top.Object.Active) top.Content = Msg.getMsgByKey(limit.Length > 0 ? limit : "key_beatNobody");
        line.Find("bar/Fill")!.Place.LocalScale = new(Math.Clamp(share, 0, 1), 1, 1);
        gain.Get<Text>()!.Content = "+" + NumberText.Grouped(lesson?.Experience ?? 0);
        if (lesson == null)
        {
            if (limit.Length == 0) line.Get<HoverHint>()!.m_words = Msg.getMsgByKey("key_learntNothing");
            return;
        }
        line.Get<HoverHint>()!.m_words = Msg.getMsgByKey(lesson.Levels > 0 ? "key_hasRisen" : "key_hasLearnt", name, NumberText.Grouped(lesson.Experience), NumberText.Grouped(level));
        line.Find("risen")!.Active = lesson.Levels > 0;
        if (lesson.Levels <= 0) return;
        cell.Find("risen")!.Active = true;
        cell.Get<Text>("risen/Text").Content = Msg.getMsgByKey("key_playerLevel", level);
    }

    /// <summary>True when wounds from this battle must be healed. After a defeat and in the endless war troops are not hurt.</summary>
    bool LeavesWounds => result.IsWon && result.Mode != GameMode.GAME_MODE_ENDLESS;

    void ShowWounds(SceneObject line, FigureGraphic likeness, Combatant fighter, SpecialTroop? troop)
    {
        var (side, colour) = (likeness.Side, likeness.Colour);
        wounds.Add(Show);
        Show();

        void Show()
        {
            var isHurt = LeavesWounds && troop?.getHpPercent() < 1;
            var isDown = fighter.HasFallen && (isHurt || troop == null || !LeavesWounds);
            var isGrey = isDown || !result.IsWon;
            // The figure may still be fading in.
            (likeness.Side, likeness.Colour) = (isGrey ? "grey" : side, (isGrey ? grey : colour) with { A = likeness.Colour.A });
            likeness.Object.Get<LargeTroop>()!.Enabled = !isDown;
            // Units that the level had lent are marked as such, so that the player does not take them for recruits.
            var isLent = troop == null && !fighter.HasFallen;
            line.Active = isHurt || isLent || isDown;
            if (!line.Active) return;
            foreach (var part in line.Children) part.Active = part.Name == "home" == isLent;
            if (isLent)
            {
                var home = line.Find("home")!;
                home.Get<CustomText>()!.flushTextKey(fighter.HasJoined ? "key_joinedYou" : "key_wentHome");
                home.Get<Image>("sign").Sprite = fighter.HasJoined ? "menu/check" : "menu/home";
                return;
            }
            var (words, bar) = (line.Get<Text>("Text"), line.Find("bar")!);
            words.Content = Msg.getMsgByKey(!isDown ? "key_isWounded" : Muster.AfterFall(troop != null, fighter.General, LeavesWounds) ?? "key_hasFallen");
            bar.Active = !isDown;
            if (!isDown) TroopCell.ShowStrength(bar, troop!.getHpPercent());
            else (line.Get<Image>("icon").Sprite, words.Object.Box!.Width) = ("value/losses", WidthWithoutBar);
        }
    }

    IReadOnlyList<SpecialTroop> Hurt =>
    [
        .. from fighter in result.Fighters
           let troop = SpecialTroopManager.Instance.getTroopData(fighter.Troop)
           where troop?.getHpPercent() < 1
           select troop,
    ];

    /// <summary>Offers to heal all wounds for one price.</summary>
    void ShowHealing()
    {
        var hurt = LeavesWounds ? Hurt : [];
        mHeal.Object.Active = hurt.Count > 0;
        // The counters of silver and gold stay visible when everybody is healed, so that the player sees what he has left.
        mPurse.Active |= result is { IsWon: true, Endless: null } && (hurt.Count > 0 || mEliteTroop.Active);
        mPurse.Get<Text>("silver/bg_num/num").Content = NumberText.Grouped(PlayerData.Money);
        mPurse.Get<Text>("gold/bg_num/num").Content = NumberText.Grouped(PlayerData.Medal);
        if (hurt.Count == 0) return;
        var healing = TroopOffers.Healing(hurt);
        mHeal.Offer(Msg.getMsgByKey("key_healAll"), healing, () =>
        {
            if (!Selling.Take(this, healing)) return;
            AudioManager.playAudio("add_hp");
            foreach (var wound in wounds) wound();
            ShowHealing();
        });
    }
}
