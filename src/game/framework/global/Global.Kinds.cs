namespace vorn;

/// <summary>Finds the main class or group of a kind of unit, building or ground, in the tree of kinds.</summary>
public static partial class Global
{
    /// <summary>The main class of a unit, such as infantry. For buildings and ground it is the group right below the root of the tree.</summary>
    public static pieces_type getMainPieceType(pieces_type type)
    {
        if (ConstantData.PIECES_TYPE.Contains(type)) return type;
        var at = Above(type);
        if ((int)at < 3) return at;
        while (true)
        {
            var above = Above(at);
            if (ConstantData.PIECES_TYPE.Contains(above)) return above;
            if ((int)above <= 2) return at;
            at = above;
        }
    }

    /// <summary>The topmost kind above this one in the tree of kinds.</summary>
    [Outside] public static pieces_type getMainPieceTypeThree(pieces_type type)
    {
        while (Above(type) is >= 0 and var above) type = above;
        return type;
    }

    /// <summary>The name of the group to which a kind belongs, as the player reads it.</summary>
    [Outside] public static string getMainTypeName(pieces_type type)
    {
        var group = Above(type);
        for (var at = group; (int)at > 2; at = Above(at)) group = at;
        return GameConfigData.mTypechian.TryGetValue(group, out var kind) ? kind.mName : "";
    }

    static pieces_type Above(pieces_type type) => (pieces_type)GameConfigData.mTypechian[type].previous;
}
