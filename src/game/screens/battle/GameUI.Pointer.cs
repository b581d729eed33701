/// <summary>What is told of the tile under the pointer, without a click.</summary>
public sealed partial class GameUI
{
    [Control("Canvas/pointerCard")] PointerCard pointerCard = null!;

    /// <param name="deed">What a click there would do.</param>
    /// <param name="from">Where the chosen unit would strike from, if it would.</param>
    internal void TellOf(BoardTileLogic? tile, TapDeed deed, BoardTileLogic? from) => pointerCard.Tell(tile == null ? "" : string.Join("\n", LinesOf(tile, deed)), tile, from);

    IEnumerable<string> LinesOf(BoardTileLogic tile, TapDeed deed)
    {
        var chosen = mBoardLogic.CurSelectedTile?.getTopPieces();
        var (kind, affects) = GroundOf(tile);
        if (SeenOn(tile) is { } unit)
        {
            var strength = unit.getMaxHp() > 0 && unit.IsOwnerKnown ? $"  {Strength(unit.getCurHp(), unit.getMaxHp())}" : "";
            yield return unit.ShownName + strength;
            if (NamesOfInfluences(unit) is { Length: > 0 } names) yield return names;
            if (!unit.isBuildPiece() && unit.PieceCampId != mBoardLogic.getUserCamp())
                yield return Msg.getMsgByKey("key_enemyReach", $"{unit.getMoveDistance() / Global.mDefaultMoveCost}", $"{unit.getAttackDistance()}");
        }
        if (!kind.mName.Equals(SeenOn(tile)?.ConfigData.mName, StringComparison.Ordinal)) yield return kind.mName + Bonus(affects, SeenOn(tile) ?? chosen);
        if (deed == TapDeed.Aim && chosen != null) yield return Msg.getMsgByKey("key_tileCost", $"{chosen.MovementTo(tile)}", $"{chosen.getMoveDistance()}");
        else if (deed == TapDeed.Go) yield return Msg.getMsgByKey("key_clickGoes");
        else if (deed is TapDeed.GoAndAttack or TapDeed.Attack) yield return Msg.getMsgByKey(deed == TapDeed.Attack ? "key_clickStrikes" : "key_clickGoesAndStrikes");
    }

    /// <summary>What the ground does to whoever stands there, or to whoever would go there.</summary>
    static string Bonus(Table<pieces_type, int[]>? affects, PiecesLogic? unit)
    {
        if (unit == null || unit.isBuildPiece() || unit.isMapData() || affects?.GetValueOrDefault(Global.getMainPieceType(unit.getPieceType())) is not { } values || values is [0, 0]) return "";
        return "  " + BonusWords(values[0], values[1]);
    }
}
