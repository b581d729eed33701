using System.Globalization;

/// <summary>What the chosen tile does to each class of troops.</summary>
public sealed partial class GameUI
{
    const float OthersAlpha = 0.6f;

    static readonly (pieces_type Type, string Name)[] troopClasses =
    [
        (pieces_type.pieces_type_infantry, "key_infantry"), (pieces_type.pieces_type_mountedUnit, "key_horse"), (pieces_type.pieces_type_rangedUnit, "key_air"),
        (pieces_type.pieces_type_siegeMachine, "key_actillery"), (pieces_type.pieces_type_navy, "key_navy"),
    ];

    [Control("Canvas/Panel/chosen/terrain_buf")] SceneObject m_terrain_buf = null!;

    /// <summary>The picture of the ground that was chosen; plain land if nobody knows.</summary>
    public void flushMapIcon(int type) =>
        m_terrain_buf.Get<Image>("UI_map/Icon").Sprite = GameConfigData.mTypechian[type < 0 ? pieces_type.piece_type_land : (pieces_type)type].icon;

    /// <param name="tile">Without one nothing is shown.</param>
    public void flushTerrainBuffInfo(BoardTileLogic? tile)
    {
        m_terrain_buf.Active = tile != null;
        if (tile == null) return;
        var (kind, affects) = GroundOf(tile);
        // Who stands there finds his own line at once.
        var standing = SeenOn(tile) is { } unit && !unit.isBuildPiece() ? Global.getMainPieceType(unit.getPieceType()) : (pieces_type?)null;
        flushMapIcon((int)kind.mType);
        m_terrain_buf.Get<Text>("UI_map/Text").Content = kind.mName;
        for (var i = 0; i < troopClasses.Length; i++)
        {
            var (type, name) = troopClasses[i];
            var line = m_terrain_buf.Find("row_" + i)!;
            var values = affects?.GetValueOrDefault(type);
            line.Active = values is [not 0, _] or [_, not 0];
            if (!line.Active) continue;
            line.Get<FadeGroup>()!.Alpha = standing == null || standing == type ? 1 : OthersAlpha;
            line.Get<Text>("name").Content = Msg.getMsgByKey(name);
            line.Get<Text>("txt_terrain_buf").Content = string.Create(CultureInfo.InvariantCulture,
                $"{Msg.getMsgByKey("key_hexInfoAtk")} {values![0]:+0;-0;+0}%  {Msg.getMsgByKey("key_hexInfoDef")} {values[1]:+0;-0;+0}%");
        }
    }

    /// <summary>A fortification or town decides before the ground below it, also for the unit that stands in it.</summary>
    static (PiecesConfig Kind, Table<pieces_type, int[]>? Affects) GroundOf(BoardTileLogic tile)
    {
        if (tile.mPiecesLogic is [.., var last] && last.isBuildPiece() && last.isShow()
            && GameConfigData.mTerrainAffect.TryGetValue((int)last.ConfigData.mType, out var building)) return (last.ConfigData, building);
        var ground = GameConfigData.mPiecesConfig[tile.mTile.mPieces[^1].mPiecesIdx];
        return (ground, GameConfigData.isPieceTypeOf(pieces_type.pieces_type_map, ground) ? GameConfigData.mTerrainAffect.GetValueOrDefault((int)ground.mType) : null);
    }
}
