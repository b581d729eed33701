public sealed partial class GameEvent
{
    /// <summary>What a scripted event can do.</summary>
    public enum GameEventType
    {
        GameEventType_Null = -1,
        GameEventType_AddTroop = 0,
        GameEventType_ChangePlayer = 2,
        GameEventType_ChangeShiqi = 3, // changes morale
        GameEventType_MoveCamera = 4,
        GameEventType_Animation = 5,
        GameEventType_Cinema = 6,
        GameEventType_ChangeAi = 7, // gives units another plan
        GameEventType_openFog = 8,
        GameEventType_openBlackEdge = 9,
        GameEventType_closeBlackEdge = 10,
        GameEventType_removePieces = 11,
        GameEventType_AiToPlayerContral = 12,
        GameEventType_showTileTips = 13,
        GameEventType_swapAi = 14, // lets units attack, or defend a tile
        GameEventType_playAudio = 15,
        GameEventType_remove_effect = 16,
        GameEventType_ChangeRank = 17,
        GameEventType_GameEnd = 18,
        GameEventType_ChangeProductId = 19,
        GameEventType_AddBuff = 20,
        GameEventType_PiecesAnimation = 21,
        GameEventType_RemovePiecesAnimation = 22,
        GameEventType_Surrender = 23, // ends a battle that is won
    }
}
