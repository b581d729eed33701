namespace vorn.Common;

/// <summary>The six directions in which a unit can face.</summary>
public enum PieceDirType
{
    downRight = 0,
    downLeft = 1,
    left = 2,
    upLeft = 3,
    upRight = 4,
    right = 5,
}
