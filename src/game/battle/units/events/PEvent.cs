/// <summary>
/// What units tell the board, scripts, skills and the tutorial. The remarks name the values that come along;
/// "pieces" is the unit itself unless they say otherwise.
/// </summary>
public enum PEvent
{
    PEvent_none = -1,

    /// <summary>A move begins. "Pieces" (with a capital), "destination": its tile.</summary>
    PEvent_readyMove = 0,

    /// <summary>"pieces", "PreTileId": the tile it left.</summary>
    PEvent_moveEnd = 1,

    /// <summary>"die"; for a unit on a tile also "killer" and "destorydelay": seconds until its object is gone.</summary>
    PEvent_piecesDie = 2,

    // One attack, in this order. All carry "attacker" and "target": who began it and against whom.

    /// <summary>"isskill": a skill began it.</summary>
    PEvent_readyAttack = 3,

    /// <summary>"hasMove": the attacker moved in this turn; "isskill".</summary>
    PEvent_readyAttackTaregt = 4,

    /// <summary>"damage", "isskill".</summary>
    PEvent_AttackTaregtEnd = 5,
    PEvent_attackReadyFightBack = 6,

    /// <summary>"isskill".</summary>
    PEvent_attackFightBackEnd = 7,

    /// <summary>Once for each attack. "info": an <see cref="atkInfo"/>; "isskill".</summary>
    PEvent_attackEnd = 8,

    /// <summary>A building changes hands. "occupier", "occupied", "pieces": the building; "oldcountry", "oldplayer", "oldcamp", "PreTileId".</summary>
    PEvent_occupy = 9,

    /// <summary>"pieces", "damage", "reason": "isskill", "attack" or none.</summary>
    PEvent_hurt = 10,

    /// <summary>A unit leaves without dying. "pieces", "tileId".</summary>
    PEvent_PiecesRemove = 11,

    /// <summary>"pieces": the carried unit; "loader", "tileId".</summary>
    PEvent_PiecesLoad = 12,
    PEvent_PiecesUnload = 13,

    /// <summary>"attacker", "target".</summary>
    PEvent_PiecesDodge = 15,
    PEvent_PiecesSummon = 16,
    PEvent_PiecesMainSkill = 17,

    /// <summary>"attacker": who strikes; "target": who is struck.</summary>
    PEvent_PiecesCritical = 18,
    PEvent_PiecesStart = 19,

    /// <summary>"pieces", "attribute": the <see cref="FormulaType"/> that stands for the value.</summary>
    PEvent_AttributeChanged = 20,

    /// <summary>"pieces", "canAddRes": this turn brings income and repairs.</summary>
    PEvent_TurnStart = 21,
    PEvent_TurnEnd = 22,
    PEvent_Burning = 23,

    /// <summary>"pieces": the helper; "target": the building site.</summary>
    PEvent_HelpBuild = 25,

    /// <summary>"pieces": the builder; "target": the building site.</summary>
    PEvent_Build = 26,
    PEvent_AddGeneral = 27,

    /// <summary>A unit goes to sea or ashore. "piecesNew", "piecesOld".</summary>
    PEvent_SeaLandChange = 28,
    PEvent_AddBuff = 29,
    PEvent_max = 30,
}
