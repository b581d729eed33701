/// <summary>What sciences add to the values of units.</summary>
public static partial class ScienceManager
{
    /// <summary>Sums of what the player's sciences add, kept because they are often needed. They are cleared when he gets another science.</summary>
    static readonly Dictionary<(pieces_type, Effect_Attribut), float> userValues = [];

    /// <summary>What sciences add to attack, defence or strength of a kind of unit.</summary>
    /// <param name="playerId">The number of a player in the present battle; -1 for the user outside of battles.</param>
    public static float piecesAttributeValue(FormulaType formula, pieces_type type, int playerId) => formula switch
    {
        FormulaType.Formula_atkValue => getScienceVal(type, Effect_Attribut.Attribut_atkValue, playerId),
        FormulaType.Formula_defValue => getScienceVal(type, Effect_Attribut.Attribut_defValue, playerId),
        FormulaType.Formula_maxHpValue => getScienceVal(type, Effect_Attribut.Attribut_addMaxHP, playerId),
        _ => 0,
    };

    /// <summary>What sciences add to one value of a kind of unit. It is 0 for players of a battle that is already over.</summary>
    static float getScienceVal(pieces_type type, Effect_Attribut attribute, int playerId) =>
        playerId == Global.invalid || mBoardLogic.Alive() ? getScienceValByBase(type, attribute, playerId) : 0;

    static float getScienceValByBase(pieces_type type, Effect_Attribut attribute, int playerId)
    {
        if (playerId != Global.invalid && playerId != mBoardLogic!.mBoardData.m_UserPlayerId) return Sum(mBoardLogic.getAiPlayerBaseScienceId(playerId), type, attribute);
        // This sum is kept, because every attack asks for it and the player gets new sciences only between battles.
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
