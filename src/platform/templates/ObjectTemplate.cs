namespace Platform;

/// <summary>A sleeping tree of scene objects, read from a file. It is copied, never played; code may read it as data.</summary>
public sealed class ObjectTemplate(string path, SceneObject root)
{
    /// <summary>The resource name, such as "Prefabs/uiPrefab/MsgDialog".</summary>
    public string Path => path;

    public SceneObject Root => root;
}

/// <summary>A template that cannot be read: the file, the line and the reason.</summary>
public sealed class TemplateException(string file, int line, string reason) : Exception($"{file}({line}): {reason}")
{
    public int Line => line;
    public string Reason => reason;
}
