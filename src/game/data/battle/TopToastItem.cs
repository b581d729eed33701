namespace vorn.Common;

/// <summary>A message that waits for its turn at the top of the screen.</summary>
public sealed class TopToastItem(string des)
{
    [Outside] public string m_des = des;
}
