public sealed partial class PieceManager
{
    public PiecesLogic? createPieces(int piecesId, int playerId) => createPieces(GameConfigData.mPiecesConfig[piecesId], playerId);

    /// <summary>Creates a unit of this kind and adds it to its player's list, but not to the board. Null if the kind has no template.</summary>
    public PiecesLogic? createPieces(PiecesConfig row, int playerId)
    {
        if (row.mPrefabPath.Length == 0)
        {
            World.Current.Log.Error("单位预制体路径为空");
            return null;
        }
        var made = AssetBundleManage.Instance.getPieceObject(row.mPrefabPath);
        if (made?.Get<PiecesLogic>() is not { } unit)
        {
            World.Current.Log.Error("创建单位失败，你实例化单位的预制体不包含PiecesLogic脚本!,预制体路径=" + row.mPrefabPath);
            made?.Destroy();
            return null;
        }
        Register(unit, playerId);
        return unit;
    }
}
