/// <summary>Writes legions and line-ups into the player's file, and reads them from it.</summary>
public sealed partial class LegionManager
{
    /// <summary>The legions from old files, which had no line-ups yet.</summary>
    readonly OrderedDictionary<int, LegionData> mLegionDic = [];

    public void SaveToFile(BinaryWriter writer)
    {
        writer.Write(mLegionDic.Count);
        foreach (var legion in mLegionDic.Values) legion.saveToStream(writer);
        writer.Write(mUseLegionList.Count);
        foreach (var used in mUseLegionList) used.saveData(writer);
    }

    public void LoadFromFile(BinaryReader reader)
    {
        var count = reader.ReadCount(LegionData.LeastBytes);
        for (var id = 0; id < count; id++) mLegionDic[id] = LegionData.loadFromStream(reader);
        for (var left = reader.ReadCount(UseLegion.Bytes); left > 0; left--) mUseLegionList.Add(UseLegion.loadData(reader));
    }

    /// <summary>Checks this part of the file. The player's legions do not change.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public void LoadFromFileWithoutSet(BinaryReader reader) => new LegionManager().LoadFromFile(reader);

    public void SaveSchemeData(BinaryWriter writer)
    {
        writer.Write(mSchemeDic.Count);
        foreach (var (key, scheme) in mSchemeDic)
        {
            writer.Write(key);
            writer.Write(scheme.id);
            writer.Write(scheme.OwnName);
            writer.Write(scheme.legionDic.Count);
            foreach (var (id, legion) in scheme.legionDic)
            {
                writer.Write(id);
                legion.saveToStream(writer);
            }
        }
        writer.Write(mCurUseSchemeID);
    }

    /// <summary>Writes what the player has arranged. Line-ups and legions that are still as the game made them are left out.</summary>
    internal void WriteFilled(BinaryWriter writer)
    {
        writer.Write(mCurUseSchemeID);
        foreach (var (key, scheme) in mSchemeDic)
        {
            if (scheme.OwnName.Length > 0) writer.Write(key + scheme.OwnName);
            foreach (var legion in scheme.legionDic.Values.Where(static legion => !legion.IsUntouched))
            {
                writer.Write(key);
                legion.saveToStream(writer);
            }
        }
    }

    /// <summary>Reads the line-ups. Generals and troops must have been read before.</summary>
    public void ReadSchemeData(BinaryReader reader)
    {
        ReadLineUps(reader);
        foreach (var scheme in mSchemeDic.Values)
        {
            foreach (var legion in scheme.legionDic.Values)
                if (legion.mFlag is < 0 or >= LegionData.Badges) legion.mFlag = legion.mId;
            // A general or a troop can have only one place in a line-up.
            var (generals, troops) = (new HashSet<int>(), new HashSet<int>());
            foreach (var army in scheme.legionDic.Values.SelectMany(static legion => legion.Armies))
            {
                if (!GeneralManager.Instance.hasGeneral(army.mGeneralId) || !generals.Add(army.mGeneralId)) army.mGeneralId = -1;
                if (SpecialTroopManager.Instance.getTroopData(army.mSpecialTroopId) == null || !troops.Add(army.mSpecialTroopId)) army.mSpecialTroopId = -1;
            }
        }
    }

    /// <summary>Checks the line-ups in the file. Those of the player do not change.</summary>
    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public void SkipLineUps(BinaryReader reader) => new LegionManager().ReadLineUps(reader);

    void ReadLineUps(BinaryReader reader)
    {
        for (var left = reader.ReadCount(3 * sizeof(int) + 1); left > 0; left--)
        {
            var key = reader.ReadInt32();
            var scheme = new SchemeData { id = reader.ReadInt32(), schemeName = reader.ReadString() };
            Expect(key == mSchemeDic.Count && key < LineUps);
            mSchemeDic.Add(key, scheme);
            for (var legions = reader.ReadCount(sizeof(int) + LegionData.LeastBytes); legions > 0; legions--)
            {
                var id = reader.ReadInt32();
                var legion = LegionData.loadFromStream(reader);
                Expect(id == scheme.legionDic.Count && id < MostLegions && legion.mId == id);
                scheme.legionDic.Add(id, legion);
            }
        }
        mCurUseSchemeID = reader.ReadInt32();
        Expect(mSchemeDic.Count is 0 or LineUps && mCurUseSchemeID is >= 0 and < LineUps);
    }

    static void Expect(bool isSo)
    {
        if (!isSo) throw new InvalidDataException("the line-ups of the legions are damaged");
    }

    /// <summary>Removes all legions before the state of another player is read.</summary>
    public void ClearSaveData()
    {
        mLegionDic.Clear();
        mUseLegionList.Clear();
    }

    public void ClearSchemeData()
    {
        mSchemeDic.Clear();
        mCurUseSchemeID = 0;
    }
}
