/// <summary>
/// The placing of the player's own troops before the first turn, on tiles that the level marks for them. The troops clear no fog until it is
/// finished.
/// </summary>
public sealed class Deployment
{
    readonly BoardLogic board;
    readonly List<PiecesLogic> placed = [];

    /// <summary>The troops that the player has taken off the board, the last one at the end. Some may be back on it.</summary>
    readonly List<SpecialTroop> takenBack = [];

    /// <summary>The level's units whose generals come with the player's own troops, and the level that each general had there.</summary>
    readonly List<(PiecesLogic Unit, int General, int Level)> released = [];

    /// <summary>For a marked tile on the beach, the water tile beside it where a ship lies instead.</summary>
    readonly Dictionary<BoardTileLogic, BoardTileLogic> berths = [];

    internal Deployment(BoardLogic board)
    {
        this.board = board;
        board.setGameState(gameState.gameState_deploy);
        Brought = [.. board.Start.Troops.Distinct().Select(SpecialTroopManager.Instance.getTroopData).OfType<SpecialTroop>().Take(BoardData.TroopSlots)];
        foreach (var troop in Brought) board.troopTmpDic[troop.m_idx] = new(troop.m_idx, troop.getLevel(), troop.getExp(), troop.getHpPercent());
        foreach (var general in Brought.Select(static troop => LegionManager.Instance.GetGeneralIdByTroopId(troop.m_idx)).Where(static general => general >= 0))
        {
            if (LentGenerals.LeaderOf(general) is not { } lent || LentGenerals.IsNeeded(board.mBoardData, lent.mPiecesData)) continue;
            released.Add((lent, general, lent.GeneralLevel));
            lent.LoseGeneral();
        }
        foreach (var place in Brought.Any(IsShip) ? Marked : [])
            if (BerthBeside(place) is { } berth) berths.Add(place, berth);
    }

    /// <summary>All troops that the player has brought, on the board or not. Their order never changes.</summary>
    public IReadOnlyList<SpecialTroop> Brought { get; }

    /// <summary>The troops that are not on the board.</summary>
    public IReadOnlyList<SpecialTroop> Waiting => [.. Brought.Where(troop => UnitOf(troop) == null)];

    /// <summary>
    /// The troop that gets the next place if the player chooses none himself: the first one that finds a place on its own ground, otherwise the first one that finds
    /// any. Troops that he has taken back come last, or they would land on the same place again. Null when nobody who waits finds a place.
    /// </summary>
    public SpecialTroop? Next =>
        (from troop in Waiting
         let place = FreePlacesFor(troop).FirstOrDefault()
         where place != null
         orderby takenBack.Contains(troop), IsOwnGround(troop, place) descending, takenBack.LastIndexOf(troop)
         select troop).FirstOrDefault();

    /// <summary>The troops on the board, in the order in which they were placed.</summary>
    public IReadOnlyList<PiecesLogic> Placed => placed;

    /// <summary>The tiles where troops may be placed: those that the level marks, then the water tiles for ships.</summary>
    public IEnumerable<BoardTileLogic> Places => Marked.Concat(berths.Values);

    IEnumerable<BoardTileLogic> Marked => board.mPlayerDeployTile.Select(board.getTileDataByIdx).OfType<BoardTileLogic>();

    public BoardTileLogic? FreePlace => PlacesLeft > 0 ? Places.FirstOrDefault(IsFree) : null;

    /// <summary>How many more troops may be placed. The extra water tiles for ships do not raise the number that the level allows.</summary>
    public int PlacesLeft => board.mPlayerDeployTile.Count - placed.Count;

    /// <summary>True when the battle can begin: all troops are placed, or no tile is left that suits the others.</summary>
    public bool CanBegin => Next == null;

    /// <summary>The tiles where a click places a troop: the one that the player has chosen, or if that is null, the next one.</summary>
    public IEnumerable<BoardTileLogic> PlacesFor(SpecialTroop? chosen) =>
        chosen != null ? Places.Where(tile => CanPlace(chosen, tile)) : Next is { } next ? FreePlacesFor(next) : [];

    /// <summary>The free tiles on the troop's own ground. If there are none, all free tiles that suit it.</summary>
    IEnumerable<BoardTileLogic> FreePlacesFor(SpecialTroop troop) =>
        Places.Where(tile => PlacesLeft > 0 && IsFree(tile) && Suits(troop, tile)).GroupBy(tile => IsOwnGround(troop, tile)).MaxBy(static ground => ground.Key) ?? Enumerable.Empty<BoardTileLogic>();

    /// <summary>True for water if the troop is a ship, and for land if it is not.</summary>
    static bool IsOwnGround(SpecialTroop troop, BoardTileLogic tile) => IsShip(troop) == tile.IsSea();

    internal static bool IsShip(SpecialTroop troop) => GameConfigData.isPieceTypeOf(pieces_type.pieces_type_navy, troop.Row);

    /// <summary>True when the troop may be placed on this tile. Ships need water; they may lie on a beach only if no water is free beside it.</summary>
    bool Suits(SpecialTroop troop, BoardTileLogic tile) =>
        IsShip(troop) ? tile.IsSea() || board.mBoardData.CanShipsLie(tile.mTile) && !berths.ContainsKey(tile) : !berths.ContainsValue(tile);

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

    /// <summary>True when a troop can be put on this tile, wherever it is now. Another troop there changes places with it, or waits again.</summary>
    public bool CanPlace(SpecialTroop troop, BoardTileLogic tile)
    {
        if (!Places.Contains(tile) || !Suits(troop, tile)) return false;
        var unit = UnitOf(troop);
        return At(tile) is not { } other ? IsFree(tile) && (PlacesLeft > 0 || unit != null) : other != unit && (unit == null || Suits(other.mTroop!, unit.mBoardTileLogic!));
    }

    /// <summary>Puts a troop on a tile, wherever it is now; false if that is impossible.</summary>
    public bool Place(SpecialTroop troop, BoardTileLogic tile)
    {
        if (!CanPlace(troop, tile)) return false;
        var (from, other) = (UnitOf(troop)?.mBoardTileLogic, At(tile)?.mTroop);
        TakeBack(UnitOf(troop));
        TakeBack(At(tile));
        MakeUnit(troop, tile);
        if (from != null && other != null) MakeUnit(other, from);
        return true;
    }

    /// <summary>Makes the unit of a troop, with its general, and turned in the direction that the level wants. On water, soldiers become a ship.</summary>
    void MakeUnit(SpecialTroop troop, BoardTileLogic tile)
    {
        var user = board.mBoardData.getPlayerById(board.getUserPlayerId())!;
        if (board.BuildPieces(troop.PiecesId, user.m_countryId, user.m_id, tile, troop.m_idx) is not { } unit) return;
        unit.LegionId = LegionManager.Instance.TroopIsInLegion(troop.m_idx);
        if (LentGenerals.ComingWith(troop) is >= 0 and var general)
        {
            board.mBoardData.BringGeneral(general);
            unit.addGeneral(general);
        }
        unit = PiecesExtendSeaLandChange.changeToNavyOrLand(unit) ?? unit;
        unit.mTroop = troop;
        unit.ShowActionFlag(false);
        unit.setDirection(unit.mInitDirection);
        unit.show();
        placed.Add(unit);
    }

    /// <summary>Places all remaining troops automatically, each on a tile that suits its way of fighting.</summary>
    public void PlaceAll()
    {
        var ground = SetupGround.Of(board.mBoardData, Marked.Where(IsFree).Select(static tile => tile.mTile));
        var posts = ground.Fill(Waiting, board.Start.StrengthOf).Take(PlacesLeft).ToList();
        foreach (var (troop, tile) in new Formation(board, [.. Places.Where(IsFree)]).For(Waiting, posts)) Place(troop, tile);
        // A ship may still lie beside a beach on which the player has put somebody himself.
        foreach (var troop in Waiting)
            if (FreePlacesFor(troop).FirstOrDefault() is { } left) Place(troop, left);
    }

    /// <summary>Takes a troop off the board, back to those waiting. Null does nothing.</summary>
    public void TakeBack(PiecesLogic? unit)
    {
        if (unit == null || !placed.Remove(unit)) return;
        takenBack.Add(unit.mTroop!);
        unit.mBoardTileLogic?.removePieces(unit);
        PieceManager.mInstance?.removePiece(unit, 0);
    }

    /// <summary>Ends the placing and begins the battle. Troops without a tile stay at home.</summary>
    public void Begin()
    {
        foreach (var left in Waiting)
        {
            board.troopTmpDic.Remove(left.m_idx);
            if (Array.IndexOf(board.mBoardData.m_troopIdxInGame, left.m_idx) is >= 0 and var slot) board.mBoardData.addSpecialTroop(slot, Global.invalid);
        }
        // A general whose troop stays at home leads the level's unit after all.
        foreach (var (unit, general, given) in released.Where(static lent => LentGenerals.LeaderOf(lent.General) == null))
        {
            board.mBoardData.mBroughtGenerals.Remove(general);
            unit.addGeneral(general);
            unit.GeneralLevel = given;
        }
        // Without such a unit he stays at home with his troop.
        board.mBoardData.mUsedGeneral.RemoveAll(static general => LentGenerals.LeaderOf(general) == null);
        foreach (var unit in placed)
        {
            board.AddSight(unit.mBoardTileLogic!, unit);
            if (board.Start.Mode == GameMode.GAME_MODE_CHALLENGE) PlayerData.AddChallengeModeUseTroopId(unit.TroopId);
            Global.OnEventTDU("tro_use", "id," + unit.mPiecesData.mPiecesIdx);
            Global.OnEventTDU("gen_use", "id," + unit.GeneralIdx);
            DailyTaskManager.Instance.collectWillSaveDeployGeneralCount();
        }
        if (board.Start is { Chapter: game_ChapterState.game_ChapterOne, Level: >= 3 and <= 5 and var level }) Global.OnEventTDU($"legion_use_1v{level + 1}", "param,1");
        board.deployEnd();
    }
}
