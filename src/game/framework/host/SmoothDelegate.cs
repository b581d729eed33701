namespace vorn;

/// <summary>Tells its listeners a way in space; the touch gestures raise it.</summary>
public sealed class SmoothDelegate
{
    Action<Vector3>? listeners;

    [Outside] public void AddListener(Action<Vector3> listener) => listeners += listener;
    [Outside] public void RemoveListener(Action<Vector3> listener) => listeners -= listener;
    [Outside] public void Invoke(Vector3 way) => listeners?.Invoke(way);
}
