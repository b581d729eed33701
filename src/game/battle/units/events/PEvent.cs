/// <summary>
/// What units tell the board, scripts, skills and the tutorial. The remarks name the values that come along, as <see cref="EventKey"/> has them.
/// Without a remark it is Unit alone.
/// </summary>
public enum PEvent
{
    PEvent_none = -1,

    /// <summary>A move begins. MovingUnit, Destination.</summary>
    PEvent_readyMove = 0,

    /// <summary>A move has ended. Unit, TileLeft.</summary>
    PEvent_moveEnd = 1,

    /// <summary>Dead; for a unit on a tile also Killer and SecondsToStay.</summary>
    PEvent_piecesDie = 2,

    // One attack, in this order. All carry Attacker and Target: who began it and against whom.

    /// <summary>BySkill.</summary>
    PEvent_readyAttack = 3,

    /// <summary>HasMoved, BySkill.</summary>
    PEvent_readyAttackTaregt = 4,

    /// <summary>Damage, BySkill.</summary>
    PEvent_AttackTaregtEnd = 5,
    PEvent_attackReadyFightBack = 6,

    /// <summary>BySkill.</summary>
    PEvent_attackFightBackEnd = 7,

    /// <summary>Once for each attack. Attack, BySkill.</summary>
    PEvent_attackEnd = 8,

    /// <summary>A building changes hands. Occupier, Occupied, Unit: the building; OldCountry, OldPlayer, OldSide, TileLeft.</summary>
    PEvent_occupy = 9,

    /// <summary>A unit loses strength. Unit, Damage, Reason.</summary>
    PEvent_hurt = 10,

    /// <summary>A unit leaves without dying. Unit, Tile.</summary>
    PEvent_PiecesRemove = 11,

    /// <summary>A unit is taken on board by another. Unit: the carried one; Carrier, Tile.</summary>
    PEvent_PiecesLoad = 12,
    PEvent_PiecesUnload = 13,

    /// <summary>Attacker, Target.</summary>
    PEvent_PiecesDodge = 15,
    PEvent_PiecesSummon = 16,
    PEvent_PiecesMainSkill = 17,

    /// <summary>Attacker: who strikes; Target: who is struck.</summary>
    PEvent_PiecesCritical = 18,
    PEvent_PiecesStart = 19,

    /// <summary>Unit, Attribute.</summary>
    PEvent_AttributeChanged = 20,

    /// <summary>Unit, BringsIncome.</summary>
    PEvent_TurnStart = 21,
    PEvent_TurnEnd = 22,
    PEvent_Burning = 23,

    /// <summary>Unit: the helper; Target: the building site.</summary>
    PEvent_HelpBuild = 25,

    /// <summary>Unit: the builder; Target: the building site.</summary>
    PEvent_Build = 26,
    PEvent_AddGeneral = 27,

    /// <summary>A unit goes to sea or ashore. UnitAfter, UnitBefore.</summary>
    PEvent_SeaLandChange = 28,
    PEvent_AddBuff = 29,
    PEvent_max = 30,
}
