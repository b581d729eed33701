namespace vorn.Common;

/// <summary>The tree of kinds: swordsmen are infantry, infantry is a land force.</summary>
public static partial class GameConfigData
{
    /// <summary>Whether a unit is of a kind or of one below it.</summary>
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
