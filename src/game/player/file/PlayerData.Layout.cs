/// <summary>The layout of the player's file. Games of later versions add groups at its end, and only there.</summary>
public static partial class PlayerData
{
    /// <summary>The first version whose files have the stars by the id of their level.</summary>
    static readonly int[] starsById = [2, 9, 5];

    /// <summary>The first version whose files have all groups up to the line-ups.</summary>
    static readonly int[] complete = [3, 0, 0];

    /// <summary>The first version whose files end with a checksum.</summary>
    static readonly int[] sealedFrom = [3, 1, 0];

    /// <summary>The version of this game, as it is written into its files.</summary>
    static string OwnVersion => typeof(PlayerData).Assembly.GetName().Version!.ToString(3);

    /// <summary>Reads or writes everything that the player has, in the order of the file.</summary>
    static void Walk(PlayerFileWalk file)
    {
        // The version has to come first, because the layout of the stars and the test for a file
        // that was cut short depend on it. A text that is no version throws here, before
        // WalkBeginning has emptied anything of the player.
        file.WrittenBy = VersionOf(file.Text(OwnVersion));
        WalkBeginning(file, file.WrittenBy);
        // WalkBeginning goes through its values without asking whether they are there. From here
        // on the file consists of groups, and HasGroup is asked once for each. The calls must stay
        // in this order, since the values are told apart only by their place.
        WalkFirstGroups(file);
        WalkLaterGroups(file);
        WalkLastGroups(file);
    }

    /// <summary>Reads or writes the part that every file has had since the first version of the game.</summary>
    static void WalkBeginning(PlayerFileWalk file, int[] writtenBy)
    {
        // The same walk also runs without Sets, to write the file or to read it without taking it
        // over. What changes the player outside the calls on the file therefore needs this
        // condition.
        if (file.Sets)
        {
            ClearArmy();
            Array.Clear(m_curOpenLevelIdx);
            // Starts at index 1 and clears Chapters - 1 entries, so the first chapter keeps its
            // state.
            Array.Clear(mChapterUnlockState, 1, Chapters - 1);
        }
        // The lower bound has to be given here: BringPlacesIntoRange later limits these numbers
        // only from above, by the count of levels in the chapter.
        file.Places(m_curOpenLevelIdx, least: 0);
        // A file of 2.9.4 still has the stars by chapter and index, while those of 2.9.5 and
        // 2.10.0 have them by the id of the level. The wrong branch would misread everything that
        // follows.
        if (IsAtLeast(writtenBy, starsById)) file.Map(startNum);
        else WalkStarsByPlace(file);
        // Block gets three functions: one writes, one reads past the data without keeping them,
        // and one reads and takes them over. All three must agree on the layout, or the next value
        // is read from the wrong place.
        file.Block(SpecialTroopManager.Instance.WriteBinary, SpecialTroopManager.Instance.ReadWithoutSet, SpecialTroopManager.Instance.Read);
        file.Block(GeneralManager.Instance.writeWithBinary, GeneralManager.Instance.ReadWithBinaryWithoutSet, GeneralManager.Instance.readWithBinary);
        file.Block(ScienceManager.writeWithBinary, ScienceManager.ReadWithBinaryWithoutSet, ScienceManager.readWithBinary);
        file.Value(ref Money);
        file.Value(ref Medal);
        file.Value(ref mAdsCount);
        file.Places(mChapterUnlockState);
        file.Value(ref mIsTeachTroopView);
        file.Value(ref mIsTeachGeneralView);
        file.Value(ref mIsteachScienceView);
        file.Value(ref m_payCount);
        file.Value(ref m_boughtShopItem);
        file.Value(ref m_dailySignNum);
        file.Value(ref m_curDailySignDay);
        file.Value(ref m_isGetDailySignRew);
        file.Value(ref m_lastGetDailySignTime);
        file.Value(ref m_VipDayCount);
        file.Value(ref m_isVip);
        file.Value(ref m_hasOpenQQ);
        file.Value(ref m_hasOpenFB);
        file.Value(ref m_hasOpenFBToday);
        file.Value(ref m_showGrid);
        file.Value(ref mIsteachCustomGeneral);
        file.Rounded(ref m_playTime);
        file.Ids(m_learnSkillIds);
        file.Value(ref m_preWeekVipGetTime);
    }

    /// <summary>Empties the army before a file is read, because reading only adds to it.</summary>
    static void ClearArmy()
    {
        SpecialTroopManager.Instance.ClearTroopDatas();
        SpecialTroopManager.Instance.ClearUseTroopDatas();
        SpecialTroopManager.Instance.ClearSlotCount();
        GeneralManager.Instance.clearGenaralDatas();
        GeneralManager.Instance.clearUseGenaralDatas();
        // The legions are read only in WalkLaterGroups. Clearing them here also covers a file that
        // ends before their group.
        LegionManager.Instance.ClearSaveData();
    }

    /// <summary>
    /// Reads or writes the groups that follow the beginning. Each HasGroup stands for one group,
    /// whose values belong together: a value added to an existing group would be missing in the
    /// files that already have that group. When a group is absent, its values stay as they are,
    /// except where an else branch sets them.
    /// </summary>
    static void WalkFirstGroups(PlayerFileWalk file)
    {
        if (file.HasGroup) file.Value(ref mIsNewPlayer);
        if (file.HasGroup) file.Value(ref mIsTeachConscript);
        if (file.HasGroup) file.Value(ref mCompleteTeachLevel);
        // The loop takes the number of values from the array and not from the file, so the length
        // of mStarWarPass is part of the layout.
        if (file.HasGroup)
            for (var word = 0; word < mStarWarPass.Length; word++) file.Value(ref mStarWarPass[word]);
        // The result is dropped, but the group must stay, or each later one would be taken for its
        // predecessor.
        if (file.HasGroup) file.Text(""); // an old value that the game no longer uses
        if (file.HasGroup)
        {
            file.Value(ref m_isTheDayClickFaceBook);
            file.Value(ref rewardFacebookOrInsOrTikCount);
        }
        if (file.HasGroup)
        {
            file.Value(ref m_getDailyTaskDisCard);
            DropOldTasks(file);
        }
        if (file.HasGroup) file.Block(SevenDayActivityManager.saveToStream, SevenDayActivityManager.ReadWithoutSet, SevenDayActivityManager.initFromStream);
        else if (file.Sets) SevenDayActivityManager.initData();
        if (file.HasGroup)
        {
            file.Value(ref FirstInGameTime);
            file.Value(ref SevenDaystime);
            file.Value(ref IsShowStarGiftIcon);
            file.Value(ref IsGetTotalBigReward);
        }
        if (file.HasGroup)
        {
            file.Value(ref IsGet25Reward);
            file.Value(ref IsGet50Reward);
            file.Value(ref IsGet75Reward);
        }
        if (file.HasGroup) file.Value(ref m_isfirstClickAdd);
        if (file.HasGroup) file.Value(ref IsCangetFirstChargeGift);
        if (file.HasGroup)
        {
            file.Value(ref mMyInviteCode);
            file.List(mReceivedInviteReward);
            file.ValueOrNone(ref mRecivedInviteStartTime);
            file.Value(ref mInviteAccepted);
        }
        if (file.HasGroup) file.Value(ref IsGetFirstChargeReward);
        if (file.HasGroup)
        {
            file.Value(ref ExecuteOnce);
            file.Value(ref Idtype);
        }
        if (file.HasGroup)
        {
            file.Value(ref m_BuyMonthlyCardTime);
            file.Value(ref CurMonthlyCardSignDay);
            file.Value(ref m_LastReceiveMonthlyCardRewardTime);
            file.Value(ref mTroopFreeRecoveryNumByMonthly);
        }
        // The estimate uses m_payCount and FirstInGameTime, so it can only be made after the
        // beginning and the group with FirstInGameTime have been read.
        if (file.HasGroup) file.Value(ref mLastPurchasTime);
        else if (file.Sets) GuessLastPurchase();
    }

    /// <summary>
    /// Continues with the groups after the last purchase, by the same rules as WalkFirstGroups.
    /// Only the daily tasks have a replacement for a missing group; the other values are then not
    /// touched here.
    /// </summary>
    static void WalkLaterGroups(PlayerFileWalk file)
    {
        if (file.HasGroup)
        {
            file.Value(ref LastSpinRouletteTime);
            file.Value(ref FirstSpinRouletteTime);
            // BringPlacesIntoRange sets this count anew from the length of RouletteNumList, so the
            // list decides when the two disagree.
            file.Value(ref SpinRouletteCount);
            file.List(RouletteNumList);
            file.Value(ref IsGetRouletteReward);
        }
        if (file.HasGroup) file.Value(ref CanSpinRoulettleCount);
        if (file.HasGroup) WalkSpringEvent(file);
        if (file.HasGroup) file.Value(ref getSevenDayTimes);
        if (file.HasGroup) file.Value(ref mTroopFreeRecoverNumByWeekly);
        if (file.HasGroup) file.Block(LegionManager.Instance.SaveToFile, LegionManager.Instance.LoadFromFileWithoutSet, LegionManager.Instance.LoadFromFile);
        if (file.HasGroup) file.Ids(teachedPoint);
        if (file.HasGroup)
        {
            file.Value(ref mWatchVideoTimes);
            file.Value(ref mClickPurchaseBtnTimes);
            file.Value(ref mClickBuySilverTimes);
            file.Value(ref mWinTimes);
        }
        if (file.HasGroup) file.Value(ref mPlayerHeadIconId);
        var daily = DailyTaskManager.Instance;
        if (file.HasGroup) file.Block(daily.saveToStream, daily.ReadWithoutSet, daily.initFromStream);
        else if (file.Sets) daily.BeginAnew();
        if (file.HasGroup)
        {
            file.Value(ref m_isTheDayClickInstagram);
            file.Value(ref m_isTheDayClickTiktok);
        }
        if (file.HasGroup) file.Value(ref hadSDTRewardAll);
        // BringPlacesIntoRange replaces a level that is not in the table of endless levels by the
        // first one.
        if (file.HasGroup) file.Value(ref mCurEndlessFightLevel);
        if (file.HasGroup)
        {
            file.Value(ref isLoginWithGooglePlay);
            file.Value(ref backUpPopupCount);
        }
        if (file.HasGroup) file.Value(ref isRefreshDailyTask);
        if (file.HasGroup) file.Value(ref mIsHadSmrz);
        if (file.HasGroup) file.Value(ref ProMedal);
        // Skills and levels are separate groups, so a file can end between them.
        // BringAwakeningsIntoRange gives a skill without a level the level 0, and removes skills
        // that are not in the tables.
        if (file.HasGroup) file.Map(mGeneralPromoteSkillDatas);
        if (file.HasGroup) file.Map(mGeneralPromoteSkillLevel);
        if (file.HasGroup) file.Map(mTroopPromoteSkillID);
        if (file.HasGroup) file.Map(mTroopEffectPercent);
        if (file.HasGroup) file.Value(ref isFirstPromoteGeneral);
        if (file.HasGroup) file.Value(ref isFirstPromoteTroop);
        if (file.HasGroup) file.Value(ref purchaseCount);
        if (file.HasGroup) file.Value(ref lastRefreshBuyProMedalTime);
        if (file.HasGroup)
        {
            file.Value(ref m_curAnnLevel);
            file.Places(m_annLevelStars);
            file.Places(m_haveGetAnnAward);
        }
        if (file.HasGroup) file.Block(NovicePlayerTaskManager.SaveToStream, NovicePlayerTaskManager.LoadFromStreamWithoutSet, NovicePlayerTaskManager.LoadFromStream);
        if (file.HasGroup) file.Value(ref isFirstReset);
        if (file.HasGroup)
        {
            file.Value(ref m_curChirLevel);
            file.Value(ref m_haveGetChirAward);
        }
        if (file.HasGroup) file.Value(ref mIsAutoSkip);
    }

    /// <summary>Reads or writes the last groups of the file. Reading resets their values even when the file lacks the group.</summary>
    static void WalkLastGroups(PlayerFileWalk file)
    {
        if (file.HasGroup) WalkChallenge(file);
        // The walk keeps the account for itself too, so that it is known even after a reading that
        // leaves accountId alone.
        if (file.HasGroup) file.Account = file.Text(accountId);
        if (file.Sets)
        {
            // An army without an account belongs to that of this computer.
            accountId = file.Account is "" or NoAccount ? World.Current.Preferences.Get("account_id", NoAccount) : file.Account;
            SevenDayActivityManager.ResetExtraDayData();
        }
        if (file.HasGroup) file.Block(SevenDayActivityManager.SaveToStream_1, SevenDayActivityManager.ReadWithoutSet_1, SevenDayActivityManager.InitFromStream_1);
        if (file.Sets) ResetChallengeDataForRead();
        if (file.HasGroup)
        {
            file.Map(challengeUseFreeRandomCountDic);
            file.Value(ref challengeDataRefreshCount);
        }
        if (file.HasGroup) file.Value(ref mLastReSetProMedalGiftTime);
        // Must stand before the group, as it would otherwise wipe what has just been read.
        if (file.Sets)
        {
            chapterGiftState = chapterGiftState2 = chapterGiftState3 = 0;
            giftItemRedPoints.Clear();
        }
        if (file.HasGroup)
        {
            file.Value(ref chapterGiftState);
            file.Value(ref chapterGiftState2);
            file.Value(ref chapterGiftState3);
            file.Ids(giftItemRedPoints);
        }
        if (file.Sets) mHasFinishedQuestionnaire = false;
        if (file.HasGroup) file.Value(ref mHasFinishedQuestionnaire);
        var gift = DailyGiftManager.Instance;
        // After the clearing, exactly one of two things fills the gifts: the block of the file or,
        // for a file without it, a new random choice.
        if (file.Sets) gift.ClearData();
        if (file.HasGroup) file.Block(gift.SaveData, DailyGiftManager.ReadDataWithoutSet, gift.ReadData);
        else if (file.Sets) gift.RandomDailyGift();
        var legions = LegionManager.Instance;
        if (file.Sets) legions.ClearSchemeData();
        if (file.HasGroup) file.Block(legions.SaveSchemeData, legions.SkipLineUps, legions.ReadSchemeData);
        else if (file.Sets) legions.InitSchemeData();
        // A file without this group leaves the effect switched on, the same default that
        // TakeOverPreferences uses.
        if (file.Sets) mIsShowClickEff = true;
        // This is the last group that a file must have from 3.0.0 on. If it is missing in a file
        // of 3.0.0, that file ended too early and counts as cut; one of 2.10.0 is merely old. The
        // groups below have no such test, because whole files of 3.0.0 may lack them.
        if (file.HasGroup) file.Value(ref mIsShowClickEff);
        else file.IsCut = IsAtLeast(file.WrittenBy, complete);
        if (file.Sets) SpecialTroopManager.Instance.DismissFromEndlessWar();
        if (file.HasGroup) file.Block(SpecialTroopManager.Instance.WriteEndlessWar, SpecialTroopManager.CheckEndlessWar, SpecialTroopManager.Instance.ReadEndlessWar);
        // The text goes through a local variable, so that a reading without Sets still moves past
        // it but leaves ClockSetBack unchanged.
        var setBack = file.HasGroup ? file.Text(ClockSetBack.Text) : "";
        if (file.Sets) ClockSetBack.Text = setBack;
        if (file.Sets) ArmyMarks.Forget();
        // Without Sets exactly one string is skipped, so ArmyMarks.Write and ArmyMarks.Read must
        // keep to a single string.
        if (file.HasGroup) file.Block(ArmyMarks.Write, static reader => reader.ReadString(), ArmyMarks.Read);
        // The codes are stored as one text with spaces between them, so no code may contain a
        // space. RemoveEmptyEntries makes an empty list come back as an empty list, and not as one
        // with an empty code.
        var codes = file.HasGroup ? file.Text(string.Join(' ', over)) : "";
        if (file.Sets) over = codes.Split(' ', StringSplitOptions.RemoveEmptyEntries);
    }

    /// <summary>
    /// All these values form a single group, since WalkLaterGroups asks HasGroup only once for
    /// them. They are there together or not at all, so a further value needs a group of its own at
    /// the end of the file.
    /// </summary>
    static void WalkSpringEvent(PlayerFileWalk file)
    {
        file.Value(ref m_EasterActivityPayCount);
        file.Value(ref IsShowEasterActivityGift);
        file.Value(ref OwnEggCount);
        file.Places(ExchangeCount);
        file.Value(ref WatchAdsCanGetEggCount);
        file.Value(ref WinCanGetEggCount);
        file.Places(LeiChongRewardState);
        file.Value(ref IsPayMoneyEnoughtLevel1);
        file.Value(ref IsPayMoneyEnoughtLevel2);
        file.Value(ref IsPayMoneyEnoughtLevel3);
        file.Value(ref IsPayMoneyEnoughtLevel4);
        file.Value(ref IsPayMoneyEnoughtLevel5);
        file.Value(ref IsShowEasterReddot);
        file.Value(ref lastFirstFigthTime);
    }

    /// <summary>
    /// Like the spring event, this is one group with a fixed order. The free random counts and the
    /// refresh count of the challenges are in a later group, which WalkLastGroups reads itself.
    /// </summary>
    static void WalkChallenge(PlayerFileWalk file)
    {
        file.Map(challengeLevelStarDic, Places);
        file.Map(challengeLevelLeftRandomCount);
        file.Map(challengeLevelRewardsDic, Places);
        file.Value(ref lastOpenChallengeChapterId);
        file.List(challengeModeUseGeneralId);
        file.Value(ref curGetMoney);
        file.Value(ref curGetExp);
        file.Map(challengeLevelBuffDic, Places);
        file.List(challengeModeUseTroopId);
    }

    /// <summary>Reads the stars from the oldest files, which have them by chapter and by the level's index there.</summary>
    static void WalkStarsByPlace(PlayerFileWalk file)
    {
        // The second argument is the least size of a chapter's entry: 1 byte for the chapter and 4
        // for the count of its levels, which makes 5 when no stars follow.
        for (var chapters = file.Count(0, 1 + sizeof(int)); chapters > 0; chapters--)
        {
            // A chapter that the tables do not know gets an empty list. Its stars are then read
            // and dropped, and the next chapter still begins at the right place.
            var levels = GameConfigData.mLevelDatas.GetValueOrDefault((game_ChapterState)file.Old.ReadByte()) ?? [];
            var count = file.Count(0, sizeof(int));
            for (var place = 0; place < count; place++)
            {
                // Read before the test, because the file must move on even when the stars are not
                // kept. With 3 entries for a chapter of 2 levels, the first two go to the ids of
                // levels[0] and levels[1], and the third is dropped. The order of the levels in
                // the tables thus decides who gets the stars.
                var stars = file.Old.ReadInt32();
                if (file.Sets && place < levels.Count) startNum[levels[place].mId] = stars;
            }
        }
    }

    /// <summary>Skips tasks of a kind that no longer exists. Only old files contain some.</summary>
    static void DropOldTasks(PlayerFileWalk file)
    {
        // Writing gives a count of 0, so new files contain no such tasks. An old task takes 14
        // bytes: three numbers of 4 bytes and two flags of 1.
        for (var left = file.Count(0, 3 * sizeof(int) + 2); left > 0; left--)
        {
            // The variables only take up what is read. What matters is the order of the types,
            // number, number, flag, flag, number, which has to match the old files.
            var (number, flag) = (0, false);
            file.Value(ref number);
            file.Value(ref number);
            file.Value(ref flag);
            file.Value(ref flag);
            file.Value(ref number);
        }
    }

    /// <summary>Estimates when the player last bought something, because old files do not say it.</summary>
    static void GuessLastPurchase()
    {
        // Whoever has ever paid is treated as if the last purchase were now. For others the first
        // day in the game counts, and if that text is no date, mLastPurchasTime stays as it is.
        if (m_payCount > 0) mLastPurchasTime = World.Current.Clock.Now;
        else if (DateTime.TryParse(FirstInGameTime, System.Globalization.CultureInfo.InvariantCulture, out var first)) mLastPurchasTime = first;
    }

    /// <summary>The parts of a version as numbers, so that 2.10 is later than 2.9.</summary>
    static int[] VersionOf(string text)
    {
        var parts = text.Split('.');
        var numbers = new int[parts.Length];
        // NumberStyles.None allows digits only: "3.1.0" becomes 3, 1 and 0, while "3.-1", "3..1"
        // or a number too large for an int throws. If that happens during the check in
        // PlayerFile.Open, the copy counts as unreadable.
        for (var i = 0; i < parts.Length; i++)
            if (!int.TryParse(parts[i], System.Globalization.NumberStyles.None, System.Globalization.CultureInfo.InvariantCulture, out numbers[i]))
                throw new InvalidDataException($"\"{text}\" is no version");
        return numbers;
    }

    /// <summary>
    /// Compares from the left, and the first part that differs decides. For 2.10.0 against 2.9.5
    /// the first parts are equal, then 10 &gt; 9 gives true. When no part differs, the version is
    /// the same and the result is true as well.
    /// </summary>
    static bool IsAtLeast(int[] version, int[] other)
    {
        // A part that the version lacks counts as 0, so "3" is at least 3.0.0 but not 3.1.0. Parts
        // beyond the length of the other version are ignored.
        for (var i = 0; i < other.Length; i++)
            if (version.ElementAtOrDefault(i) is var part && part != other[i]) return part > other[i];
        return true;
    }
}
