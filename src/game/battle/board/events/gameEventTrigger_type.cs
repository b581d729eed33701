namespace vorn.Common;

/// <summary>The kinds of triggers that set off a scripted event.</summary>
public enum gameEventTrigger_type
{
    gameEventTrigger_Null = -1,
    gameEventTrigger_type_roundNum = 0,
    gameEventTrigger_type_StandHere = 1,
    gameEventTrigger_type_PiecesDie = 2,
    gameEventTrigger_type_Occop = 3, // the user's side captures a building
    gameEventTrigger_type_Occoped = 4, // the user's side loses a building
    gameEventTrigger_type_PiecesNum = 5,
    gameEventTrigger_type_previouActive = 6,
    gameEventTrigger_type_pieceHurt = 7,
}
