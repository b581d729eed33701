namespace vorn;

/// <summary>A component that exists once. A second one removes its whole object; when the first is gone, the next may come.</summary>
public abstract class Singleton<T> : Component where T : Singleton<T>
{
    static T? s_instance;

    /// <summary>The living instance, or none.</summary>
    public static T? s_Instance
    {
        get => s_instance.Alive() ? s_instance : null;
        protected set => s_instance = value;
    }

    public static bool s_InstanceExists => s_instance.Alive();

    /// <summary>Raised when an instance registers itself.</summary>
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
