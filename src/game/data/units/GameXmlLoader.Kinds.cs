namespace vorn.Common;

public static partial class GameXmlLoader
{
    public static void initPTypechian(Table<pieces_type, PTypechian> types)
    {
        types.Clear();
        var dangling = new Dictionary<int, TableException>();
        Each("TypeGroup", "Types", "item", row =>
        {
            var type = ReadType(row);
            if (!types.TryAdd((pieces_type)type.type, type)) throw row.Fault("id", $"{type.type} stands there twice");
            // The kind above this one may come later in the table, so the fault only counts if it never comes.
            if (type.previous >= 0 && !types.ContainsKey((pieces_type)type.previous))
                dangling.TryAdd(type.previous, row.Fault("previous", $"there is no type {type.previous}"));
        });
        foreach (var (parent, fault) in dangling)
            if (!types.ContainsKey((pieces_type)parent)) throw fault;
        foreach (var type in types.Values)
            if (type.previous >= 0) (types[(pieces_type)type.previous].mNext ??= []).Add(type.type);
    }

    static PTypechian ReadType(TableRow row)
    {
        var type = new PTypechian
        {
            type = row.Int("id"),
            mName = row.Text("name"),
            previous = row.Int("previous"),
            mHasNext = row.Flag("isGroup"),
            mSuppressIdx = row.Int("suppressIdx"),
            icon = row.Text("icon"),
        };
        foreach (var function in row.Text("specialFunction").Split(',', StringSplitOptions.RemoveEmptyEntries))
            type.addSpecialFun(row.ToInt("specialFunction", function));
        return type;
    }

    /// <summary>Reads what each kind of ground or building gives to the main classes of units, in percent of their attack and of their defence.</summary>
    public static void ParserTerrainAffectData(Table<int, Table<pieces_type, int[]>> effects) =>
        Fill(effects, "terrainAffect", "Terrain", "item", "id", (row, _) =>
        {
            var effect = new Table<pieces_type, int[]>();
            foreach (var unit in ConstantData.PIECES_TYPE) effect.Add(unit, row.Ints($"affect{(int)unit}"));
            return effect;
        });

    public static void ParserPieceFormationPosData(Table<int, PieceFormationPosData> formations) =>
        Fill(formations, "formationPos", "formationPos", "Piece", "id", (row, id) =>
        {
            var formation = new PieceFormationPosData { mPiecesIdx = id };
            foreach (var item in row.Children("Item"))
            {
                var places = ReadPlaces(item);
                if (!formation.mFormationPosData.TryAdd(places.mDirType, places)) throw item.Fault("dir", $"{(int)places.mDirType} stands there twice");
            }
            return formation;
        });

    static OneFormationPos ReadPlaces(TableRow row)
    {
        var direction = (PieceDirType)row.Int("dir");
        var places = row.Text("pos") is { Length: > 0 } text ? text.Split('|') : [];
        float[] x = new float[places.Length], y = new float[places.Length];
        for (var i = 0; i < places.Length; i++) (x[i], y[i]) = row.ToFloatPair("pos", places[i]);
        return new()
        {
            mDirType = direction,
            PosX = x.Length > 0 ? x : null,
            PosY = y.Length > 0 ? y : null,
            mOrderInLayer = row.IntsOrNone("orderInLayer"),
        };
    }
}
