/// <summary>
/// Forms legions from the units that a level lends to the player, so that he can use the legion skills of their generals. Each such general gets the
/// two nearest units that belong to no legion yet.
/// </summary>
static class LentLegions
{
    /// <summary>The first id for these legions. The player's own legions and those of computer players have lower ids.</summary>
    const int First = 100;

    const int Followers = 2;

    /// <summary>Forms the legions of a level when it begins. A saved battle has them already.</summary>
    public static void Form(BoardData level)
    {
        PiecesData[] lent = [.. level.mTiles.Values.SelectMany(static tile => tile.mPieces).Where(unit => unit.mPlayerId == level.m_UserPlayerId && unit.mLegionId < 0 && CanMarch(unit))];
        foreach (var leader in lent.Where(HasLegionSkill))
        {
            if (leader.mLegionId >= 0) continue;
            var legion = new AiLegionData { mId = First + level.AiLegionCount, mFlag = LegionBadge.Of(FreeBadge(level)), mLeaderUnitGuid = leader.m_guid };
            var near = lent.Where(unit => unit != leader && unit.mLegionId < 0 && unit.m_GeneralId < 0).OrderBy(unit => Distance(unit, leader)).Take(Followers);
            foreach (var unit in near.Prepend(leader).ToArray())
            {
                unit.mLegionId = legion.mId;
                legion.addUnit(unit.m_guid);
            }
            level.addAiLegion(legion);
        }
    }

    /// <summary>The last badge that none of the player's legions uses, so that he can tell lent legions from his own.</summary>
    static int FreeBadge(BoardData level)
    {
        var worn = LegionManager.Instance.GetLegions().Select(static legion => legion.mFlag).ToHashSet();
        return Enumerable.Range(1, LegionData.Badges).Select(static number => LegionData.Badges - number).Where(badge => !worn.Contains(badge)).ElementAtOrDefault(level.AiLegionCount);
    }

    /// <summary>True when the unit's general has a legion skill, either at his present level or because the player taught it to him.</summary>
    static bool HasLegionSkill(PiecesData unit)
    {
        if (!GameConfigData.mGeneralDatas.TryGetValue(unit.m_GeneralId, out var general)) return false;
        var taught = GeneralManager.Instance.getGeneralById(unit.m_GeneralId)?.getSkillIndex() ?? [];
        return general.SkillsAt(unit.m_GeneralLevl).Concat(taught).Any(static skill => GameConfigData.mSkillConfig.GetValueOrDefault(skill) is { m_useCondition: 0 });
    }

    static bool CanMarch(PiecesData unit) => GameConfigData.mPiecesConfig[unit.mPiecesIdx] is { mMoveDistance: > 0 } row && !GameConfigData.isPieceTypeOf(pieces_type.pieces_type_building, row);

    static int Distance(PiecesData a, PiecesData b) => Math.Abs(BoardTile.RowOf(a.mTileId) - BoardTile.RowOf(b.mTileId)) + Math.Abs(BoardTile.ColumnOf(a.mTileId) - BoardTile.ColumnOf(b.mTileId));
}
