using System.Globalization;

/// <summary>What the chosen tile does to each class of troops.</summary>
public sealed partial class GameUI
{
    static readonly (pieces_type Type, string Name)[] troopClasses =
    [
        (pieces_type.pieces_type_infantry, "key_infantry"), (pieces_type.pieces_type_mountedUnit, "key_horse"), (pieces_type.pieces_type_rangedUnit, "key_air"),
        (pieces_type.pieces_type_siegeMachine, "key_actillery"), (pieces_type.pieces_type_navy, "key_navy"),
    ];

    [Control("Canvas/Panel/terrain_buf")] SceneObject m_terrain_buf = null!;

    public void flushTerrainBuffInfo(BoardTileLogic? tile)
    {
        var affects = tile == null ? null : AffectsOf(tile);
        var any = false;
        for (var i = 0; i < troopClasses.Length; i++)
        {
            var (type, name) = troopClasses[i];
            var line = m_terrain_buf.Child(i);
            var values = affects?.GetValueOrDefault(type);
            line.Active = values is [not 0, _] or [_, not 0];
            if (!line.Active) continue;
            any = true;
            line.Get<Text>("name").Content = Msg.getMsgByKey(name);
            line.Get<Text>("txt_terrain_buf").Content = string.Create(CultureInfo.InvariantCulture,
                $"{Msg.getMsgByKey("key_hexInfoAtk")} {values![0]:+0;-0;+0}%  {Msg.getMsgByKey("key_hexInfoDef")} {values[1]:+0;-0;+0}%");
        }
        m_terrain_buf.Active = any;
    }

    /// <summary>A fortification or town decides before the ground below it.</summary>
    static Table<pieces_type, int[]>? AffectsOf(BoardTileLogic tile)
    {
        if (tile.getTopPieces() is { } top && GameConfigData.isPieceTypeOf(pieces_type.pieces_type_building, top.ConfigData)
            && GameConfigData.mTerrainAffect.TryGetValue((int)top.ConfigData.mType, out var building)) return building;
        return tile.mTile.mPieces is [.., var last] && GameConfigData.mPiecesConfig[last.mPiecesIdx] is var row
            && GameConfigData.isPieceTypeOf(pieces_type.pieces_type_map, row) ? GameConfigData.mTerrainAffect.GetValueOrDefault((int)row.mType) : null;
    }
}
