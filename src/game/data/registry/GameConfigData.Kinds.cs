namespace vorn.Common;

/// <summary>Answers questions about the tree of kinds. For example, swordsmen are infantry, and infantry is a land force.</summary>
public static partial class GameConfigData
{
    /// <summary>True when a unit is of this kind, or of a kind below it in the tree.</summary>
    public static bool isPieceTypeOf(pieces_type type, PiecesConfig pc)
    {
        if (type == pc.mType) return true;
        if (mTypechian.TryGetValue(pc.mType, out var kind)) return LiesBelow(kind, type);
        World.Current.Log.Error("typeOf-error:" + pc.mName);
        return false;
    }

    public static bool isPieceTypeOf(pieces_type childType, pieces_type parentType) =>
        childType == parentType
        || mTypechian.TryGetValue(childType, out var kind) && mTypechian.ContainsKey(parentType) && LiesBelow(kind, parentType);

    static bool LiesBelow(PTypechian kind, pieces_type above)
    {
        for (; kind.previous >= 0; kind = mTypechian[(pieces_type)kind.previous])
            if (kind.previous == (int)above) return true;
        return false;
    }
}
