/// <summary>Reforms are sciences that stand for a skill. Units get its abilities without using it.</summary>
public static partial class ScienceManager
{
    /// <summary>The type of effects that give an ability, and the highest ability that reforms can give.</summary>
    const int Ability = 1, LastAbility = 31;

    /// <summary>The value of skills that work by themselves.</summary>
    const int Always = -1;

    /// <summary>The numbers of abilities, as skills name them.</summary>
    const int WalksThroughForest = 22, StrikesAfterMove = 24, SuffersLessFromAfar = 27, StrikesLand = 28, Occupies = 29, EntersTerrain = 31;

    /// <summary>What the reforms in this battle give to a unit of the player for one ability; null if nothing.</summary>
    [Outside] public static SkillValue? hasSkillFunctionForScience(PiecesLogic unit, int ability)
    {
        if (!mBoardLogic.Alive() || unit.PlayerId != mBoardLogic!.mBoardData.m_UserPlayerId) return null;
        foreach (var id in mBoardLogic.getAiPlayerReformScienceId(unit.PlayerId))
            if (checkSkillFunctionById(unit, ability, id) is { } value) return value;
        return null;
    }

    [Outside] static SkillValue? checkSkillFunctionById(PiecesLogic unit, int ability, int skillId)
    {
        if (!GameConfigData.mSkillConfig.TryGetValue(skillId, out var skill) || skill.m_useCondition != Always || !skill.canPiecesUseAble(unit.getPieceType())) return null;
        foreach (var effect in skill.m_frameList)
            if (!effect.isAura() && getSkillValByData(unit, ability, effect) is { } value) return value;
        return null;
    }

    [Outside] static SkillValue? getSkillValByData(PiecesLogic unit, int ability, SkillFramConfig effect)
    {
        if (effect.m_targetType is { Count: > 0 } types && !types.Contains(Global.invalid) && !types.Any(type => GameConfigData.isPieceTypeOf(unit.getPieceType(), (pieces_type)type))) return null;
        if (effect.m_targetID is { Count: > 0 } ids && !ids.Contains(Global.invalid) && !ids.Contains(unit.PiecesIdx)) return null;
        if (ability != effect.m_effectId || effect.m_effectType != Ability || ability > LastAbility) return null;
        return ability switch
        {
            StrikesAfterMove or StrikesLand or Occupies => new(1),
            WalksThroughForest or EntersTerrain => effect.m_effectParam?.GetValueOrDefault("terrainType"),
            SuffersLessFromAfar => effect.m_effectParam?.GetValueOrDefault("valueNum") is { } percent ? new(percent.Float / 100) : null,
            _ => null,
        };
    }
}
