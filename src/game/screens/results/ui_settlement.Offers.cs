/// <summary>Recruits that the player can keep after a battle. In the campaign the two best are offered for gold, in the endless war one of three is free.</summary>
public sealed partial class ui_settlement
{
    const string Offer = "Prefabs/results/recruit";

    [Control("Canvas/Panel/root/people/bg_troop")] SceneObject mEliteTroop = null!;

    /// <summary>The player's very first recruit, which is a gift. It already belongs to him and is presented here; null if there is none.</summary>
    SpecialTroop? FirstRecruit => result.Endless == null ? SpecialTroopManager.Instance.getTroopData(result.Gift) : null;

    [Exposed("first-recruit")]
    SceneObject? FirstOffer => takeGift != null && Offers.ChildCount > 0 ? Offers.Child(0).Find("btnGetTroop") : null;

    void ShowOffers()
    {
        if (result.Endless is { } level) flushEndlessTroop(level);
        else if (result.Mode != GameMode.GAME_MODE_CHALLENGE) flushEliteTroop();
        mEliteTroop.Active = Offers.ChildCount > 0;
        if (!mEliteTroop.Active)
        {
            TellWhoStays();
            return;
        }
        const float gap = 4, margin = 12, forWords = 340;
        mEliteTroop.Box!.Width = Math.Max(forWords, Offers.ChildCount * (Offers.Child(0).Box!.Width + gap) - gap + margin);
    }

    /// <summary>Marks that the player has been told who stays with him, one for each chapter: this number plus that of the chapter.</summary>
    const int WhoStays = 23000;

    /// <summary>Tells the player once in each chapter why he cannot keep these recruits: units of foreign peoples go home after the battle.</summary>
    void TellWhoStays()
    {
        var mark = WhoStays + (int)result.Chapter;
        if (result.Mode != GameMode.GAME_MODE_MISSION || PlayerData.isTeachPointChecked(mark) || !result.Fighters.Any(GoesHome)) return;
        PlayerData.addTeachPoint(mark);
        PlayerData.saveToFile();
        mRoot.Find("limits")!.Active = true;
        mRoot.Get<Text>("limits/Text").Content = Msg.getMsgByKey("key_onlyRomansStay");

        static bool GoesHome(Combatant fighter) => fighter is { Troop: < 0, HasFallen: false } && IsForeign(fighter.Unit);

        static bool IsForeign(int unit) => GameConfigData.mPiecesConfig[unit].m_country != (int)CountryType.type_Rome;
    }

    void Listen()
    {
        refreshMoney();
        BroadcastCenter.addListener(ConstantData.REFRESH_REFRESH_MONEY, refreshMoney);
    }

    protected override void DestroyStep()
    {
        BroadcastCenter.removeAllListenersByActions(refreshMoney);
        base.DestroyStep();
    }

    /// <summary>Shows all prices anew, because the player's money has changed.</summary>
    void refreshMoney(string key = "", DataBundle? bundle = null)
    {
        ShowHealing();
        foreach (var offer in offers) offer();
    }

    /// <summary>Actions that show the price of each offer anew.</summary>
    readonly List<Action> offers = [];

    SceneObject Offers => mEliteTroop.Find("list")!;

    void flushEliteTroop()
    {
        var best = mBoardLogic?.getMaxKillPieces() ?? [Global.invalid, Global.invalid];
        if (FirstRecruit is { } gift) best[0] = gift.PiecesId;
        // Both recruits may be of the same kind. Each of them can be kept.
        foreach (var (place, unit) in best.Take(2).Index())
        {
            if (unit <= 0) continue;
            var (row, isFree) = (GameConfigData.mPiecesConfig[unit], FirstRecruit != null && place == 0);
            var cell = AddOffer(row);
            var recruit = TroopOffers.Keep(row, isFree, "ui_settlement:征召");
            offers.Add(() => cell.Get<PriceButton>("btnGetTroop").Offer(WordsOf(recruit, isFree), recruit, () =>
            {
                ReportOffer();
                AudioManager.playAudio("click_button");
                if (isFree) keyConscript(cell, row);
                else Selling.AskToKeep(this, recruit, row, () => Joined(cell, row));
            }));
            if (!isFree) continue;
            takeGift = then => keyConscript(cell, row, then);
        }
    }

    /// <summary>The text on the button: that the recruit can be kept, or how much gold is missing.</summary>
    static string WordsOf(Offer recruit, bool isFree) =>
        recruit.Lack != null ? Msg.getMsgByKey("key_goldShort", recruit.Price - PlayerData.Medal) : Msg.getMsgByKey(isFree ? "key_free" : "key_Conscript");

    SceneObject AddOffer(PiecesConfig row)
    {
        var cell = World.Current.Create(Offer, Offers)!;
        cell.Get<Text>("name").Content = row.mName;
        const int thePlayer = -1;
        cell.Get<Text>("Level/Text").Content = NumberText.Of(BattleEnd.LevelOfJoining);
        Tell("attack", SpecialTroop.getAtkOfConfigData(row, BattleEnd.LevelOfJoining - 1, thePlayer));
        Tell("defence", SpecialTroop.getDefOnConfig(row, BattleEnd.LevelOfJoining - 1, thePlayer));
        Tell("strength", SpecialTroop.getHpOfConfigData(row, thePlayer));
        TroopCell.Pose(cell.Get<FigureGraphic>("Likeness"), row, "troop1", moves: true);
        return cell;

        void Tell(string value, float worth) => cell.Get<Text>($"values/{value}/Text").Content = NumberText.Grouped(worth);
    }

    /// <summary>Presents the first recruit to the player if he leaves the page without clicking it; null if there is none.</summary>
    Action<Action>? takeGift;

    void keyConscript(SceneObject cell, PiecesConfig row, Action? then = null)
    {
        takeGift = null;
        PlayerData.addTeachPoint(GuideManager.Settlement_Teach_Start);
        PlayerData.saveToFile();
        Joined(cell, row, then);
    }

    void Joined(SceneObject cell, PiecesConfig row, Action? then = null)
    {
        Welcome(row, then);
        TellOfJoining(row);
        cell.Find("btnGetTroop")!.Active = false;
        var hasPlace = bigMap.IsOpen(View_Id.UI_Legion) && LegionManager.Instance.GetLegions().Any(static legion => legion.Troops.Count < legion.Armies.Count);
        cell.Find(hasPlace ? "waits" : "joined")!.Active = true;
    }

    static void Welcome(PiecesConfig row, Action? then = null)
    {
        AudioManager.playAudio("unit_rec");
        UI_RewardMsg.showDialog(new Somebody(RewardType.TYPE_TROOP, row.mIdx, then));
    }

    /// <summary>Offers three recruits of the endless war. The most valuable one has joined already, and is exchanged if the player chooses another one.</summary>
    void flushEndlessTroop(EndLessLevelData level)
    {
        mEliteTroop.Get<CustomText>("title").flushTextKey(ChooseKey);
        var joined = SpecialTroopManager.Instance.getTroopData(result.Gift)?.PiecesId;
        foreach (var unit in level.mRewardPieces)
        {
            if (!GameConfigData.mPiecesConfig.TryGetValue(unit, out var row)) continue;
            AddOffer(row).Get<PriceButton>("btnGetTroop").Offer(Msg.getMsgByKey(unit == joined ? "key_joinedYou" : "key_chooseThis"), RewardType.TYPE_MEDAL, 0, () => keyEndlessConscript(row));
        }
    }

    /// <summary>The key of the title. After the last battle of the war it does not speak of marching on.</summary>
    string ChooseKey => result.HasNextEndless ? "key_chooseRecruit" : "key_chooseLast";

    void keyEndlessConscript(PiecesConfig row)
    {
        AudioManager.playAudio("click_button");
        BattleEnd.ChooseGift(result, row.mIdx);
        mEliteTroop.Active = false;
        FitFighters();
        Welcome(row);
    }

    void ReportOffer()
    {
        if (result is { Chapter: game_ChapterState.game_ChapterOne, Level: >= 0 and <= 2 } && PlayerData.getOpenLevel(result.Chapter) == result.Level + 1)
            Global.OnEventTDU(result.Level switch { 0 => "gui_1_30", 1 => "gui_2_13", _ => "gui_3_8" }, "param,1");
        Global.OnEventTDU("tro_buy_win", $"levelId,{Battles.Chosen.Id}");
    }
}
