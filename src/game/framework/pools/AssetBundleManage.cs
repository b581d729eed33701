namespace vorn.Common;

/// <summary>Makes units from their templates. On the desktop these are ordinary resources, so no bundle has to be opened or closed.</summary>
public sealed class AssetBundleManage
{
    const string Folder = "Prefabs/Pieces/";

    public static AssetBundleManage Instance { get; } = new();

    AssetBundleManage() { }

    /// <summary>A new instance of a unit's template; null if there is no such template.</summary>
    public SceneObject? getPieceObject(string name) => World.Current.Create(Folder + name);

    /// <summary>A unit's template itself, to be read as data.</summary>
    [Outside] public ObjectTemplate? GetPieceObj(string name) => World.Current.Resources.Template(Folder + name);
}
