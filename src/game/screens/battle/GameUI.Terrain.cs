using System.Globalization;

/// <summary>What the ground of the chosen tile does to each class of troops, one column each. The class of the unit on the tile is highlighted.</summary>
public sealed partial class GameUI
{
    static readonly Colour better = Colour.Parse("#9FCB7A"), worse = Colour.Parse("#F0806A"), same = Colour.Parse("#7D6B50"), own = Colour.Parse("#F6D58A"), others = Colour.Parse("#A98F63");

    static readonly (pieces_type Type, string Name)[] troopClasses =
    [
        (pieces_type.pieces_type_infantry, "key_infantry"), (pieces_type.pieces_type_mountedUnit, "key_horse"), (pieces_type.pieces_type_rangedUnit, "key_air"),
        (pieces_type.pieces_type_siegeMachine, "key_actillery"), (pieces_type.pieces_type_navy, "key_navy"),
    ];

    [Control("Canvas/Panel/chosen/terrain_buf")] SceneObject m_terrain_buf = null!;

    /// <summary>Shows the picture of the ground. If the type is unknown (below 0), plain land is shown.</summary>
    public void flushMapIcon(int type) =>
        m_terrain_buf.Get<Image>("UI_map/Icon").Sprite = GameConfigData.mTypechian[type < 0 ? pieces_type.piece_type_land : (pieces_type)type].icon;

    /// <param name="tile">The tile whose ground is explained; null hides the table.</param>
    public void flushTerrainBuffInfo(BoardTileLogic? tile)
    {
        m_terrain_buf.Active = tile != null;
        if (tile == null) return;
        var (kind, affects) = GroundOf(tile);
        // Highlight the class of the unit that stands here, so that the player finds its column at once.
        var standing = SeenOn(tile) is { } unit && !unit.isBuildPiece() ? Global.getMainPieceType(unit.getPieceType()) : (pieces_type?)null;
        flushMapIcon((int)kind.mType);
        m_terrain_buf.Get<Text>("UI_map/Text").Content = kind.mName;
        var isPlain = !troopClasses.Any(column => affects?.GetValueOrDefault(column.Type) is [not 0, _] or [_, not 0]);
        m_terrain_buf.Find("plain")!.Active = isPlain;
        m_terrain_buf.Get<Image>("plain").Sprite = m_terrain_buf.Get<Image>("UI_map/Icon").Sprite;
        m_terrain_buf.Find("attack")!.Active = m_terrain_buf.Find("defence")!.Active = !isPlain;
        for (var i = 0; i < troopClasses.Length; i++)
        {
            var (type, name) = troopClasses[i];
            var column = m_terrain_buf.Find("row_" + i)!;
            // Ships have a column only at sea.
            column.Active = !isPlain && (type != pieces_type.pieces_type_navy || tile.IsSea());
            if (!column.Active) continue;
            var (attack, defence) = affects?.GetValueOrDefault(type) is [var first, var second] ? (first, second) : (0, 0);
            var isClosed = kind == tile.mTile.Ground && IsClosedTo(type, kind);
            column.Get<Image>("Icon").Colour = standing == type ? own : isClosed ? same : others;
            Show("atk", attack);
            Show("def", defence);
            column.Get<HoverHint>()!.m_words = isClosed ? Msg.getMsgByKey("key_noWay", Msg.getMsgByKey(name)) : $"{Msg.getMsgByKey(name)}   {BonusWords(attack, defence)}";

            void Show(string line, int bonus)
            {
                var text = column.Get<Text>(line);
                text.Content = isClosed ? "×" : bonus.ToString("+0;-0;0", CultureInfo.InvariantCulture);
                text.Colour = bonus > 0 ? better : bonus < 0 || isClosed ? worse : same;
            }
        }
    }

    /// <summary>True when no troops of this class can enter such ground.</summary>
    static bool IsClosedTo(pieces_type troops, PiecesConfig ground) =>
        GameConfigData.mPiecesConfig.Values.Where(row => row.m_canShowInTroop && Global.getMainPieceType(row.mType) == troops).All(row => row.moveLimitContains((int)ground.mType));

    /// <summary>True when this unit of the player cannot enter such ground. Ships are left out.</summary>
    static bool IsClosedTo(PiecesLogic unit, PiecesConfig ground) => !unit.IsAi() && !unit.isBuildPiece() && !unit.isNavy() && unit.ConfigData.moveLimitContains((int)ground.mType);

    static string BonusWords(int attack, int defence)
    {
        return string.Join("  ", new[] { Words("key_hexInfoAtk", attack), Words("key_hexInfoDef", defence) }.Where(static words => words.Length > 0));

        static string Words(string key, int bonus) => bonus == 0 ? "" : $"{Msg.getMsgByKey(key)} {PercentText.Signed(bonus)}";
    }

    /// <summary>
    /// The kind of ground that counts on this tile, and its effects on troops. A fort or town counts before the ground below it, also for the unit that stands
    /// in it.
    /// </summary>
    static (PiecesConfig Kind, Table<pieces_type, int[]>? Affects) GroundOf(BoardTileLogic tile)
    {
        if (tile.mPiecesLogic is [.., var last] && last.isBuildPiece() && last.isShow()
            && GameConfigData.mTerrainAffect.TryGetValue((int)last.ConfigData.mType, out var building)) return (last.ConfigData, building);
        var ground = tile.mTile.Ground;
        return (ground, GameConfigData.isPieceTypeOf(pieces_type.pieces_type_map, ground) ? GameConfigData.mTerrainAffect.GetValueOrDefault((int)ground.mType) : null);
    }
}
