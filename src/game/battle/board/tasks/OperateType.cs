namespace vorn.Common;

/// <summary>How an objective goes together with the others: all of them, or one is enough.</summary>
public enum OperateType
{
    type_none = -1,
    type_and = 0,
    type_or = 2,
}
