/// <summary>What sciences add to the attributes of units.</summary>
public static partial class ScienceManager
{
    /// <summary>What the player's sciences add, as far as somebody has asked. Forgotten when he finds another.</summary>
    static readonly Dictionary<(pieces_type, Effect_Attribut), float> userValues = [];

    /// <summary>What they add to attack, defence or strength of a kind of unit.</summary>
    /// <param name="playerId">A player of the present battle; -1 is the user outside of battles.</param>
    public static float piecesAttributeValue(FormulaType formula, pieces_type type, int playerId) => formula switch
    {
        FormulaType.Formula_atkValue => getScienceVal(type, Effect_Attribut.Attribut_atkValue, playerId),
        FormulaType.Formula_defValue => getScienceVal(type, Effect_Attribut.Attribut_defValue, playerId),
        FormulaType.Formula_maxHpValue => getScienceVal(type, Effect_Attribut.Attribut_addMaxHP, playerId),
        _ => 0,
    };

    /// <summary>0 for players of a battle that is over.</summary>
    static float getScienceVal(pieces_type type, Effect_Attribut attribute, int playerId) =>
        playerId == Global.invalid || mBoardLogic.Alive() ? getScienceValByBase(type, attribute, playerId) : 0;

    static float getScienceValByBase(pieces_type type, Effect_Attribut attribute, int playerId)
    {
        if (playerId != Global.invalid && playerId != mBoardLogic!.mBoardData.m_UserPlayerId) return Sum(mBoardLogic.getAiPlayerBaseScienceId(playerId), type, attribute);
        // Every blow asks, and sciences change between battles.
        if (!userValues.TryGetValue((type, attribute), out var sum)) userValues[(type, attribute)] = sum = Sum(m_playerScienceDic, type, attribute);
        return sum;
    }

    static float Sum(IReadOnlyList<int> sciences, pieces_type type, Effect_Attribut attribute)
    {
        var sum = 0f;
        foreach (var id in sciences)
            if (Row(id) is { m_type: ScienceType.type_base } science && science.m_effectType == attribute && science.canEffectPiece(type)) sum += science.m_attributeValue;
        return sum;
    }
}
