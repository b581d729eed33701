/*
 * Ties the actions of battle scripts to the code that carries them out, in one table that is built
 * once and searched by number. An entry joins an event type, a phrase for level files and a
 * delegate. To run an action, a caller looks up the entry with Of and passes Do the
 * GameEventManager and the event's data. The delegates are static and capture nothing, so whatever
 * an action needs must come through these two arguments, and its effects happen in the manager's
 * methods. Of gives null for an unknown number, so callers must check before they use Do.
 */
using static GameEvent.GameEventType;

/// <summary>
/// A kind of action that scripts can do. A new one needs only an entry here: the line with which level files ask for it, with the names of its values
/// in battle files, and the code that does it.
/// </summary>
public sealed record ScriptAction(GameEvent.GameEventType Kind, Phrase Phrase, Action<GameEventManager, GameEventData> Do)
{
    /// <summary>
    /// Several entries may share a Kind when one action has several wordings, but Of returns the
    /// first of them, whichever phrase the level file used. Entries with the same Kind must
    /// therefore call the same method, which tells the cases apart by the values in the event's
    /// data. For example, "win" and "lose" both have GameEventType_GameEnd: for a lost battle Of
    /// still finds the "win" entry, and End must read iswin to know the outcome. A different
    /// delegate on the "lose" entry would never be reached through Of. The entry for "wait" does
    /// nothing when it runs.
    /// </summary>
    public static readonly ScriptAction[] All =
    [
        // Actions that tell the story
        new(GameEventType_Cinema, "say {dialogue:cinemaIdx}", static (scripts, action) => scripts.Say(action)),
        new(GameEventType_MoveCamera, "look at {tile:targetTileId}", static (scripts, action) => scripts.LookAt(action)),
        new(GameEventType_MoveCamera, "look at {who}", static (scripts, action) => scripts.LookAt(action)),
        new(GameEventType_openFog, "reveal {tile:targetTileId} within {number:range}", static (scripts, action) => scripts.Reveal(action)),
        new(GameEventType_openFog, "reveal {who} within {number:range}", static (scripts, action) => scripts.Reveal(action)),
        new(GameEventType_showTileTips, "mark {tiles:tileIdxs} {'Prefabs/targetMark_r':tip_prefab} [with {template:tip_prefab}]", static (scripts, action) => scripts.Mark(action)),
        new(GameEventType_Animation, "show {template:animaPrefab} at {tile:targetTileId} [stays {yes:notDestroy}] [sound {clip:audioName}]", static (scripts, action) => scripts.ShowOnTile(action)),
        new(GameEventType_PiecesAnimation, "show {template:animaPrefab} on {units:target_pieces} [stays {yes:notDestroy}] [sound {clip:audioName}]",
            static (scripts, action) => scripts.ShowOnUnits(action)),
        new(GameEventType_remove_effect, "clear at {tile:targetTileId}", static (scripts, action) => scripts.ClearTile(action)),
        new(GameEventType_RemovePiecesAnimation, "clear on {units:target_pieces}", static (scripts, action) => scripts.ClearUnits(action)),
        new(GameEventType_playAudio, "sound {clip:audioName}", static (scripts, action) => scripts.Play(action)),
        new(GameEventType_openBlackEdge, "open bars", static (scripts, _) => scripts.OpenBars()),
        new(GameEventType_closeBlackEdge, "close bars", static (scripts, _) => scripts.CloseBars()),
        new(GameEventType_Null, "wait {seconds}", static (_, _) => { }),

        // Actions that bring, remove or hand over units
        new(GameEventType_AddTroop, "bring {unit:PiecesId} {tile:targetTileId} {side:playerId} [rank {rank:piecesLv}] [general {general:generalIdx} {number:generalLevel}] "
            + "[from {tile:startShowTileId}] [holds {0byte:aimode} {here:defendTile}] [plan {plan:aiName}] [marches {march}] [tag {name:tag}] [ready {yes:actionAble}] "
            + "[legion {legion:legionId}] [leads {yes:isLegionMaster}]", static (scripts, action) => scripts.addTroop(action)),
        new(GameEventType_removePieces, "remove {who}", static (scripts, action) => scripts.Remove(action)),
        new(GameEventType_ChangePlayer, "give {who} to {side:playerId}", static (scripts, action) => scripts.Give(action)),
        new(GameEventType_AiToPlayerContral, "take over {who}", static (scripts, action) => scripts.TakeOver(action)),

        // Actions that change units and their orders
        new(GameEventType_ChangeShiqi, "morale {number:num} for {who}", static (scripts, action) => scripts.ChangeMorale(action)),
        new(GameEventType_ChangeRank, "rank {number:num} for {who}", static (scripts, action) => scripts.ChangeRank(action)),
        new(GameEventType_AddBuff, "effect {buff:buffId} for {who} {number:stayTurnNums} turns", static (scripts, action) => scripts.Affect(action)),
        new(GameEventType_swapAi, "let {who} attack {1byte:aimode}", static (scripts, action) => scripts.ChangeMode(action)),
        new(GameEventType_swapAi, "let {who} hold {0byte:aimode} [at {tile:defendTile}]", static (scripts, action) => scripts.ChangeMode(action)),
        new(GameEventType_ChangeAi, "send {who} to {tile:targetTileId} {'march_and_fight':aiName}", static (scripts, action) => scripts.ChangePlan(action)),
        new(GameEventType_ChangeAi, "plan {plan:aiName} for {who}", static (scripts, action) => scripts.ChangePlan(action)),
        new(GameEventType_ChangeProductId, "recruits {plans} in {who}", static (scripts, action) => scripts.ChangeRecruits(action)),
        new(GameEventType_ChangeProductId, "recruits {plans} {yes:isGlobal}", static (scripts, action) => scripts.ChangeRecruits(action)),

        // Actions that end the battle
        new(GameEventType_Surrender, "surrender {dialogue:cinemaIdx}", static (scripts, action) => scripts.Surrender(action)),
        new(GameEventType_GameEnd, "win {yes:iswin}", static (scripts, action) => scripts.End(action)),
        new(GameEventType_GameEnd, "lose {no:iswin}", static (scripts, action) => scripts.End(action)),
    ];

    /// <summary>The kind of action with this number; null if there is none, as in a damaged file.</summary>
    public static ScriptAction? Of(GameEvent.GameEventType kind) => Array.Find(All, action => action.Kind == kind);
}
