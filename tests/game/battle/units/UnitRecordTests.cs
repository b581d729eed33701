/*
 * Checks how a unit's record is written and read, how units return from records, and how unit
 * events are delivered. Full builds a record with many fields set, Bytes turns a writing action
 * into an array, and Read loads a record from such an array. Most record tests go through these
 * three and compare bytes or single fields. The later tests use the static PieceManager and
 * PiecesEventManager, whose state is shared beyond one object, so the order of their calls
 * matters.
 */
using vorn;
using vorn.Common;
using static Game.Tests.Battle.Battlefield;

namespace Game.Tests.Battle.Units;

[Collection(Worlds.Name)]
public sealed class UnitRecordTests : IDisposable
{
    readonly Battlefield field = new();

    public void Dispose() => field.Dispose();

    /// <summary>
    /// Values differ from the defaults where possible, so that a field lost in saving shows up in
    /// the comparison. A new saved field should be given a value here too.
    /// </summary>
    static PiecesData Full()
    {
        var record = new PiecesData
        {
            m_guid = 7, mPiecesIdx = Sword, mPlayerId = 2, mCampId = 1, countryIdx = 4, m_troopId = 3, m_allHp = 110, m_curHp = 33.5f, m_rank = 2, m_exp = 144, m_shiqi = 71,
            m_crossState = [false, true, false], m_AIName = "前線", m_killNum = 5, m_ishide = true, m_zhuangzaiGuid = [4, 9], mTileId = 4004, mPreTileId = 4003, m_MoveTargetTileId = 1,
            mTag = "gate", mCurAiMode = ai_mode.ai_mode_none, mDefendTileId = 12, mInStealth = false, mInLighting = true, mLimitAtkTurn = 2, mLimitMoveTurn = 1, m_CreateTurn = 6,
            mLandPiecesIdx = Sword, mLegionId = 8, mProducts = [new() { mPlayerId = 1, mProductId = 5 }], m_isMoved = true, m_isAttacked = true, m_isStandby = true, m_attackNum = 3,
        };
        record.addUsedMainSkill(301, 5);
        record.addSkillDic.Add(11, 2);
        // The buff is filed under its Effect, not its Id, which is why it is later looked up as
        // buffDic[1000][0]. The 2.5 comes back as its Turn.
        record._buffLogic.AddBuff(new() { Id = 5, MaxStack = 3, BuffFramConfigList = [new() { Effect = 1000 }] }, 1, 2.5f, 301);
        return record;
    }

    static byte[] Bytes(Action<BinaryWriter> write)
    {
        var content = new MemoryStream();
        write(new(content));
        return content.ToArray();
    }

    static PiecesData Read(byte[] bytes, List<BuildData>? ties = null) => PiecesData.loadFromFile(new(new MemoryStream(bytes)), ties);

    [Fact]
    public void What_is_saved_comes_back_and_the_rest_starts_anew()
    {
        var bytes = Bytes(Full().saveToFile);
        var read = Read(bytes);
        // Saving the loaded record again must give the same bytes. This compares all that is
        // written without naming each field, but says nothing of fields that are not written, so
        // those are asked for separately below.
        Assert.Equal(bytes, Bytes(read.saveToFile));
        Assert.Equal(("前線", ai_mode.ai_mode_none, 33.5f, 8), (read.m_AIName, read.mCurAiMode, read.m_curHp, read.mLegionId));
        Assert.Equal((false, 0), (read.m_isStandby, read.m_attackNum));
        Assert.Equal((5, 2.5f), (read._buffLogic.buffDic[1000][0].Id, read._buffLogic.buffDic[1000][0].Turn));
    }

    [Fact]
    public void A_later_version_may_add_to_the_record()
    {
        var bytes = Bytes(Full().saveToFile);
        var longer = Bytes(writer =>
        {
            // A record begins with an int that holds the length of what follows, without the int
            // itself. Three extra bytes therefore raise it by 3.
            writer.Write(bytes.Length - sizeof(int) + 3);
            writer.Write(bytes.AsSpan(sizeof(int)));
            writer.Write([1, 2, 3]);
            // A second, ordinary record follows directly. It can be read only if the reader has
            // skipped the three unknown bytes by means of the length.
            writer.Write(bytes);
        });
        var reader = new BinaryReader(new MemoryStream(longer));
        Assert.Equal([8, 8], new[] { PiecesData.loadFromFile(reader).mLegionId, PiecesData.loadFromFile(reader).mLegionId });
    }

    [Fact]
    public void Builder_and_site_share_their_tie_again()
    {
        PiecesData builder = new() { m_guid = 1, mPiecesIdx = Sword }, site = new() { m_guid = 2, mPiecesIdx = Tower };
        // The first call ties builder and site and returns the tie. The second returns null,
        // because they are tied already.
        Assert.NotNull(builder.createBuildData(site));
        Assert.Null(builder.createBuildData(site));
        // Each record is saved with its own copy of the tie. The list handed to both reads lets
        // the second one find the tie of the first, so that both units share one object again.
        var ties = new List<BuildData>();
        var (one, other) = (Read(Bytes(builder.saveToFile), ties), Read(Bytes(site.saveToFile), ties));
        Assert.Same(one.BuildData, other.BuildData);
        Assert.NotSame(builder.BuildData, one.BuildData);
    }

    /// <summary>A damaged record of a unit is refused with a sentence, or read with other values. It never ends the game.</summary>
    [Fact]
    public void A_damaged_record_never_breaks_the_game()
    {
        var bytes = Bytes(Full().saveToFile);
        for (var i = 0; i < bytes.Length; i++)
            foreach (var change in (byte[])[0x01, 0x80, 0xFF])
            {
                // Each byte is changed alone, in its lowest bit, its highest bit and all bits.
                // Such a record may still load, but a failure must be one of the listed kinds.
                var damaged = (byte[])bytes.Clone();
                damaged[i] ^= change;
                Assert.True(Record.Exception(() => Read(damaged)) is null or IOException or InvalidDataException or FormatException);
                // A record cut off at any length, from nothing to one byte short, must be refused;
                // here a successful read is a failure.
                Assert.True(Record.Exception(() => Read(bytes[..i])) is IOException or InvalidDataException);
            }
    }

    [Fact]
    public void Carried_units_come_back_alive_but_off_the_board()
    {
        var carried = field.Place(Sword, User, 4004);
        // The unit is handed over by event before init sets the manager up, and initLoadedPieces
        // then brings it back. The carried unit must therefore outlast init.
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_PiecesLoad, DataBundle.getDefaultBundle().setValue(EventKey.Unit, carried));
        PieceManager.init(field.Board);
        PieceManager.initLoadedPieces();
        var back = Assert.Single(PieceManager.mInstance!.mLoadedPieces);
        Assert.Equal((carried.m_guid, null, false, -1), (back.m_guid, back.BoardTileLogic, back.Object.Active, back.getTileId()));
        Assert.Equal([back], PieceManager.mInstance.getPiecesByPlayerId(User));
        Assert.Equal([back], PieceManager.mInstance.getPiecesDataByTag("default"));
        // Carried units are found by player and by tag, but the lookup by camp leaves them out.
        Assert.Empty(PieceManager.mInstance.getPieceDatasByCamp(1));
    }

    [Fact]
    public void New_units_get_ids_above_all_that_were_read()
    {
        // The ids are out of order on purpose: the next one must be 6, one above the highest, and
        // not 4, one above the last read.
        foreach (var guid in (int[])[0, 5, 3]) PiecesLogic.createByPiecesData(new PiecesData { m_guid = guid, mPiecesIdx = Sword, mPlayerId = User }, field[1001], field.Board);
        Assert.Equal(6, field.Place(Sword, User, 4004).m_guid);
    }

    [Fact]
    public void Events_reach_those_who_listen_to_all_first_and_nest()
    {
        var heard = new List<string>();
        // This listener is added first and still hears the event last, since listeners to all
        // events come before those of a single one. The nested Burning is delivered in full before
        // TurnEnd goes on.
        PiecesEventManager.addListener(PEvent.PEvent_TurnEnd, (_, _) => heard.Add("one"));
        PiecesEventManager.addListener(Nest);
        var bag = DataBundle.getDefaultBundle().setValue("note", 1);
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_TurnEnd, bag);
        Assert.Equal(["TurnEnd", "Burning", "one"], heard);
        // The bundle is emptied once the event is delivered, so neither sender nor listener may
        // count on its values afterwards.
        Assert.False(bag.haskey("note"));
        PiecesEventManager.removeListener(Nest);
        PiecesEventManager.clearListeners();
        PiecesEventManager.onPiecesEvent(PEvent.PEvent_TurnEnd, DataBundle.getDefaultBundle());
        Assert.Equal(3, heard.Count);

        void Nest(PEvent e, DataBundle values)
        {
            heard.Add(e.ToString()["PEvent_".Length..]);
            // Nest hears Burning too. Without this condition it would raise events without end.
            if (e == PEvent.PEvent_TurnEnd) PiecesEventManager.onPiecesEvent(PEvent.PEvent_Burning, DataBundle.getDefaultBundle());
        }
    }
}
