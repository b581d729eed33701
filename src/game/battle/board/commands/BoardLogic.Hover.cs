/// <summary>What a click would do: the tile under the pointer is marked, and beside a target stands what the blow would cost both.</summary>
public sealed partial class BoardLogic
{
    const string HoverMark = "Prefabs/hover", BlowMark = "Prefabs/blow_preview", Deadly = "value/losses";

    SceneObject? hoverMark, blowMark;
    int hoverState;

    /// <summary>The tile under the pointer while the player may act.</summary>
    public BoardTileLogic? HoveredTile { get; private set; }

    void Hover()
    {
        var input = World.Current.Input;
        // Before the pointer has moved it is nowhere.
        var mayAct = isTouchEnable && !isAiContral && mCurrentState == gameState.gameState_runing && input.Touches.Count == 0 && input.Pointer != default;
        var tile = mayAct ? TileAt(input.Pointer) : null;
        // What a click does also changes while the pointer rests, and the map may move below it.
        var unit = mCurSelectedTile?.getTopPieces();
        var state = HashCode.Combine(tile?.mTile.mIdx, input.Pointer, unit?.m_guid, unit?.State, unit?.mDecisionMoveTarget?.mTile.mIdx, tile?.getTopPieces()?.getCurHp());
        if (state == hoverState) return;
        hoverState = state;
        HoveredTile = IsTouchedUI() ? null : tile;
        Mark(ref hoverMark, HoverMark, HoveredTile);
        ShowBlow(HoveredTile);
    }

    void Mark(ref SceneObject? mark, string template, BoardTileLogic? tile)
    {
        if (tile == null)
        {
            if (mark != null) mark.Active = false;
            return;
        }
        mark ??= World.Current.Create(template, Object);
        if (mark == null) return;
        mark.Active = true;
        mark.Place.Position = tile.Place.Position;
    }

    void ShowBlow(BoardTileLogic? tile)
    {
        var attacker = mCurSelectedTile?.getTopPieces();
        var target = attacker != null && !attacker.IsAi() && tile != null && attacker.attackAbleTile.Contains(tile) ? tile.getAttackAblePieces(attacker) : null;
        Mark(ref blowMark, BlowMark, target == null ? null : tile);
        if (target == null || blowMark == null) return;
        // A unit that has chosen its way strikes from the end of it.
        var from = attacker!.State == pieces_state.decisionMove && attacker.mDecisionMoveTarget is { } goal ? goal : attacker.mBoardTileLogic!;
        var blow = attacker.AsIfOn(from, () => attacker.previewAttack(target));
        Write("damage", "value/attack", blow.Damage, target);
        Write("answer", "value/defence", blow.Answer, attacker);

        void Write(string part, string icon, float damage, PiecesLogic hurt)
        {
            if (blowMark.Find(part) is not { } place) return;
            place.GetBelow<SpriteView>()!.Sprite = damage >= hurt.getCurHp() ? Deadly : icon;
            place.GetBelow<WorldText>()!.Content = damage < 0.5f ? "0" : "-" + (int)MathF.Round(damage);
        }
    }
}
