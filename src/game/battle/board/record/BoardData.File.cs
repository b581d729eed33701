using System.Text;

/// <summary>
/// The battle file: levels and saved battles share it. Groups at the end were added later; each is read only while bytes are left,
/// and what is not there keeps its beginning. Every count is checked against the bytes left before anything is made.
/// </summary>
public sealed partial class BoardData
{
    /// <summary>
    /// Reads a battle onto its board object, which gets the scripted events and lessons as components. Nothing else changes, so a worker
    /// may read one while another battle runs.
    /// </summary>
    /// <exception cref="InvalidDataException">The file is damaged or no battle at all; the message says what is wrong.</exception>
    public static BoardData loadFromFile(string path, SceneObject board)
    {
        try
        {
            var file = FileUtils.getFileBinaryData(path) ?? throw new InvalidDataException("there is none");
            return Read(file, board);
        }
        catch (Exception exception) when (exception is InvalidDataException or IOException or UnauthorizedAccessException)
        {
            throw new InvalidDataException($"the battle file \"{Path.GetFileName(path)}\" cannot be read: {exception.Message}", exception);
        }
    }

    /// <inheritdoc cref="loadFromFile"/>
    public static BoardData Read(byte[] file, SceneObject board)
    {
        try
        {
            using var reader = new BinaryReader(new MemoryStream(file), Encoding.UTF8);
            return Read(reader, board);
        }
        catch (Exception exception) when (exception is IOException or ArgumentException or FormatException or OverflowException)
        {
            throw new InvalidDataException(exception is EndOfStreamException ? "it ends too early" : exception.Message, exception);
        }
    }

    /// <summary>The whole file as bytes.</summary>
    public byte[] ToBytes()
    {
        var content = new MemoryStream();
        using var writer = new BinaryWriter(content, Encoding.UTF8);
        Write(writer);
        return content.ToArray();
    }

    static BoardData Read(BinaryReader reader, SceneObject board)
    {
        // The length of all that follows; the end of the file says the same.
        reader.ReadInt32();
        var data = new BoardData
        {
            m_tileW = reader.ReadSingle(),
            m_tileH = reader.ReadSingle(),
            m_UserPlayerId = reader.ReadInt32(),
            m_tileNum_W = reader.ReadInt32(),
            m_tileNum_H = reader.ReadInt32(),
            mCurKillNum = reader.ReadInt32(),
            mAllLost = reader.ReadInt32(),
            m_curEnemyNum = reader.ReadInt32(),
            curPlayerUnitNum = reader.ReadInt32(),
        };
        data.ReadSides(reader);
        data.m_trunData = TurnRecord.Read(FileUtils.ReadDataFromReader(reader));
        data.m_GameTask = ReadArray(reader, GameTaskData.Read);
        data.mBranchTask = ReadArray(reader, BranchTaskData.Read);
        var ties = new List<BuildData>();
        for (var left = reader.ReadCount(sizeof(int)); left > 0; left--)
        {
            var tile = BoardTile.loadData(reader, ties);
            if (!data.mTiles.TryAdd(tile.mIdx, tile)) throw new InvalidDataException($"tile {tile.mIdx} is there twice");
        }
        data.Check();
        foreach (var old in board.GetAll<GameEvent>()) old.Remove();
        data.mGameEvents = ReadArray(reader, file => { var added = board.Add<GameEvent>(); added.LoadData(file); return added; });
        data.mGameTeachs = ReadArray(reader, file => { var added = board.Add<GameTeachData>(); added.LoadData(file); return added; });
        data.ReadEndGroups(reader, ties);
        return data;
    }

    void Write(BinaryWriter file)
    {
        var content = new MemoryStream();
        var writer = new BinaryWriter(content, Encoding.UTF8);
        writer.Write(m_tileW);
        writer.Write(m_tileH);
        writer.Write(m_UserPlayerId);
        writer.Write(m_tileNum_W);
        writer.Write(m_tileNum_H);
        writer.Write(mCurKillNum);
        writer.Write(mAllLost);
        writer.Write(m_curEnemyNum);
        writer.Write(curPlayerUnitNum);
        WriteSides(writer);
        var turn = TurnRecord.Write(m_trunData);
        writer.Write(turn.Length);
        writer.Write(turn);
        WriteArray(writer, m_GameTask, static (task, to) => task.Write(to));
        WriteArray(writer, mBranchTask, static (task, to) => task.Write(to));
        writer.Write(mTiles.Count);
        foreach (var tile in mTiles.Values) tile.saveToFile(writer);
        WriteArray(writer, mGameEvents, static (scripted, to) => scripted.writeToStream(to));
        WriteArray(writer, mGameTeachs, static (lesson, to) => lesson.writeToStream(to));
        WriteEndGroups(writer);
        FileUtils.WriteDataToWriter(file, content);
    }

    void ReadSides(BinaryReader reader)
    {
        for (var camps = reader.ReadCount(2 * sizeof(int)); camps > 0; camps--)
        {
            var camp = new CampData { m_id = reader.ReadInt32() };
            for (var players = reader.ReadCount(4 * sizeof(int)); players > 0; players--)
                camp.m_controllers.Add(new Player { m_id = reader.ReadInt32(), m_campId = reader.ReadInt32(), m_countryId = reader.ReadInt32(), m_productId = reader.ReadInt32() });
            mCampData.Add(camp);
        }
    }

    void WriteSides(BinaryWriter writer)
    {
        writer.Write(mCampData.Count);
        foreach (var camp in mCampData)
        {
            writer.Write(camp.m_id);
            writer.Write(camp.m_controllers.Count);
            foreach (var player in camp.m_controllers)
            {
                writer.Write(player.m_id);
                writer.Write(player.m_campId);
                writer.Write(player.m_countryId);
                writer.Write(player.m_productId);
            }
        }
    }

    void ReadEndGroups(BinaryReader reader, List<BuildData> ties)
    {
        if (!reader.HasMore()) return;
        mSkills = SkillRecord.Read(reader);
        using (var carried = reader.ReadBlock())
            for (var left = carried.ReadCount(sizeof(int)); left > 0; left--) mCarried.Add(PiecesData.loadFromFile(carried, ties));

        if (!reader.HasMore()) return;
        var troops = reader.ReadCount(sizeof(int));
        for (var slot = 0; slot < troops; slot++)
        {
            var troop = reader.ReadInt32();
            if (slot < TroopSlots) m_troopIdxInGame[slot] = troop;
        }

        if (!reader.HasMore()) return;
        foreach (var general in reader.ReadNumbers()) addUsedGeneral(general);

        if (reader.HasMore()) m_curproductorbuildNum = reader.ReadInt32();
        if (reader.HasMore()) (mEnemyHpPecent, mEnemyAtkPecent) = (reader.ReadSingle(), reader.ReadSingle());
        if (reader.HasMore()) ReadLegions(reader, mAiLegions);
        if (reader.HasMore()) mRecordTeachIndex = reader.ReadInt32();

        if (reader.HasMore())
            for (var left = reader.ReadCount(LegionData.LeastBytes); left > 0; left--) useSkillLegiondataList.Add(LegionData.loadFromStream(reader));
        if (reader.HasMore()) ReadLegions(reader, useNotPlayerLegionSkillList);
        if (reader.HasMore()) mCurProductCount = reader.ReadInt32();
        if (reader.HasMore()) mDifficulty = reader.ReadInt32();
        if (reader.HasMore()) mNextGuid = reader.ReadInt32();
        if (reader.HasMore()) ReadPeople(reader);
        if (reader.HasMore()) mKept.AddRange(reader.ReadNumbers());
        if (reader.HasMore()) mFallenGenerals.AddRange(reader.ReadNumbers());
        if (reader.HasMore()) mBroughtGenerals.AddRange(reader.ReadNumbers());
        // Older saves do not tell who was brought: the player knew his own as they were.
        else mBroughtGenerals.AddRange(mUsedGeneral);
    }

    void WriteEndGroups(BinaryWriter writer)
    {
        mSkills.Write(writer);
        WriteCarried(writer);
        writer.Write(TroopSlots);
        foreach (var troop in m_troopIdxInGame) writer.Write(troop);
        writer.WriteNumbers(mUsedGeneral);
        writer.Write(m_curproductorbuildNum);
        writer.Write(mEnemyHpPecent);
        writer.Write(mEnemyAtkPecent);
        WriteLegions(writer, mAiLegions);
        writer.Write(mRecordTeachIndex = TeachManager.getTeachIndex());
        writer.Write(useSkillLegiondataList.Count);
        foreach (var legion in useSkillLegiondataList) legion.saveToStream(writer);
        WriteLegions(writer, useNotPlayerLegionSkillList);
        writer.Write(mCurProductCount);
        writer.Write(mDifficulty);
        writer.Write(mNextGuid);
        WritePeople(writer);
        writer.WriteNumbers(mKept);
        writer.WriteNumbers(mFallenGenerals);
        writer.WriteNumbers(mBroughtGenerals);
    }

    void WriteCarried(BinaryWriter file)
    {
        var content = new MemoryStream();
        var writer = new BinaryWriter(content, Encoding.UTF8);
        writer.Write(mCarried.Count);
        foreach (var record in mCarried) record.saveToFile(writer);
        FileUtils.WriteDataToWriter(file, content);
    }

    static void ReadLegions(BinaryReader reader, List<AiLegionData> legions)
    {
        for (var left = reader.ReadCount(3 * sizeof(int)); left > 0; left--)
        {
            var legion = new AiLegionData { mId = reader.ReadInt32(), mName = reader.ReadString(), mFlag = reader.ReadString(), mLeaderUnitGuid = reader.ReadInt32() };
            for (var slots = reader.ReadCount(sizeof(int)); slots > 0; slots--)
                if (reader.ReadInt32() is not -1 and var guid) legion.addUnit(guid);
            legions.Add(legion);
        }
    }

    static void WriteLegions(BinaryWriter writer, List<AiLegionData> legions)
    {
        writer.Write(legions.Count);
        foreach (var legion in legions)
        {
            writer.Write(legion.mId);
            writer.Write(legion.mName);
            writer.Write(legion.mFlag);
            writer.Write(legion.mLeaderUnitGuid);
            writer.Write(legion.unitGuids.Count);
            foreach (var guid in legion.unitGuids) writer.Write(guid);
        }
    }

    /// <summary>What the game would stumble over later: a board without tiles or with too many, a user without a side.</summary>
    void Check()
    {
        if (m_tileNum_W is < 1 or > 999 || m_tileNum_H is < 1 or > 999 || !(m_tileW is > 0 and < 1000) || !(m_tileH is > 0 and < 1000))
            throw new InvalidDataException($"a board of {m_tileNum_W} x {m_tileNum_H} tiles is none");
        for (var row = 0; row < m_tileNum_H; row++)
            for (var column = 0; column < m_tileNum_W - row % 2; column++)
                if (!mTiles.TryGetValue(BoardTile.IdOf(row, column), out var tile) || tile.mPieces.Count == 0) throw new InvalidDataException($"the ground of tile {BoardTile.IdOf(row, column)} is missing");
        if (getPlayerById(m_UserPlayerId) == null) throw new InvalidDataException("nobody is there for the user to play");
        if (getCampDataByPlayerId(m_trunData.m_curRoundPlayerId) == null) throw new InvalidDataException($"the turn belongs to player {m_trunData.m_curRoundPlayerId}, who is not there");
    }

    static T[] ReadArray<T>(BinaryReader reader, Func<BinaryReader, T> read)
    {
        var items = new T[reader.ReadCount(sizeof(int))];
        for (var i = 0; i < items.Length; i++) items[i] = read(reader);
        return items;
    }

    static void WriteArray<T>(BinaryWriter writer, T[] items, Action<T, BinaryWriter> write)
    {
        writer.Write(items.Length);
        foreach (var item in items) write(item, writer);
    }
}
