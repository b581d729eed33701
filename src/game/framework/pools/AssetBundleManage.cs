namespace vorn.Common;

/// <summary>The units' templates. On the desktop they are resources like all others, so there is nothing to open or to close.</summary>
public sealed class AssetBundleManage
{
    const string Folder = "Prefabs/Pieces/";

    public static AssetBundleManage Instance { get; } = new();

    AssetBundleManage() { }

    /// <summary>A new instance of a unit's template.</summary>
    public SceneObject? getPieceObject(string name) => World.Current.Create(Folder + name);

    /// <summary>The template itself, to be read as data.</summary>
    [Outside] public ObjectTemplate? GetPieceObj(string name) => World.Current.Resources.Template(Folder + name);
}
