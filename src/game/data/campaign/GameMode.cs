namespace vorn.Common;

/// <summary>The ways to play a battle.</summary>
public enum GameMode
{
    GAME_MODE_MISSION = 0,
    GAME_MODE_CONQUER = 1,
    GAME_MODE_ENDLESS = 2,
    GAME_MODE_CHALLENGE = 3,
}
