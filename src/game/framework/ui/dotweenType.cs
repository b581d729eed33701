namespace vorn.UI;

/// <summary>How a screen's panel comes and goes.</summary>
public enum dotweenType
{
    dotweenType_none = -1,

    /// <summary>Drops from two thirds of the screen's height above, and rises there again.</summary>
    dotweenType_upTodown = 0,

    /// <summary>Grows from nothing and shrinks to it.</summary>
    dotweenType_sale = 1,

    /// <summary>Enters from the left and leaves there.</summary>
    dotweenType_lTor = 2,

    /// <summary>Enters from the right and leaves there.</summary>
    dotweenType_rTol = 3,

    /// <summary>Drops a little way, quickly.</summary>
    fastUpToDown = 11,

    dotweenType_max = 12,
}
