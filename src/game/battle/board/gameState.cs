/*
 * Numbers the phases of a battle; during gameState_deploy, BoardLogic.BuildPieces adds no sight
 * for the user's new units.
 */
namespace vorn.Common;

/// <summary>The phases of a battle.</summary>
public enum gameState
{
    gameState_none = -1,
    gameState_init = 0,
    gameState_loadPieces = 1,
    gameState_initFog = 2,
    gameState_runing = 3,
    gameState_pause = 4,
    gameState_over = 5,
    gameState_exited = 6,
    gameState_handleEvent = 7,
    gameState_deploy = 8,
    gameState_max = 9,
}
