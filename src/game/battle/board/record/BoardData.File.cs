using System.Text;

/// <summary>
/// Reads and writes battle files. Levels and saved battles have the same format, except that saved battles end with a checksum. Groups at the end
/// were added by later versions and are read only if the file has them. Each count is checked against the bytes left before memory is reserved.
/// </summary>
public sealed partial class BoardData
{
    /// <summary>
    /// Reads a battle file. Scripted events and lessons become components of the board object. Nothing else changes, so a worker thread may read one
    /// file while another battle runs.
    /// </summary>
    /// <exception cref="InvalidDataException">The file is damaged, or not a battle file; the message says what is wrong.</exception>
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
            var sum = Checksum.Open(ref file);
            if (sum == ChecksumState.Wrong) throw new InvalidDataException("it is not as it was written");
            var data = new BoardData { Code = TakeOffCode(ref file) };
            using var reader = new BinaryReader(new MemoryStream(file), Encoding.UTF8);
            data.Walk(BattleFileWalk.Reading(reader), board);
            // Levels and older saved battles have no checksum. If bytes follow their end, these are a damaged checksum.
            return !reader.HasMore() ? data : throw new InvalidDataException("it is longer than it says");
        }
        catch (Exception exception) when (exception is IOException or ArgumentException or FormatException or OverflowException)
        {
            throw new InvalidDataException(exception is EndOfStreamException ? "it ends too early" : exception.Message, exception);
        }
    }

    /// <summary>The battle as a level file, without a code and a checksum.</summary>
    public byte[] ToBytes()
    {
        var content = new MemoryStream();
        using var writer = new BinaryWriter(content, Encoding.UTF8);
        Walk(BattleFileWalk.Writing(writer), board: null);
        return content.ToArray();
    }

    /// <summary>Reads or writes the whole battle file.</summary>
    /// <param name="board">The object that gets the scripted events and lessons. Null when writing.</param>
    void Walk(BattleFileWalk battle, SceneObject? board)
    {
        using var file = battle.Block();
        file.Value(ref m_tileW);
        file.Value(ref m_tileH);
        file.Value(ref m_UserPlayerId);
        file.Value(ref m_tileNum_W);
        file.Value(ref m_tileNum_H);
        file.Value(ref mCurKillNum);
        file.Value(ref mAllLost);
        file.Value(ref m_curEnemyNum);
        file.Value(ref curPlayerUnitNum);
        file.Records(mCampData, 2 * sizeof(int), WalkSide);
        file.Part(writer => FileUtils.WriteDataToWriter(writer, new(TurnRecord.Write(m_trunData))), reader => m_trunData = TurnRecord.Read(FileUtils.ReadDataFromReader(reader)));
        file.Records(ref m_GameTask, sizeof(int), static () => new(), static (file, task) => task.Walk(file));
        file.Records(ref mBranchTask, sizeof(int), static () => new(), static (file, task) => task.Walk(file));
        WalkTiles(file);
        if (file.Sets)
        {
            Check();
            foreach (var old in board!.GetAll<GameEvent>()) old.Remove();
        }
        file.Records(ref mGameEvents, sizeof(int), () => board!.Add<GameEvent>(), static (file, scripted) => file.Part(scripted.writeToStream, scripted.LoadData));
        file.Records(ref mGameTeachs, sizeof(int), () => board!.Add<GameTeachData>(), static (file, lesson) => file.Part(lesson.writeToStream, lesson.LoadData));
        WalkEndGroups(file);
        WalkLastGroups(file);
    }

    static void WalkSide(BattleFileWalk file, CampData side)
    {
        file.Value(ref side.m_id);
        file.Records(side.m_controllers, 4 * sizeof(int), static (file, player) =>
        {
            file.Value(ref player.m_id);
            file.Value(ref player.m_campId);
            file.Value(ref player.m_countryId);
            file.Value(ref player.m_productId);
        });
    }

    void WalkTiles(BattleFileWalk file)
    {
        BoardTile[] tiles = [.. mTiles.Values];
        file.Records(ref tiles, sizeof(int), static () => new(), static (file, tile) => tile.Walk(file));
        if (!file.Sets) return;
        foreach (var tile in tiles)
            if (!mTiles.TryAdd(tile.mIdx, tile)) throw new InvalidDataException($"tile {tile.mIdx} is there twice");
    }

    /// <summary>Reads or writes groups that later versions added to the first level files. What a file lacks keeps its default value.</summary>
    void WalkEndGroups(BattleFileWalk file)
    {
        if (file.HasGroup)
        {
            mSkills.Walk(file);
            using var carried = file.Block();
            carried.Records(mCarried, sizeof(int), static (file, record) => record.Walk(file));
        }
        if (file.HasGroup) WalkTroops(file);
        if (file.HasGroup) file.Ids(mUsedGeneral);
        if (file.HasGroup) file.Value(ref m_curproductorbuildNum);
        if (file.HasGroup)
        {
            file.Value(ref mEnemyHpPecent);
            file.Value(ref mEnemyAtkPecent);
        }
        if (file.HasGroup) file.Records(mAiLegions, 3 * sizeof(int), WalkLegion);
        if (!file.Sets) mRecordTeachIndex = TeachManager.getTeachIndex();
        if (file.HasGroup) file.Value(ref mRecordTeachIndex);
        if (file.HasGroup) file.Part(WriteLegionsOfUser, ReadLegionsOfUser);
        if (file.HasGroup) file.Records(useNotPlayerLegionSkillList, 3 * sizeof(int), WalkLegion);
        if (file.HasGroup) file.Value(ref mCurProductCount);
        if (file.HasGroup) file.Value(ref mDifficulty);
    }

    /// <summary>
    /// Reads or writes the groups that this game has added. A new group belongs at the end and begins with "if (file.HasGroup)", because levels and
    /// older saves lack it.
    /// </summary>
    void WalkLastGroups(BattleFileWalk file)
    {
        if (file.HasGroup) file.Value(ref mNextGuid);
        if (file.HasGroup) WalkPeople(file);
        if (file.HasGroup) file.List(mKept);
        if (file.HasGroup) file.List(mFallenGenerals);
        if (file.HasGroup) file.List(mBroughtGenerals);
        // Older saves do not tell which generals the player brought, so all count as brought.
        else mBroughtGenerals.AddRange(mUsedGeneral);
        if (file.HasGroup) WalkSightings(file);
        if (file.HasGroup) file.Records(mHarms, Harm.LeastBytes, static (file, harm) => harm.Walk(file));
        if (file.HasGroup) WalkLosses(file);
        if (file.HasGroup) file.List(mDeserted);
        if (file.HasGroup) WalkKnownDeeds(file);
        if (file.HasGroup) file.Value(ref mScriptedRound);
        if (file.HasGroup)
            foreach (var task in mBranchTask) file.Value(ref task.HasEscaped);
    }

    /// <summary>Reads or writes the troops of the player. Entries beyond <see cref="TroopSlots"/> are read and ignored.</summary>
    void WalkTroops(BattleFileWalk file)
    {
        for (int slot = 0, count = file.Count(TroopSlots, sizeof(int)); slot < count; slot++)
        {
            var beyond = -1;
            file.Value(ref slot < TroopSlots ? ref m_troopIdxInGame[slot] : ref beyond);
        }
    }

    static void WalkLegion(BattleFileWalk file, AiLegionData legion)
    {
        file.Value(ref legion.mId);
        file.Value(ref legion.mName);
        file.Value(ref legion.mFlag);
        file.Value(ref legion.mLeaderUnitGuid);
        int[] units = [.. legion.unitGuids];
        file.Value(ref units);
        if (!file.Sets) return;
        foreach (var unit in units)
            if (unit != -1) legion.addUnit(unit);
    }

    void WriteLegionsOfUser(BinaryWriter writer)
    {
        writer.Write(useSkillLegiondataList.Count);
        foreach (var legion in useSkillLegiondataList) legion.saveToStream(writer);
    }

    void ReadLegionsOfUser(BinaryReader reader)
    {
        for (var left = reader.ReadCount(LegionData.LeastBytes); left > 0; left--) useSkillLegiondataList.Add(LegionData.loadFromStream(reader));
    }

    /// <summary>Refuses a battle that would fail later: a board with no tiles or too many, or a user who is on no side.</summary>
    void Check()
    {
        if (m_tileNum_W is < 1 or > 999 || m_tileNum_H is < 1 or > 999 || !(m_tileW is > 0 and < 1000) || !(m_tileH is > 0 and < 1000))
            throw new InvalidDataException($"a board of {m_tileNum_W} x {m_tileNum_H} tiles is none");
        for (var row = 0; row < m_tileNum_H; row++)
            for (var column = 0; column < m_tileNum_W - row % 2; column++)
            {
                var id = BoardTile.IdOf(row, column);
                if (!mTiles.TryGetValue(id, out var tile) || tile.mPieces.Count == 0) throw new InvalidDataException($"the ground of tile {id} is missing");
            }
        if (getPlayerById(m_UserPlayerId) == null) throw new InvalidDataException("nobody is there for the user to play");
        if (getCampDataByPlayerId(m_trunData.m_curRoundPlayerId) == null) throw new InvalidDataException($"the turn belongs to player {m_trunData.m_curRoundPlayerId}, who is not there");
    }
}
