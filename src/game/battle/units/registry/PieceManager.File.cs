using System.Text;

/// <summary>The carried units' place in battle files. They stand on no tile, so no tile saves them.</summary>
public sealed partial class PieceManager
{
    /// <summary>Records read from a file that are no units yet.</summary>
    List<PiecesData>? pds;

    public static void saveLoadedToBuffer(BinaryWriter file)
    {
        var content = new MemoryStream();
        var writer = new BinaryWriter(content, Encoding.UTF8);
        var carried = m_instance?.mLoadedPieces ?? [];
        writer.Write(carried.Count);
        foreach (var unit in carried) unit.mPiecesData.saveToFile(writer);
        FileUtils.WriteDataToWriter(file, content);
    }

    public static void loadLoadedFromBuffer(BinaryReader file)
    {
        using var reader = file.ReadBlock();
        var records = new List<PiecesData>();
        for (var left = reader.ReadCount(sizeof(int)); left > 0; left--) records.Add(PiecesData.loadFromFile(reader));
        if (m_instance is { } registry) registry.pds = records;
    }

    /// <summary>Makes units of the records, when a saved battle goes on.</summary>
    public static void initLoadedPieces()
    {
        if (m_instance is not { pds: { } records } registry) return;
        registry.pds = null;
        foreach (var record in records)
        {
            if (PiecesLogic.createByPiecesData(record, null, registry.mBoardLogic) is not { } unit) continue;
            unit.CurBoardTileLogic = null;
            unit.Object.Active = false;
            registry.mLoadedPieces.Add(unit);
        }
    }
}
