/// <summary>What science gives to units. Until there is a science tree everybody has its beginnings: the ten kinds of troops of the first rank.</summary>
public static class ScienceManager
{
    const int FirstRank = 1;

    static readonly HashSet<pieces_type> firstKinds =
    [
        pieces_type.pieces_type_sowrdman, pieces_type.pieces_type_spearman, pieces_type.pieces_type_horseman, pieces_type.pieces_type_cavalry,
        pieces_type.pieces_type_archer, pieces_type.pieces_type_skirmisher, pieces_type.pieces_type_ballista, pieces_type.pieces_type_catapult,
        pieces_type.pieces_type_quinquereme, pieces_type.pieces_type_missileTrireme,
    ];

    public static void init(BoardLogic board) => _ = board;

    /// <summary>What it adds to attack, defence or strength of a kind of unit.</summary>
    public static float piecesAttributeValue(FormulaType formula, pieces_type type, int playerId) => 0;

    /// <summary>The highest rank in which a kind of unit can be recruited.</summary>
    public static int getQualityRank(pieces_type type) => FirstRank;

    /// <summary>The ranks with which the player's new units of a kind begin.</summary>
    public static int getScienceLevelVal(pieces_type type) => 0;

    public static List<int> getUnlockPieceIdList() => [.. from row in GameConfigData.mPiecesConfig where IsUnlocked(row.Value) select row.Key];

    public static bool getUnlockPieceIdListByid(int piecesId) => GameConfigData.mPiecesConfig.TryGetValue(piecesId, out var row) && IsUnlocked(row);

    static bool IsUnlocked(PiecesConfig row) => row.mQualityRank == FirstRank && firstKinds.Contains(row.mType);
}
