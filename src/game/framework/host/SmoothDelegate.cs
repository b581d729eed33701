namespace vorn;

/// <summary>Tells its listeners how far something has moved in space. Nothing in the game does: the camera moves without it.</summary>
[Outside]
public sealed class SmoothDelegate
{
    Action<Vector3>? listeners;

    public void AddListener(Action<Vector3> listener) => listeners += listener;
    public void RemoveListener(Action<Vector3> listener) => listeners -= listener;
    public void Invoke(Vector3 way) => listeners?.Invoke(way);
}
