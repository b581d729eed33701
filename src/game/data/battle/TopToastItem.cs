namespace vorn.Common;

/// <summary>A message that waits until it can be shown at the top of the screen.</summary>
[Outside]
public sealed class TopToastItem(string des)
{
    public string m_des = des;
}
