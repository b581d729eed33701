namespace vorn.UI;

/// <summary>How the panel of a screen moves in when the screen opens, and out when it closes.</summary>
public enum dotweenType
{
    dotweenType_none = -1,

    /// <summary>The panel drops from above, from two thirds of the screen's height, and rises there again.</summary>
    dotweenType_upTodown = 0,

    /// <summary>The panel grows from nothing, and shrinks to nothing again.</summary>
    dotweenType_sale = 1,

    /// <summary>The panel comes from the left and leaves to the left.</summary>
    dotweenType_lTor = 2,

    /// <summary>The panel comes from the right and leaves to the right.</summary>
    dotweenType_rTol = 3,

    /// <summary>The panel drops a short way, quickly.</summary>
    fastUpToDown = 11,

    dotweenType_max = 12,
}
