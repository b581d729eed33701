using System.Text;

/// <summary>The record's place in battle files: its length, then the fields in this order. Readers skip what a longer record adds.</summary>
public sealed partial class PiecesData
{
    public void saveToFile(BinaryWriter file)
    {
        var content = new MemoryStream();
        var writer = new BinaryWriter(content, Encoding.UTF8);
        writer.Write(m_guid);
        writer.Write(mSaveVersionId);
        writer.Write(mPiecesIdx);
        writer.Write(mDieNum);
        writer.Write(mLimitMoveTurn);
        writer.Write(m_GeneralId);
        writer.Write(m_GeneralLevl);
        writer.Write(m_troopId);
        writer.Write(countryIdx);
        writer.Write(mCampId);
        writer.Write(mPlayerId);
        writer.Write(m_isMoved);
        writer.Write(m_isAttacked);
        writer.Write(m_allHp);
        writer.Write(m_curHp);
        writer.Write(m_rank);
        writer.Write(m_exp);
        writer.Write(m_shiqi);
        foreach (var caught in m_crossState) writer.Write(caught);
        writer.Write(m_AIName);
        writer.Write(m_killNum);
        writer.Write(m_ishide);
        writer.Write(m_zhuangzaiGuid.Count);
        foreach (var guid in m_zhuangzaiGuid) writer.Write(guid);
        writer.Write(mTileId);
        writer.Write(mPreTileId);
        writer.Write(m_MoveTargetTileId);
        SaveBuilding(writer);
        SaveProducts(writer);
        writer.Write(mTag);
        writer.Write(unchecked((byte)mCurAiMode));
        writer.Write(mDefendTileId);
        writer.Write(mInStealth);
        writer.Write(mInLighting);
        writer.Write(mLimitAtkTurn);
        SavePairs(writer, mUsedMainSkill);
        writer.Write(m_CreateTurn);
        writer.Write(mLandPiecesIdx);
        _buffLogic.SaveBuff(writer);
        SavePairs(writer, addSkillDic);
        SavePairs(writer, curMainSKillDic);
        writer.Write(mLegionId);
        writer.Write(mRoundsWithoutRecruit);
        FileUtils.WriteDataToWriter(file, content);
    }

    /// <param name="ties">Constructions that were read from the same file before; those of this unit join them.</param>
    public static PiecesData loadFromFile(BinaryReader file, List<BuildData>? ties = null)
    {
        using var reader = file.ReadBlock();
        var record = new PiecesData
        {
            m_guid = reader.ReadInt32(),
            mSaveVersionId = reader.ReadInt32(),
            mPiecesIdx = reader.ReadInt32(),
            mDieNum = reader.ReadInt32(),
            mLimitMoveTurn = reader.ReadInt32(),
            m_GeneralId = reader.ReadInt32(),
            m_GeneralLevl = reader.ReadInt32(),
            m_troopId = reader.ReadInt32(),
            countryIdx = reader.ReadInt32(),
            mCampId = reader.ReadInt32(),
            mPlayerId = reader.ReadInt32(),
            m_isMoved = reader.ReadBoolean(),
            m_isAttacked = reader.ReadBoolean(),
            m_allHp = reader.ReadSingle(),
            m_curHp = reader.ReadSingle(),
            m_rank = reader.ReadInt32(),
            m_exp = reader.ReadInt32(),
            m_shiqi = reader.ReadInt32(),
            m_crossState = [reader.ReadBoolean(), reader.ReadBoolean(), reader.ReadBoolean()],
            m_AIName = reader.ReadString(),
            m_killNum = reader.ReadInt32(),
            m_ishide = reader.ReadBoolean(),
            m_zhuangzaiGuid = [.. reader.ReadNumbers()],
            mTileId = reader.ReadInt32(),
            mPreTileId = reader.ReadInt32(),
            m_MoveTargetTileId = reader.ReadInt32(),
        };
        record.LoadBuilding(reader, ties ?? []);
        record.LoadProducts(reader);
        record.mTag = reader.ReadString();
        record.mCurAiMode = (ai_mode)(sbyte)reader.ReadByte();
        record.mDefendTileId = reader.ReadInt32();
        record.mInStealth = reader.ReadBoolean();
        record.mInLighting = reader.ReadBoolean();
        record.mLimitAtkTurn = reader.ReadInt32();
        LoadPairs(reader, record.mUsedMainSkill);
        record.m_CreateTurn = reader.ReadInt32();
        record.mLandPiecesIdx = reader.ReadInt32();
        record._buffLogic = BuffLogic.LoadBuff(reader);
        LoadPairs(reader, record.addSkillDic);
        LoadPairs(reader, record.curMainSKillDic);
        record.mLegionId = reader.ReadInt32();
        if (reader.BaseStream.Length - reader.BaseStream.Position >= sizeof(int)) record.mRoundsWithoutRecruit = reader.ReadInt32();
        record.Check();
        return record;
    }

    /// <summary>Refuses a record that no battle could have written.</summary>
    void Check()
    {
        if (!GameConfigData.mPiecesConfig.ContainsKey(mPiecesIdx)) throw new InvalidDataException($"there is no kind of unit {mPiecesIdx}");
        if (mLandPiecesIdx >= 0 && !GameConfigData.mPiecesConfig.ContainsKey(mLandPiecesIdx)) throw new InvalidDataException($"there is no kind of unit {mLandPiecesIdx} for a ship to carry");
        if (m_GeneralId >= 0 && !GameConfigData.mGeneralDatas.ContainsKey(m_GeneralId)) throw new InvalidDataException($"there is no general {m_GeneralId}");
        if (!float.IsFinite(m_allHp) || !float.IsFinite(m_curHp)) throw new InvalidDataException($"unit {m_guid} has no strength that could be read");
    }

    void SaveBuilding(BinaryWriter writer)
    {
        writer.Write(mBuildData != null);
        if (mBuildData is not { } building) return;
        writer.Write(building.midx);
        writer.Write(building.mBuilderId);
        writer.Write(building.mBuilderTileId);
        writer.Write(building.mBuildId);
        writer.Write(building.mBuildTileId);
        writer.Write(building.mBuildRound);
        writer.Write(building.mBuildNeedRound);
    }

    void LoadBuilding(BinaryReader reader, List<BuildData> ties)
    {
        if (!reader.ReadBoolean()) return;
        mBuildData = Shared(new()
        {
            midx = reader.ReadInt32(),
            mBuilderId = reader.ReadInt32(),
            mBuilderTileId = reader.ReadInt32(),
            mBuildId = reader.ReadInt32(),
            mBuildTileId = reader.ReadInt32(),
            mBuildRound = reader.ReadInt32(),
            mBuildNeedRound = reader.ReadInt32(),
        }, ties);
    }

    void SaveProducts(BinaryWriter writer)
    {
        writer.Write(mProducts != null);
        if (mProducts == null) return;
        writer.Write(mProductDelta);
        writer.Write(mProductDeltaDef);
        writer.Write(mProducts.Length);
        foreach (var product in mProducts)
        {
            writer.Write(product.mPlayerId);
            writer.Write(product.mProductId);
        }
    }

    void LoadProducts(BinaryReader reader)
    {
        if (!reader.ReadBoolean()) return;
        mProductDelta = reader.ReadInt32();
        mProductDeltaDef = reader.ReadInt32();
        mProducts = new ProductSet[reader.ReadCount(2 * sizeof(int))];
        for (var i = 0; i < mProducts.Length; i++) mProducts[i] = new() { mPlayerId = reader.ReadInt32(), mProductId = reader.ReadInt32() };
    }

    static void SavePairs(BinaryWriter writer, OrderedDictionary<int, int> pairs)
    {
        writer.Write(pairs.Count);
        foreach (var (key, value) in pairs)
        {
            writer.Write(key);
            writer.Write(value);
        }
    }

    static void LoadPairs(BinaryReader reader, OrderedDictionary<int, int> pairs)
    {
        for (var left = reader.ReadCount(2 * sizeof(int)); left > 0; left--)
        {
            var key = reader.ReadInt32();
            pairs[key] = reader.ReadInt32();
        }
    }
}
