using System.Numerics;

namespace Platform;

/// <summary>Remembers a control that was pressed. A row of a list is recognised even after the list was filled anew.</summary>
readonly struct FoundControl(SceneObject control)
{
    readonly SceneObject screen = Outermost(control);
    readonly string path = control.FullPath;
    readonly Vector3 place = control.Place.Position;

    public bool Is(SceneObject other) => other == control || Outermost(other) == screen && other.FullPath == path && other.Place.Position == place;

    static SceneObject Outermost(SceneObject at)
    {
        while (at.Parent is { } around) at = around;
        return at;
    }
}
