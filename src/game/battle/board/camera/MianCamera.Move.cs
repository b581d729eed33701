/// <summary>Going to a place.</summary>
public sealed partial class MianCamera
{
    public Tween CameraMove(SceneObject target) => Object.Tween(0.5f).Position(target.Place.Position with { Y = Place.Position.Y });
}
