namespace Platform;

/// <summary>A tree of scene objects that was read from a file. Only copies of it come into a scene; code may also read it as data.</summary>
public sealed class ObjectTemplate(string path, SceneObject root)
{
    /// <summary>The path of the template among the resources, such as "Prefabs/uiPrefab/MsgDialog".</summary>
    public string Path => path;

    public SceneObject Root => root;
}

/// <summary>Says why a template cannot be read, with its file and line.</summary>
public sealed class TemplateException(string file, int line, string reason) : Exception($"{file}({line}): {reason}")
{
    public int Line => line;
    public string Reason => reason;
}
