/// <summary>
/// Shows what a click would do. It marks the tile under the pointer, and shows the way to it and what happens there, or the damage that an attack
/// would do on both sides.
/// </summary>
sealed class Hover(BoardLogic board)
{
    const string UnderPointer = "Prefabs/hover", BlowMark = "Prefabs/blow_preview", Deadly = "value/losses", InReach = "markers/reachable", OutOfReach = "markers/pointed";

    const float AtFeet = 1.7f;

    /// <summary>The least width of the plate below the chances of an attack, and its width for each letter, so that long numbers fit on it.</summary>
    const float NarrowPlate = 3.3f, PlateForLetter = 0.32f;

    readonly List<SceneObject> way = [];
    readonly EnemyReach reach = new(board);
    readonly Ghost ghost = new(board);

    SceneObject? tileMark, blowMark;
    BoardTileLogic? pointed, origin;
    int seen;

    /// <summary>The unit whose chosen way is hidden while another way is shown.</summary>
    PiecesLogic? wayHiddenOf;

    public void Step()
    {
        reach.Step();
        var input = World.Current.Input;
        // The pointer's position is unknown until it has moved once. The tile is looked up each time, because panels can open below a resting
        // pointer.
        var mayLook = board.isTouchEnable && !board.IsComputersTurn && input.Touches.Count == 0 && input.Pointer != default;
        var tile = mayLook && !BoardLogic.IsTouchedUI() ? board.TileAt(input.Pointer) : null;
        // A click can also get another meaning while the pointer rests, for example when the map moves below it.
        var state = HashCode.Combine(StateOf(board.mCurSelectedTile?.Chosen), StateOf(tile), board.RashBlow.Asked);
        if (state == seen) return;
        seen = state;
        ShowDeed(tile);
    }

    /// <summary>A number that changes whenever a click with this unit selected gets another meaning.</summary>
    static int StateOf(PiecesLogic? chosen) => HashCode.Combine(chosen?.m_guid, chosen?.State, chosen?.mDecisionMoveTarget?.mTile.mIdx, chosen?.IsMoved, chosen?.IsAttacked);

    /// <summary>A number that changes whenever a click on this tile gets another meaning.</summary>
    int StateOf(BoardTileLogic? tile)
    {
        var side = tile == null || board.mCurSelectedTile?.Chosen == null ? null : board.SidePointedAt(tile);
        return HashCode.Combine(tile?.mTile.mIdx, tile?.getTopPieces()?.getCurHp(), side?.mTile.mIdx);
    }

    void ShowDeed(BoardTileLogic? tile)
    {
        HideWay();
        Mark(ref tileMark, UnderPointer, tile);
        var unit = board.mCurSelectedTile?.Chosen;
        var deed = unit == null || unit.IsAi() || tile == null || tile == board.mCurSelectedTile ? TapDeed.Select : board.mCurSelectedTile!.DeedOf(tile);
        var place = deed == TapDeed.GoAndAttack ? unit!.PlaceToStrike(tile!, board.SidePointedAt(tile!)) : null;
        if (deed == TapDeed.Aim) ShowWay(unit!, tile!);
        else if (place != null && (unit!.State == pieces_state.selected || place != unit.mDecisionMoveTarget)) ShowWay(unit, place);
        else if (deed == TapDeed.Attack) PutAwayChosenWay(unit!);
        ShowSign(SignOf(deed, unit, tile));
        // The frame of the tile shows whether the selected unit can move there.
        if (tileMark?.Get<ThingView>() is { } frame) frame.Thing = deed is TapDeed.Aim or TapDeed.Go ? InReach : OutOfReach;
        ghost.Show(unit, place, tile);
        var from = deed == TapDeed.GoAndAttack ? place : deed == TapDeed.Attack ? board.mCurSelectedTile : null;
        (pointed, origin) = (tile, from);
        ShowBlow(unit, tile, from);
        board.mGameUI?.TellOf(tile, deed, from);
        // During the preview of an attack, the enemy's own marks would only disturb.
        reach.Look(from == null ? tile : null);
    }

    /// <summary>The picture beside the marked tile, such as a flag for capturing; null if the marks on the board are enough.</summary>
    static string? SignOf(TapDeed deed, PiecesLogic? unit, BoardTileLogic? tile) => deed switch
    {
        TapDeed.Aim or TapDeed.Go when unit!.WouldCapture(tile!) => "command/capture",
        TapDeed.Aim or TapDeed.Go when PiecesExtendSeaLandChange.IsWillSeaLandChange(unit!, tile!) => "command/embark",
        TapDeed.Go => "command/move",
        _ => null,
    };

    void ShowSign(string? picture)
    {
        if (tileMark?.Find("sign") is not { } sign) return;
        sign.Active = picture != null;
        if (picture != null && sign.Find("icon")?.Get<SpriteView>() is { } icon) icon.Sprite = picture;
    }

    void ShowWay(PiecesLogic unit, BoardTileLogic goal)
    {
        PutAwayChosenWay(unit);
        Markers.ShowWay(unit.WayTo(goal), way);
    }

    /// <summary>Hides the way that the player has chosen for this unit, while the pointer is where a click would do something else.</summary>
    void PutAwayChosenWay(PiecesLogic unit)
    {
        if (unit.State != pieces_state.decisionMove) return;
        unit.disAloneMoveAblePath();
        wayHiddenOf = unit;
    }

    void HideWay()
    {
        Markers.TakeBack(ConstantData.m_AloneMoveFlag, way);
        if (wayHiddenOf is { State: pieces_state.decisionMove } unit && unit.Alive()) unit.showMoveAlonePath();
        wayHiddenOf = null;
    }

    void Mark(ref SceneObject? mark, string template, BoardTileLogic? tile)
    {
        if (tile == null)
        {
            if (mark != null) mark.Active = false;
            return;
        }
        mark ??= World.Current.Create(template, board.Object);
        if (mark == null) return;
        mark.Active = true;
        mark.Place.Position = tile.Place.Position;
        Markers.LayOn(tile, mark);
    }

    /// <param name="from">The tile from which the unit would attack; null if a click would not attack.</param>
    void ShowBlow(PiecesLogic? attacker, BoardTileLogic? tile, BoardTileLogic? from)
    {
        var target = from == null ? null : tile!.getAttackAblePieces(attacker!);
        Mark(ref blowMark, BlowMark, target == null ? null : tile);
        if (target == null || blowMark == null) return;
        var blow = attacker!.previewAttack(target, from!);
        Write("damage", tile!, "value/attack", blow.Damage, target);
        Write("answer", from!, "value/defence", blow.Answer, attacker);
        // The number of whoever stands lower on the screen appears at his feet, because above him it would cover the other one.
        var ahead = from!.Place.Position.Z - tile!.Place.Position.Z;
        if (ahead != 0 && blowMark.Find(ahead < 0 ? "answer" : "damage") is { } lower) lower.Place.LocalPosition -= new Vector3(0, AtFeet, 0);
        WriteLuck("damage/luck", blow.Luck, (blow.Luck.MissChance, 0), target);
        // The answer to a missed blow is told instead of the chance that the answer itself misses, because it is the greater danger.
        WriteLuck("answer/luck", blow.AnswerLuck, blow.AfterMiss, attacker);
        FindRoom();

        void Write(string part, BoardTileLogic over, string icon, float damage, PiecesLogic hurt)
        {
            if (blowMark.Find(part) is not { } place) return;
            place.Place.Position = over.Place.Position;
            place.Get<SpriteView>("icon").Sprite = damage >= hurt.getCurHp() ? Deadly : icon;
            place.GetBelow<WorldText>()!.Content = Loss(damage, hurt);
        }
    }

    /// <summary>Moves the numbers of an attack so that they cover neither bars nor open texts nor each other.</summary>
    void FindRoom()
    {
        List<Shown> taken = [.. board.mGameUI?.Shown.Where(static shown => shown.Rank == Rank.Reading) ?? []];
        foreach (var part in blowMark!.Children)
        {
            var area = PlatesOf(part);
            // Pushed down by the upper bar, the numbers would cover the unit that they tell about.
            var isPushed = area.High.Y > Room.BetweenBars().High.Y;
            var place = Room.Find(part, Rank.Numbers, [area], Room.BetweenBars(), isPushed ? [.. taken, .. Fighters] : taken);
            part.Place.LocalPosition = new(World.Current.ScreenToLocal(blowMark, World.Current.ToScreen(part) + place.Low - area.Low), 0);
            taken.Add(new(place, Rank.Reading));
        }
    }

    static ScreenArea PlatesOf(SceneObject part)
    {
        var plate = ScreenArea.Of(part.Find("plate")!);
        return part.Find("luck") is { Active: true } luck ? plate.With(ScreenArea.Of(luck.Find("plate")!)) : plate;
    }

    /// <summary>The selected unit, the tile under the pointer, and the tile from which the unit would attack.</summary>
    IEnumerable<Shown> Fighters =>
        from tile in (BoardTileLogic?[])[board.CurSelectedTile, pointed, origin] where tile != null select new Shown(ScreenArea.OfUnit(tile.Object), Rank.Fight);

    /// <summary>
    /// What the player looks at before he clicks, so that other signs stay away from it: the selected unit, the tile under the pointer, the way
    /// there, and the numbers of an attack.
    /// </summary>
    public IEnumerable<Shown> LookedAt()
    {
        foreach (var fighter in Fighters) yield return fighter;
        foreach (var mark in way) yield return new(ScreenArea.OfMark(mark), Rank.Fight);
        if (blowMark is not { Active: true }) yield break;
        foreach (var part in blowMark.Children) yield return new(PlatesOf(part), Rank.Numbers);
    }

    /// <summary>Writes the chance of a critical hit, and the chance and the loss if the attacker misses.</summary>
    void WriteLuck(string part, Luck luck, (int Chance, float Damage) afterMiss, PiecesLogic hurt)
    {
        if (blowMark!.Find(part) is not { } line) return;
        var words = new List<string>();
        if (luck.CriticalChance > 0) words.Add($"{PercentText.Of(luck.CriticalChance)}: {Loss(luck.CriticalDamage, hurt)}");
        if (afterMiss.Chance > 0) words.Add($"{PercentText.Of(afterMiss.Chance)}: {Loss(afterMiss.Damage, hurt)}");
        line.Active = words.Count > 0;
        var content = line.GetBelow<WorldText>()!.Content = string.Join("   ", words);
        line.Find("plate")!.Place.LocalScale = new(Math.Max(NarrowPlate, content.Length * PlateForLetter), 1.1f, 1);
    }

    static string Loss(float damage, PiecesLogic hurt) => hurt.ShownLoss(damage) is > 0 and var loss ? "-" + loss : "0";
}
