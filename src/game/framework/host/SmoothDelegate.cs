namespace vorn;

/// <summary>Tells its listeners a way in space; the touch gestures raise it.</summary>
[Outside]
public sealed class SmoothDelegate
{
    Action<Vector3>? listeners;

    public void AddListener(Action<Vector3> listener) => listeners += listener;
    public void RemoveListener(Action<Vector3> listener) => listeners -= listener;
    public void Invoke(Vector3 way) => listeners?.Invoke(way);
}
