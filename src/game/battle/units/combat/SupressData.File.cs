using System.Globalization;

/// <summary>
/// Writes and reads the table of strong and weak kinds as a file for spreadsheets, to balance the kinds of units. It has a row and a column for each
/// kind.
/// </summary>
public sealed partial class SupressData
{
    const string Corner = "单位类型";

    [Outside] static string SheetPath => Path.Combine(Global.mWritePath, "supressdata.csv");

    /// <summary>Writes the table to a file. Kinds that are new since the table was made have -1 everywhere.</summary>
    [Outside] public void exportSupressData()
    {
        var kinds = new Table<pieces_type, PTypechian>();
        GameXmlLoader.initPTypechian(kinds);
        var names = kinds.Values.Where(static kind => kind.mSuppressIdx >= 0).OrderBy(static kind => kind.mSuppressIdx).Select(static kind => kind.mName).ToArray();
        if (m_piecesSupressData is not { Length: > 0 } matrix) return;
        var side = (int)MathF.Sqrt(matrix.Length);
        var lines = names.Select((name, row) => Line([name, .. names.Select((_, column) => row < side && column < side ? matrix[row * side + column].ToString(CultureInfo.InvariantCulture) : "-1")]));
        World.Current.Log.Info(Global.mWritePath);
        FileUtils.WriteFileByStr(SheetPath, string.Join(Environment.NewLine, [Line([Corner, .. names]), .. lines]));

        static string Line(IEnumerable<string> cells) => string.Join(',', cells) + ",";
    }

    /// <summary>Reads the table from the file. If a row is wrong, nothing is changed.</summary>
    [Outside] public void ImportSupressData()
    {
        if (FileUtils.GetTxtFileContent(SheetPath) is not { } text) return;
        var log = World.Current.Log;
        var rows = text.TrimEnd('\r', '\n').ReplaceLineEndings("\n").Split('\n')[1..];
        if (rows.Length == 0) return;
        var matrix = new float[rows.Length * rows.Length];
        for (var row = 0; row < rows.Length; row++)
        {
            log.Info("行数据=" + rows[row]);
            // A row has its name before the numbers, and ends with a comma.
            var cells = rows[row].Split(',');
            if (cells.Length != rows.Length + 2)
            {
                log.Error("行数=" + (rows.Length + 2));
                log.Error("列数=" + cells.Length);
                log.Error("数据有误-行号=" + (row + 1));
                return;
            }
            for (var column = 0; column < rows.Length; column++)
            {
                if (float.TryParse(cells[column + 1], CultureInfo.InvariantCulture, out var factor)) matrix[row * rows.Length + column] = factor;
                else log.Warning($"数据有误-行号={row + 1}-列号={column + 1}");
            }
        }
        m_piecesSupressData = matrix;
    }
}
