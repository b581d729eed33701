namespace vorn.Common;

/// <summary>How main objectives combine: all of them are needed (and), or one of them is enough (or).</summary>
public enum OperateType
{
    type_none = -1,
    type_and = 0,
    type_or = 2,
}
