namespace Platform;

public sealed partial class World
{
    readonly HashSet<SceneObject> kept = [];
    string? nextScene;
    SceneLoad? backgroundLoad;

    /// <summary>The name of the scene that is open.</summary>
    public string Scene { get; private set; } = "";

    /// <summary>
    /// Raised with the scene's name when its objects are awake and have not started yet.
    /// All who listened when the event began are called, in order, even if their objects were destroyed with the old scene.
    /// </summary>
    public event Action<string>? SceneLoaded;

    /// <summary>Opens a scene at the end of this frame. Code that runs in this frame still sees the old scene.</summary>
    public void LoadScene(string name)
    {
        nextScene = name;
        Changed();
    }

    /// <summary>Loads a scene while the present one goes on. It opens when it is ready, unless the result is told to wait.</summary>
    public SceneLoad LoadSceneInBackground(string name)
    {
        backgroundLoad = new SceneLoad(name);
        if (threads) Resources.LoadTemplateInBackground("Scenes/" + name);
        else Resources.Template("Scenes/" + name);
        return backgroundLoad;
    }

    /// <summary>Lets an object survive changes of scene, until it is destroyed by code.</summary>
    public void Keep(SceneObject survivor) => kept.Add(survivor);

    void ChangeScene()
    {
        if (backgroundLoad is { } load)
        {
            load.Step(Resources.TemplateIsReady("Scenes/" + load.Name));
            if (load.MayOpen)
            {
                nextScene ??= load.Name;
                backgroundLoad = null;
                load.Done = true;
            }
        }
        if (nextScene == null) return;
        var name = nextScene;
        nextScene = null;
        if (Resources.Template("Scenes/" + name) is not { } template)
        {
            Log.Error($"there is no scene \"{name}\"");
            return;
        }
        foreach (var root in roots.ToArray())
            if (!kept.Contains(root)) root.Destroy();
        Settle();
        Scene = name;
        var scene = TreeCopy.Of(template.Root);
        var newcomers = scene.Children.ToArray();
        foreach (var newcomer in newcomers) newcomer.SetParent(null, keepLocal: true);
        foreach (var newcomer in newcomers) AddRoot(newcomer);
        foreach (var newcomer in newcomers) Awaken(newcomer);
        foreach (var listener in SceneLoaded?.GetInvocationList() ?? [])
            Guarded((Action<string>)listener, listener => listener(name), listener => $"{listener.Method.DeclaringType?.Name} hears of the scene \"{name}\"");
        Settle();
    }
}

/// <summary>A scene that is being loaded. Its progress reaches 0.9 and stays there until the scene may open.</summary>
public sealed class SceneLoad(string name)
{
    public string Name => name;
    public float Progress { get; private set; }
    public bool Done { get; internal set; }

    /// <summary>False holds a loaded scene back until this is set to true.</summary>
    public bool OpenWhenReady { get; set; } = true;

    internal bool MayOpen => OpenWhenReady && Progress >= 0.9f;

    internal void Step(bool ready) => Progress = ready ? 0.9f : Math.Min(0.8f, Progress + 0.1f);
}
