/// <summary>
/// The placing of the player's own troops before the first turn, on tiles that the level marks for them. The troops clear no fog until it is
/// finished.
/// </summary>
public sealed class Deployment
{
    readonly BoardLogic board;
    readonly List<SpecialTroop> waiting = [];
    readonly List<PiecesLogic> placed = [];

    /// <summary>For a marked tile on the beach, the water tile beside it where a ship lies instead.</summary>
    readonly Dictionary<BoardTileLogic, BoardTileLogic> berths = [];

    internal Deployment(BoardLogic board)
    {
        this.board = board;
        board.setGameState(gameState.gameState_deploy);
        foreach (var id in board.Start.Troops.Distinct())
        {
            if (waiting.Count == BoardData.TroopSlots || SpecialTroopManager.Instance.getTroopData(id) is not { } troop) continue;
            waiting.Add(troop);
            board.troopTmpDic[id] = new(id, troop.getLevel(), troop.getExp(), troop.getHpPercent());
            if (board.Start.Mode == GameMode.GAME_MODE_CHALLENGE) PlayerData.AddChallengeModeUseTroopId(id);
        }
        foreach (var place in waiting.Exists(IsShip) ? Marked : [])
            if (BerthBeside(place) is { } berth) berths.Add(place, berth);
    }

    /// <summary>The troops that have not been placed yet.</summary>
    public IReadOnlyList<SpecialTroop> Waiting => waiting;

    /// <summary>The troops on the board, in the order in which they were placed.</summary>
    public IReadOnlyList<PiecesLogic> Placed => placed;

    /// <summary>The tiles where troops may be placed: those that the level marks, then the water tiles for ships.</summary>
    public IEnumerable<BoardTileLogic> Places => Marked.Concat(berths.Values);

    IEnumerable<BoardTileLogic> Marked => board.mPlayerDeployTile.Select(board.getTileDataByIdx).OfType<BoardTileLogic>();

    public BoardTileLogic? FreePlace => HasRoom ? Places.FirstOrDefault(IsFree) : null;

    /// <summary>True when more troops may be placed. The extra water tiles for ships do not raise the number that the level allows.</summary>
    bool HasRoom => PlacesLeft > 0;

    public int PlacesLeft => board.mPlayerDeployTile.Count - placed.Count;

    /// <summary>True when the battle can begin: all troops are placed, or no tile is left that suits the others.</summary>
    public bool CanBegin => waiting.TrueForAll(troop => FreePlaceFor(troop) == null);

    BoardTileLogic? FreePlaceFor(SpecialTroop troop) => HasRoom ? Places.FirstOrDefault(tile => IsFree(tile) && Suits(troop, tile)) : null;

    public bool IsPlace(BoardTileLogic tile) => Places.Contains(tile);

    internal static bool IsShip(SpecialTroop troop) => GameConfigData.isPieceTypeOf(pieces_type.pieces_type_navy, troop.Row);

    /// <summary>True when at least one tile of the level suits this troop.</summary>
    public bool IsOfUse(SpecialTroop troop) => Places.Any(tile => Suits(troop, tile));

    /// <summary>True when the troop may be placed on this tile. Ships need water; they may lie on a beach only if no water is free beside it.</summary>
    public bool Suits(SpecialTroop? troop, BoardTileLogic tile) => troop == null
        || (IsShip(troop) ? tile.IsSea() || board.mBoardData.CanShipsLie(tile.mTile) && !berths.ContainsKey(tile) : !berths.ContainsValue(tile));

    /// <summary>The water tile beside a beach where a ship can lie: the one with most water around it. Null if there is none.</summary>
    BoardTileLogic? BerthBeside(BoardTileLogic place)
    {
        if (place.IsSea()) return null;
        var free = place.Around.OfType<BoardTileLogic>().Where(beside => beside.IsSea() && IsFree(beside) && !Places.Contains(beside));
        return free.MaxBy(WaterAround);
    }

    /// <summary>How many tiles beside this one are water.</summary>
    internal static int WaterAround(BoardTileLogic tile) => tile.Around.Count(static beside => beside?.IsSea() == true);

    static bool IsFree(BoardTileLogic tile) => tile.getTopPieces() is not { } top || top.isMapData();

    /// <summary>The placed troop on this tile; null if there is none.</summary>
    public PiecesLogic? At(BoardTileLogic tile) => tile.getTopPieces() is { } top && placed.Contains(top) ? top : null;

    /// <summary>The unit on the board that this troop has become; null while the troop waits.</summary>
    public PiecesLogic? UnitOf(SpecialTroop? troop) => troop == null ? null : placed.Find(unit => unit.mTroop == troop);

    /// <summary>Puts a troop on a tile, wherever it was before; false if that is impossible.</summary>
    public bool Put(SpecialTroop troop, BoardTileLogic tile) => UnitOf(troop) is { } unit ? Move(unit, tile) : Place(troop, tile);

    /// <summary>
    /// Places a troop with its general; false if that is impossible. A troop that was on the tile goes back to those waiting. On water, soldiers
    /// become a ship.
    /// </summary>
    public bool Place(SpecialTroop troop, BoardTileLogic tile)
    {
        var user = board.mBoardData.getPlayerById(board.getUserPlayerId())!;
        if (!waiting.Contains(troop) || !IsPlace(tile) || !Suits(troop, tile)) return false;
        if (At(tile) is { } other) TakeBack(other);
        if (!HasRoom || !IsFree(tile)) return false;
        if (board.BuildPieces(troop.PiecesId, user.m_countryId, user.m_id, tile, troop.m_idx) is not { } unit) return false;
        var legions = LegionManager.Instance;
        (unit.mTroop, unit.LegionId) = (troop, legions.TroopIsInLegion(troop.m_idx));
        if (legions.GetGeneralIdByTroopId(troop.m_idx) is >= 0 and var general && LentGenerals.Release(board, general))
        {
            board.mBoardData.BringGeneral(general);
            unit.addGeneral(general);
        }
        waiting.Remove(troop);
        placed.Add(unit);
        Settle(unit);
        return true;
    }

    /// <summary>Places all remaining troops automatically, each on a tile that suits its way of fighting.</summary>
    public void PlaceAll()
    {
        var ground = SetupGround.Of(board.mBoardData, Marked.Where(IsFree).Select(static tile => tile.mTile));
        var posts = ground.Fill(waiting, board.Start.StrengthOf).Take(PlacesLeft).ToList();
        foreach (var (troop, tile) in new Formation(board, [.. Places.Where(IsFree)]).For(waiting, posts)) Place(troop, tile);
        // A ship may still lie beside a beach on which the player has put somebody himself.
        foreach (var troop in waiting.ToArray())
            if (FreePlaceFor(troop) is { } left) Place(troop, left);
    }

    /// <summary>Moves a troop to another tile. If a troop is there already, the two change places.</summary>
    public bool Move(PiecesLogic unit, BoardTileLogic to)
    {
        if (!placed.Contains(unit) || unit.mBoardTileLogic is not { } from || from == to || !IsPlace(to)) return false;
        var other = At(to);
        if (other == null && !IsFree(to) || !Suits(unit.mTroop, to) || !Suits(other?.mTroop, from)) return false;
        if (other != null) to.removePieces(other);
        from.MoveTopTo(to);
        if (other != null)
        {
            from.addTopPieces(other);
            other.CurBoardTileLogic = from;
        }
        from.flushPieces();
        to.flushPieces();
        Settle(unit);
        if (other != null) Settle(other);
        return true;
    }

    /// <summary>Takes a troop off the board, back to those waiting.</summary>
    public bool TakeBack(PiecesLogic unit)
    {
        if (SpecialTroopManager.Instance.getTroopData(unit.TroopId) is not { } troop || !placed.Remove(unit)) return false;
        waiting.Add(troop);
        unit.mBoardTileLogic?.removePieces(unit);
        PieceManager.mInstance?.removePiece(unit, 0);
        return true;
    }

    /// <summary>Ends the placing and begins the battle. Troops without a tile stay at home.</summary>
    public void Begin()
    {
        foreach (var left in waiting)
        {
            board.troopTmpDic.Remove(left.m_idx);
            if (Array.IndexOf(board.mBoardData.m_troopIdxInGame, left.m_idx) is >= 0 and var slot) board.mBoardData.addSpecialTroop(slot, Global.invalid);
        }
        foreach (var unit in placed)
        {
            board.AddSight(unit.mBoardTileLogic!, unit);
            Global.OnEventTDU("tro_use", "id," + unit.mPiecesData.mPiecesIdx);
            Global.OnEventTDU("gen_use", "id," + unit.GeneralIdx);
            DailyTaskManager.Instance.collectWillSaveDeployGeneralCount();
        }
        if (board.Start is { Chapter: game_ChapterState.game_ChapterOne, Level: >= 3 and <= 5 and var level }) Global.OnEventTDU($"legion_use_1v{level + 1}", "param,1");
        board.deployEnd();
    }

    /// <summary>Turns a placed unit in the direction that the level wants, and changes soldiers into a ship on water, or back on land.</summary>
    void Settle(PiecesLogic unit)
    {
        unit.setDirection(unit.mInitDirection);
        if (PiecesExtendSeaLandChange.changeToNavyOrLand(unit) is not { } changed) return;
        placed[placed.IndexOf(unit)] = changed;
        changed.mTroop = unit.mTroop;
        changed.ShowActionFlag(false);
        changed.setDirection(changed.mInitDirection);
        changed.show();
    }
}
