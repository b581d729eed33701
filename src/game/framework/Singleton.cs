namespace vorn;

/// <summary>A component that exists only once. A second one removes its whole object at once; when the first is destroyed, a new one may follow.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>
{
    static T? s_instance;

    /// <summary>The living instance; null if there is none.</summary>
    public static T? s_Instance
    {
        get => s_instance.Alive() ? s_instance : null;
        protected set => s_instance = value;
    }

    public static bool s_InstanceExists => s_instance.Alive();

    /// <summary>Raised when a new instance has woken and can be used.</summary>
    public static event Action? InstanceSet;

    protected override void WakeStep()
    {
        if (s_InstanceExists)
        {
            Object.Destroy();
            return;
        }
        s_instance = (T)this;
        InstanceSet?.Invoke();
    }

    protected override void DestroyStep()
    {
        if (s_instance == this) s_instance = null;
    }
}
