using static vorn.Common.materials;

namespace Game.Tests.Battle;

[Collection(Worlds.Name)]
public sealed class BattleFileTests : IDisposable
{
    readonly Battlefield battle = new(1, 1);

    World world => battle.World;

    public void Dispose() => battle.Dispose();

    [Fact]
    public void AReadBattleIsWrittenTheSameByteForByte()
    {
        var file = Sample().ToBytes();
        var read = BoardData.Read(file, world.New("board"));
        Assert.Equal(file, read.ToBytes());
        Assert.Equal((250, 7), (read.getMaterialNum(materials_wood), read.RoundCount));
        Assert.Equal([Battlefield.Sword, Battlefield.Land], read.mTiles[1001].mPieces.Select(static unit => unit.mPiecesIdx));
        Assert.Equal(3, read.mGameEvents[0].m_eventData[0].getValue("who", new EventNumParam()).num);
    }

    /// <summary>The loading screen reads the next battle on a worker thread while another battle is running.</summary>
    [Fact]
    public void ReadingABattleChangesNothingInTheRunningOne()
    {
        var file = Sample().ToBytes();
        battle.Board.mBoardData.mSkills.IsStrategySkillUsed = true;
        Global.CurGameDifficulty = 3;
        var before = battle.Board.mBoardData.ToBytes();
        BoardData.Read(file, world.New("board"));
        Assert.Equal((true, 3), (SkillManager.IsStrategySkillUsed, Global.CurGameDifficulty));
        Assert.Equal(before, battle.Board.mBoardData.ToBytes());
    }

    /// <summary>The file of a level may end before the parts that later versions of the game have added.</summary>
    [Fact]
    public void ALevelMayEndAfterItsLessons()
    {
        var whole = Sample();
        whole.mAiLegions.Clear();
        var end = whole.ToBytes()[..^EndGroups(whole)];
        BitConverter.TryWriteBytes(end, end.Length - sizeof(int));
        var read = BoardData.Read(end, world.New("board"));
        Assert.Equal((1f, -1, false, 1), (read.mEnemyHpPecent, read.mRecordTeachIndex, read.HasSpecialTroop, read.mDifficulty));
    }

    [Fact]
    public void ADamagedBattleLoadsOrIsRefusedWithASentence()
    {
        Assert.InRange(DamagedFiles.Refused(world, Sample().ToBytes(), copies: 3000, flips: 2), 1000, 2999);
    }

    /// <summary>
    /// A damaged save is refused, because the save before it is still there: a turn earlier is better than a changed battle. Saves of older
    /// games have no checksum.
    /// </summary>
    [Fact]
    public void No_bit_of_a_saved_battle_turns_unseen()
    {
        var (saved, board) = (Sample().ToSavedBattle(), world.New("board"));
        Assert.Equal(7, BoardData.Read(saved, board).RoundCount);
        Assert.Equal(7, BoardData.Read(Sample().ToBytes(), board).RoundCount);
        for (var bit = 0; bit < saved.Length * 8; bit += 3)
        {
            saved[bit / 8] ^= (byte)(1 << bit % 8);
            Assert.Throws<InvalidDataException>(() => BoardData.Read(saved, board));
            saved[bit / 8] ^= (byte)(1 << bit % 8);
        }
    }

    /// <summary>The code stands behind all groups. A later version may add one there, which this version skips; an older one had fewer, and its code is no group.</summary>
    [Fact]
    public void A_saved_battle_keeps_its_code()
    {
        var battle = Sample();
        var saved = battle.ToSavedBattle();
        var (code, groups) = (battle.Code, saved[..^40]);
        foreach (var file in (byte[][])[saved, With([.. groups, 1, 2, 3]), With(groups[..^battle.mBranchTask.Length])])
        {
            var read = BoardData.Read(file, world.New("board"));
            Assert.Equal((7, code, code), (read.RoundCount, read.Code, BoardData.CodeIn(new MemoryStream(file))));
            Assert.Equal(saved, read.ToSavedBattle());
        }

        byte[] With(byte[] others)
        {
            byte[] whole = [.. others, .. saved[^40..^24]];
            BitConverter.TryWriteBytes(whole, whole.Length - sizeof(int));
            return Checksum.Close(whole);
        }
    }

    static int EndGroups(BoardData data)
    {
        // The length of the last parts of a battle's file: skills and carried units, slots, generals, buildings, factors, legions, lesson, two
        // lists of legions, products, difficulty, next unit, levels before the battle, fallen lent units, kept recruits, fallen generals,
        // brought generals, sightings, harms, losses, deserted places, actions that need no lesson, round of the last scripts,
        // side objectives whose enemies have escaped.
        var skillsAndCarried = 4 + 9 + 4 + 4;
        return skillsAndCarried + 4 + 18 * 4 + 4 + 4 * data.mUsedGeneral.Count + 4 + 8 + 4 + 4 + 4 + 4 + 4 + 4 + 4 + 4 + 4 + 4 + 4 + 4 + 4 + 4 + 4 + 4 + 4 + 4 + data.mBranchTask.Length;
    }

    BoardData Sample()
    {
        var data = new BoardData { m_tileW = 1.6f, m_tileH = 1.85f, m_tileNum_W = 3, m_tileNum_H = 2, m_UserPlayerId = 1, mCurKillNum = 4 };
        data.addCampData(new() { m_id = 1, m_controllers = { new() { m_id = 1, m_campId = 1, m_countryId = 3 } } });
        data.addCampData(new() { m_id = 2, m_controllers = { new() { m_id = 2, m_campId = 2, m_productId = 9 }, new() { m_id = 3, m_campId = 2 } } });
        data.createTurnData(100, 250, 30);
        data.m_trunData.m_RoundCount = 7;
        foreach (var id in (ReadOnlySpan<int>)[0, 1, 2, 1000, 1001]) data.mTiles[id] = new() { mIdx = id, mPieces = { new() { mPiecesIdx = Battlefield.Land, m_guid = -1 } } };
        data.mTiles[1001].addPieceData(new() { mPiecesIdx = Battlefield.Sword, m_guid = 17, m_AIName = "guard", mPlayerId = 2 });

        var reach = new GameTaskData { m_taskType = GameMianTask.GameMianTask_resourceReachToNum, m_TurnNum = 12, GoldResourceNum = 500 };
        reach.Name([17, -1], [1001]);
        data.m_GameTask = [reach, new() { m_taskType = GameMianTask.GameMianTask_AlivePiecesReachToNum, AliveValue = 3, m_operateType = OperateType.type_or }];
        data.mBranchTask = [new() { mIdx = 1, mPreviousIds = [4], m_taskType = BranchTask.BranchTask_KillNumInTurn, mTargetNum = 5, iscomplete = true }];

        var board = world.New("sample");
        var scripted = board.Add<GameEvent>();
        scripted.addValue("round", 3);
        scripted.addValue("text", "Ἀθῆναι");
        var action = new GameEventData { m_eventType = GameEvent.GameEventType.GameEventType_AddTroop, m_waitTime = 0.5f };
        action.addValue("who", new EventNumParam { num = 3 });
        action.addValue("where", (int[])[1, 2]);
        scripted.m_eventData = [action];
        data.mGameEvents = [scripted];
        var lesson = board.Add<GameTeachData>();
        lesson.mTeachDatas = [new() { mStep = teach_step.teach_selectTile, mIntVa = 1001, mTips = "look" }];
        data.mGameTeachs = [lesson];

        data.addUsedGeneral(6);
        var legion = new AiLegionData { mId = 2, mName = "Third", mFlag = "eagle", mLeaderUnitGuid = 17 };
        legion.addUnit(17);
        data.addAiLegion(legion);
        return data;
    }
}
