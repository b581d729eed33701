/// <summary>Fills screens that a developer opens alone, if they need values from the screen that normally opens them. Some have several forms, such as "MsgDialog.Check".</summary>
static partial class ScreenSamples
{
    /// <summary>
    /// An empty form, the usual look of a screen, is valid for Fill but not listed here. The names
    /// of MsgDialog come from the enum and those of ChapterOpening from the numbers 1 to Epilogue,
    /// because Fill parses them back; the others are compared as plain strings.
    /// </summary>
    public static IReadOnlyList<string> FormsOf(View_Id id) => id switch
    {
        View_Id.MsgDialog => Enum.GetNames<DialogType>(),
        View_Id.ui_changLanguage => ["RealName"],
        View_Id.ui_Service => ["Page", "Codes"],
        View_Id.ui_backupView => ["Newer", "Older", "Same", "Parted", "Strangers", "Missing", "First", "SignedOut", "Failed", "Kept"],
        View_Id.ui_ConfirmDeleteAccount => ["None"],
        View_Id.CinemaView => ["General", "Chronicler", "Ending"],
        View_Id.ChapterOpening => [.. Enumerable.Range(1, ChapterTales.Epilogue).Select(NumberText.Of)],
        View_Id.ui_MissionDetail => ["Legions"],
        View_Id.ui_settlement => ["Won", "Lost", "Fallen", "Challenge", "Endless", "EndlessWon", "Many", "Ninth", "LastOfAll", "Greeks"],
        View_Id.UI_RewardMsg or View_Id.ui_generalTroopGet or View_Id.ui_troopgeneralDetail => ["General", "Troop"],
        View_Id.Fanfare => ["General", "Troop", "Advance"],
        View_Id.ui_general => ["Offered"],
        View_Id.ui_MonthlyCard => ["Running"],
        View_Id.ui_daily => ["Due", "Visits", "Later", "Tasks", "Week", "Wheel"],
        _ => ShopFormsOf(id),
    };

    /// <summary>
    /// The count limits only the player's own troops. The three fixed fighters at the end come on
    /// top, so 3 gives at most 6 fighters and 12 at most 15. Troops and generals are paired by
    /// their place in the lists; a troop beyond the last general gets the default value. The second
    /// troop has fallen.
    /// </summary>
    static IReadOnlyList<Combatant> FightersOf(int count) =>
    [
        .. SpecialTroopManager.Instance.getAllTroopList().Take(count).Select(static (troop, i) => new Combatant(troop.PiecesId)
        {
            Troop = troop.m_idx,
            General = GeneralManager.Instance.getGeneralLsit().ElementAtOrDefault(i),
            HasFallen = i == 1,
        }),
        new(1001) { Count = 3 }, new(1501) { HasJoined = true }, new(1501) { Count = 1, HasFallen = true },
    ];

    /// <summary>The result of a battle that was never fought, as a sample for the screens after a battle.</summary>
    static BattleResult ResultOf(string form)
    {
        // This changes the battle chosen for the whole game, not only the sample. It must come
        // first, because the star tasks below are read from its row.
        Battles.Chosen = BattleStart.Of(game_ChapterState.game_ChapterOne, 1);
        var isWon = form is not ("Lost" or "Fallen");
        // In a victory every task but the second is fulfilled, in a defeat none. The samples with
        // GoldOfStars fit this: their middle value is 0, as in 4, 0, 9.
        var result = new BattleResult
        {
            IsWon = isWon,
            Chapter = game_ChapterState.game_ChapterOne,
            Level = 1,
            Rounds = 7,
            Kills = 14,
            Losses = 2,
            Tasks = [.. Battles.Chosen.Row!.mTaskIds.Select((task, i) => (task, isWon && i != 1))],
        };
        // The three generals get 120, 90 and 60, the three troops 90 each. Only the first of each
        // group has a 1 as its last value, so both cases can be seen side by side. A player with
        // fewer generals or troops simply gets a shorter list.
        IEnumerable<Lesson> lessons =
        [
            .. GeneralManager.Instance.getGeneralLsit().Take(3).Select(static (id, i) => new Lesson(IsGeneral: true, id, 120 - 30 * i, i == 0 ? 1 : 0)),
            .. SpecialTroopManager.Instance.getAllTroopList().Take(3).Select(static (troop, i) => new Lesson(IsGeneral: false, troop.m_idx, 90, i == 0 ? 1 : 0)),
        ];
        result = result with { Fighters = FightersOf(form == "Many" ? 12 : 3), Learnt = [.. lessons] };
        // Each arm changes a copy of the common result, so whatever it does not name keeps the
        // value from above: "Endless", for instance, still has 7 rounds and 14 kills. "Won",
        // "Many" and an empty form share the last arm, where OwnLevel is one below the player's
        // present level.
        return form switch
        {
            "Lost" => result with
            {
                Counsel = new Counsel.Train(),
                Defeat = new(Msg.getMsgByKey("key_lost_late", 12), StarTasks.HeadlineWords) { HowFar = new Tally(3, 5).Words("key_count_beaten") },
            },
            "Fallen" => result with
            {
                Counsel = new Counsel.Heal([0, 1]),
                Defeat = new(Msg.getMsgByKey("key_lost_fallen"), Msg.getMsgByKey("key_aim_keep", GameConfigData.mPiecesConfig[1001].mName))
                {
                    HowFar = new Tally(7, 12).Words("key_count_round"),
                    Losses = WordList.Parts(Msg.getMsgByKey("key_whoFell", GameConfigData.mPiecesConfig[1001].mName),
                        Msg.getMsgByKey("key_fallen_by", Msg.getMsgByKey("key_ofParty", GameConfigData.mPiecesConfig[1001].mName, GameConfigData.mCountryConfig[12].mName))),
                },
            },
            "Challenge" => result with
            {
                Mode = GameMode.GAME_MODE_CHALLENGE,
                CardRewards = [new(RewardType.TYPE_MONEY, -1, 2000), new(RewardType.TYPE_EXP, -1, 40)],
                Rewards =
                [
                    new(RewardType.TYPE_MONEY, -1, 12600), new(RewardType.TYPE_MEDAL, -1, 140), new(RewardType.TYPE_EXP, -1, 400), new(RewardType.TYPE_PROMEDAL, -1, 3),
                    new(RewardType.TYPE_GENERAL, 217, 1),
                ],
            },
            "Endless" => result with { Mode = GameMode.GAME_MODE_ENDLESS, Endless = GameConfigData.mEndLessLevelDataConfig.Values[0] },
            "EndlessWon" => result with { Mode = GameMode.GAME_MODE_ENDLESS, Endless = GameConfigData.mEndLessLevelDataConfig.Values[^1] },
            "Greeks" => result with { Chapter = game_ChapterState.game_ChapterTwo, Money = 300, Fighters = [new(1571) { Count = 4 }, new(1572)] },
            "Ninth" => result with { Chapter = EndlessWar.WonBefore, IsFirstPass = true, IsFrontier = true, Money = 1200, Medal = 45, GoldOfStars = [15, 0, 30] },
            "LastOfAll" => result with { IsFirstPass = true, EndsCampaign = true, Money = 3600, Medal = 120, GoldOfStars = [30, 0, 60] },
            _ => result with { OwnLevel = PlayerData.getPlayerLevel() - 1, IsFirstPass = true, Money = 240, Medal = 13, GoldOfStars = [4, 0, 9], IsFrontier = true },
        };
    }

    /// <param name="form">The form of the screen: one of <see cref="FormsOf"/>, or empty for the usual one.</param>
    public static void Fill(BaseUI screen, string form)
    {
        // The first case that fits wins, by the type of the screen and then by its condition. A
        // screen without a fitting case stays as it is. Many cases write to PlayerData or other
        // state of the whole game, so a sample can also change what other screens show afterwards.
        switch (screen)
        {
            case MsgDialog box:
                box.title = "key_Tip";
                box.m_showMessage = Msg.getMsgByKey("key_window_exitgame");
                // Enum.Parse throws for a name that DialogType does not have, so the form must be
                // one of those from FormsOf.
                box.m_dialogType = form.Length > 0 ? Enum.Parse<DialogType>(form) : DialogType.ChooseCanClose;
                break;
            case CinemaView dialogue:
                // "General" and an empty form both play 108. Only "Ending" also gets a battle to
                // close with, whose number is that of its scene, 1208.
                dialogue.setCinemaId(form switch { "Chronicler" => 10401, "Ending" => 1208, _ => 108 });
                if (form == "Ending") dialogue.CloseWith(BattleStart.On("Level_1208").Name);
                break;
            case ChapterOpening opening:
                // Without a form the screen keeps the chapter that it already has. Text that is
                // not a number throws.
                if (form.Length > 0) opening.Chapter = int.Parse(form, System.Globalization.CultureInfo.InvariantCulture);
                break;
            case ui_missionDetail preparation when form.Length > 0:
                // Level 5 has room for legions and two sides.
                preparation.ParamSession = uiParam.Of(new Preparation(game_ChapterState.game_ChapterOne, 5));
                break;
            case ui_settlement results:
                results.ParamSession = uiParam.Of(ResultOf(form));
                break;
            case Fanfare glory:
                glory.FillSample(form);
                break;
            case ui_teachInstruction pages:
                pages.m_itemName = "numbers";
                break;
            // Without a form FillBackup is not called, so the service of the game is not replaced
            // by the sample one.
            case ui_backupView backup when form.Length > 0:
                FillBackup(backup, form);
                break;
            // The account is the same sample as on the backup screen. Only "None" shows a player
            // without a backup; an empty form has one.
            case ui_ConfirmDeleteAccount forget:
                (forget.Account, forget.HasBackup) = (marcus, form != "None");
                break;
            case ui_Service or ui_contactus:
                // Except on "Page", each code that is entered is refused at once with the same
                // message, without asking any service.
                if (form != "Page") GiftCodes.Redeem = static (_, _, refuse) => refuse(Msg.getMsgByKey("key_correctkey"));
                var places = form == "Page" ? "" : "chat='https://example.org' video='https://example.org'";
                // There are three outcomes: "Codes" gives no address at all, "Page" leaves out
                // chat and video, and an empty form gives all five.
                ServiceAddresses.Use(form == "Codes" ? "" : $"page='https://example.org' {places} forum='https://example.org' photos='https://example.org'");
                break;
            case ui_share share:
                share.ParamSession = new uiParam().setValue("ShareType", (int)ui_share.shareType.GENERAL);
                // "Won" has no arm of its own in ResultOf and gets the usual victory. The call
                // also sets the chosen battle, as it does for the results screen.
                share.Result = ResultOf("Won");
                break;
            case ui_Questionnaire:
                ServiceAddresses.Use("feedback='https://example.org'");
                break;
            case ui_notice:
                ServiceAddresses.Use("forum='https://example.org'");
                break;
            // One class serves several screens here. This case looks only at the form and stands
            // first, so "RealName" wins even if the id is that of the settings.
            case ui_changLanguage registration when form == "RealName":
                registration.excuteDelayTime(0, registration.keySmrz);
                break;
            case ui_changLanguage settings when settings.m_uiId == View_Id.ui_OutGameSetting:
                // The settings get an action that does nothing, so leaving them leads nowhere when
                // they are opened alone.
                settings.m_leave = static () => { };
                break;
            case ui_MonthlyCard when form == "Running":
                (PlayerData.CurMonthlyCardSignDay, PlayerData.m_LastReceiveMonthlyCardRewardTime) = (12, World.Current.Clock.Now.AddDays(-1));
                break;
            case ui_DailyGift:
                screen.ParamSession = uiParam.Of(new PackPage(DailyGiftManager.Instance.GetTodayGiftId()));
                break;
            case ui_chapterGiftPack:
                // Packs 0 to 6 are entered as bought in the player's data, not just drawn that
                // way.
                for (var pack = 0; pack < 7; pack++) PlayerData.BuyChapterGiftItem(pack);
                break;
            case ui_daily paymaster:
                // DayOf does more than build the parameter: it first sets the player's days, wheel
                // and tasks, which the screen then finds in place.
                paymaster.ParamSession = DayOf(form);
                break;
            case ui_shop or ui_giftDialog or PatronDialog or Storyteller or ui_weekvipDialog or ui_starGift or ui_doubleGift or ui_GameMinishop or ui_LittleShop or ui_giftOptional or ui_buyProMedal:
                FillShop(screen, form);
                break;
            // These fields belong to the class, not to this dialog, so the values stay until
            // something else sets them.
            case BuyDialog:
                (BuyDialog.m_showMessage, BuyDialog.m_rewardType, BuyDialog.m_costNum) = (Msg.getMsgByKey("key_recriutTip"), (int)RewardType.TYPE_MONEY, 240);
                break;
            case ui_cancelFight abandon:
                abandon.ParamSession = uiParam.Of(new AwayIn(game_ChapterState.game_ChapterTwo, 2));
                break;
            case ui_itemGet rewards:
                rewards.ParamSession = uiParam.Of(new Gifts([new(RewardType.TYPE_MONEY, -1, 500), new(RewardType.TYPE_MEDAL, -1, 20), new(RewardType.TYPE_PROMEDAL, -1, 3)]));
                break;
            case ui_generalTroopGet or ui_troopgeneralDetail or UI_RewardMsg:
                // Only "Troop" shows a troop. "General" and an empty form both show general 301.
                screen.ParamSession = uiParam.Of(form == "Troop" ? new Somebody(RewardType.TYPE_TROOP, 1501) : new(RewardType.TYPE_GENERAL, 301));
                break;
            // The last general in the table who can be bought and is not yet owned is offered. If
            // there is none, the pattern does not match and the screen opens without a parameter.
            case ui_general when form == "Offered":
                // Nobody is left to offer to a player who has all generals.
                if (GameConfigData.mGeneralDatas.Values.LastOrDefault(static row => row.m_canBuy && !GeneralManager.Instance.hasGeneral(row.m_idx)) is { } offered)
                    screen.ParamSession = uiParam.Of(new GeneralsVisit(offered.m_idx));
                break;
            case ui_generalDetail:
                screen.ParamSession = uiParam.Of(new GeneralAsHeIs(1301, 12));
                break;
            case ui_generalAddPoint:
                screen.ParamSession = new uiParam().setValue("abilityIdx", 1);
                break;
            case ui_selectSkill:
                screen.ParamSession = uiParam.Of(new SkillPlace(1));
                break;
            case ui_SkillLearning lessons:
                // Find takes the first general that passes the test. If none does, it gives the
                // default value of the list's element type instead of failing.
                lessons.curSelectGeneralID = GeneralManager.Instance.getGeneralLsit().Find(GeneralManager.Instance.IsPromoteGeneral);
                break;
        }
    }
}
