/// <summary>
/// Reads and writes the unit's part of a battle file: its length, then the fields in this order. Later versions may add fields only at the end.
/// </summary>
public sealed partial class PiecesData
{
    [Outside] public void saveToFile(BinaryWriter file) => Walk(BattleFileWalk.Writing(file));

    /// <param name="ties">The constructions that were read from this file before. Those of this unit are added.</param>
    [Outside] public static PiecesData loadFromFile(BinaryReader file, List<BuildData>? ties = null)
    {
        var record = new PiecesData();
        record.Walk(BattleFileWalk.Reading(file, ties));
        return record;
    }

    /// <summary>
    /// Writing and reading both run through this method, and each field goes by reference: writing
    /// takes its value, reading replaces it. A new field goes after the last one, or the later
    /// fields of older files would be read from the wrong place.
    /// </summary>
    internal void Walk(BattleFileWalk battle)
    {
        using var file = battle.Block();
        file.Value(ref m_guid);
        file.Value(ref mSaveVersionId);
        file.Value(ref mPiecesIdx);
        file.Value(ref mDieNum);
        file.Value(ref mLimitMoveTurn);
        file.Value(ref m_GeneralId);
        file.Value(ref m_GeneralLevl);
        file.Value(ref m_troopId);
        file.Value(ref countryIdx);
        file.Value(ref mCampId);
        file.Value(ref mPlayerId);
        file.Value(ref m_isMoved);
        file.Value(ref m_isAttacked);
        file.Value(ref m_allHp);
        file.Value(ref m_curHp);
        file.Value(ref m_rank);
        file.Value(ref m_exp);
        file.Value(ref m_shiqi);
        // The number of flags is not written. The array needs the same length on reading as on
        // writing, or the later fields shift.
        for (var axis = 0; axis < m_crossState.Length; axis++) file.Value(ref m_crossState[axis]);
        file.Value(ref m_AIName);
        file.Value(ref m_killNum);
        file.Value(ref m_ishide);
        file.List(m_zhuangzaiGuid);
        file.Value(ref mTileId);
        file.Value(ref mPreTileId);
        file.Value(ref m_MoveTargetTileId);
        if (file.Is(mBuildData != null)) WalkBuilding(file);
        if (file.Is(mProducts != null)) WalkProducts(file);
        file.Value(ref mTag);
        // The mode takes one byte, and its sign is restored afterwards: -1 is written as 255 and
        // comes back as -1.
        var mode = unchecked((byte)mCurAiMode);
        file.Value(ref mode);
        mCurAiMode = (ai_mode)unchecked((sbyte)mode);
        file.Value(ref mDefendTileId);
        file.Value(ref mInStealth);
        file.Value(ref mInLighting);
        file.Value(ref mLimitAtkTurn);
        file.Map(mUsedMainSkill);
        file.Value(ref m_CreateTurn);
        file.Value(ref mLandPiecesIdx);
        _buffLogic.Walk(file);
        file.Map(addSkillDic);
        file.Map(curMainSKillDic);
        file.Value(ref mLegionId);
        // If the file lacks this group, the field keeps the value that it had in the new record.
        if (file.HasGroup) file.Value(ref mRoundsWithoutRecruit);
        // The check has to wait until all fields are read. If it throws, loadFromFile returns no
        // record.
        if (file.Sets) Check();
    }

    /// <summary>Refuses a record with values that are impossible, as in a damaged file.</summary>
    void Check()
    {
        if (!GameConfigData.mPiecesConfig.ContainsKey(mPiecesIdx)) throw new InvalidDataException($"there is no kind of unit {mPiecesIdx}");
        // A negative id means that no troop is carried. TrueKind reads the same table without a
        // test of its own, so an unknown id has to be refused here.
        if (mLandPiecesIdx >= 0 && !GameConfigData.mPiecesConfig.ContainsKey(mLandPiecesIdx)) throw new InvalidDataException($"there is no kind of unit {mLandPiecesIdx} for a ship to carry");
        if (m_GeneralId >= 0 && !GameConfigData.mGeneralDatas.ContainsKey(m_GeneralId)) throw new InvalidDataException($"there is no general {m_GeneralId}");
        if (!float.IsFinite(m_allHp) || !float.IsFinite(m_curHp)) throw new InvalidDataException($"unit {m_guid} has no strength that could be read");
    }

    void WalkBuilding(BattleFileWalk file)
    {
        var building = mBuildData ?? new();
        file.Value(ref building.midx);
        file.Value(ref building.mBuilderId);
        file.Value(ref building.mBuilderTileId);
        file.Value(ref building.mBuildId);
        file.Value(ref building.mBuildTileId);
        file.Value(ref building.mBuildRound);
        file.Value(ref building.mBuildNeedRound);
        // All seven values must be read before this, because Shared compares them all. The first
        // of the two units adds its object to the list, and the second gets that object instead of
        // its own.
        if (file.Sets) mBuildData = Shared(building, file.Ties);
    }

    void WalkProducts(BattleFileWalk file)
    {
        file.Value(ref mProductDelta);
        file.Value(ref mProductDeltaDef);
        mProducts ??= [];
        // One product is two ints of 4 bytes, so 8 bytes. A further field in the callback must be
        // added to this size.
        file.Records(ref mProducts, 2 * sizeof(int), static () => new(), static (file, product) =>
        {
            file.Value(ref product.mPlayerId);
            file.Value(ref product.mProductId);
        });
    }
}
