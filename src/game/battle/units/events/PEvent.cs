/// <summary>
/// Events of units, which the board, scripts, skills and lessons react to. Each comment names the values that come with the event, by their names in
/// <see cref="EventKey"/>. Events without a comment have only Unit.
/// </summary>
public enum PEvent
{
    PEvent_none = -1,

    /// <summary>A unit begins to move. Values: MovingUnit, Destination.</summary>
    PEvent_readyMove = 0,

    /// <summary>A unit has ended its move. Values: Unit, TileLeft.</summary>
    PEvent_moveEnd = 1,

    /// <summary>A unit has died. Values: Dead; if it was on a tile also Killer and SecondsToStay.</summary>
    PEvent_piecesDie = 2,

    // The events of one fight, in this order. All of them have the values Attacker and Target: the unit that began the fight, and the one that it
    // attacks.

    /// <summary>A fight begins. Values: Attacker, Target, BySkill.</summary>
    PEvent_readyAttack = 3,

    /// <summary>The attacker is about to strike. Values: Attacker, Target, HasMoved, BySkill.</summary>
    PEvent_readyAttackTaregt = 4,

    /// <summary>The attacker has struck. Values: Attacker, Target, Damage, BySkill.</summary>
    PEvent_AttackTaregtEnd = 5,
    PEvent_attackReadyFightBack = 6,

    /// <summary>The target has struck back. Values: Attacker, Target, BySkill.</summary>
    PEvent_attackFightBackEnd = 7,

    /// <summary>The fight is over. Sent once for each fight. Values: Attacker, Target, Attack, BySkill.</summary>
    PEvent_attackEnd = 8,

    /// <summary>A building was captured. Values: Occupier, Occupied, Unit (the building), OldCountry, OldPlayer, OldSide, TileLeft.</summary>
    PEvent_occupy = 9,

    /// <summary>A unit has lost strength. Values: Unit, Damage, Reason.</summary>
    PEvent_hurt = 10,

    /// <summary>A unit has left the battle without dying. Values: Unit, Tile.</summary>
    PEvent_PiecesRemove = 11,

    /// <summary>A unit was taken on board by another. Values: Unit (the carried one), Carrier, Tile.</summary>
    PEvent_PiecesLoad = 12,
    PEvent_PiecesUnload = 13,

    /// <summary>A unit was missed by a blow. Values: Attacker, Target.</summary>
    PEvent_PiecesDodge = 15,
    PEvent_PiecesSummon = 16,
    PEvent_PiecesMainSkill = 17,

    /// <summary>A unit has struck a critical hit. Values: Attacker (the unit that struck), Target (the one that was hit).</summary>
    PEvent_PiecesCritical = 18,
    PEvent_PiecesStart = 19,

    /// <summary>A value of a unit has changed. Values: Unit, Attribute.</summary>
    PEvent_AttributeChanged = 20,

    /// <summary>A unit's turn begins. Values: Unit, BringsIncome.</summary>
    PEvent_TurnStart = 21,
    PEvent_TurnEnd = 22,
    PEvent_Burning = 23,

    /// <summary>A unit helps to build. Values: Unit (the helper), Target (the unfinished building).</summary>
    PEvent_HelpBuild = 25,

    /// <summary>A unit begins a building. Values: Unit (the builder), Target (the unfinished building).</summary>
    PEvent_Build = 26,
    PEvent_AddGeneral = 27,

    /// <summary>A troop has boarded a ship or landed. Values: UnitAfter, UnitBefore.</summary>
    PEvent_SeaLandChange = 28,
    PEvent_AddBuff = 29,
    PEvent_max = 30,
}
