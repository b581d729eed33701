/// <summary>What sciences add to the attributes of units.</summary>
public static partial class ScienceManager
{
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
        var isUser = playerId == Global.invalid || playerId == mBoardLogic!.mBoardData.m_UserPlayerId;
        var sum = 0f;
        foreach (var id in isUser ? m_playerScienceDic : (IReadOnlyList<int>)mBoardLogic!.getAiPlayerBaseScienceId(playerId))
            if (Row(id) is { m_type: ScienceType.type_base } science && science.m_effectType == attribute && science.canEffectPiece(type)) sum += science.m_attributeValue;
        return sum;
    }
}
