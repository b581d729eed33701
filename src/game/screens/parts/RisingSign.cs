/// <summary>A sign that rises above a general or a troop and fades. It shows what has improved.</summary>
public sealed class RisingSign : Component
{
    const float Seconds = 1.1f, Rise = 90;

    [Control("")] FadeGroup fade = null!;
    [Control("Icon")] Image icon = null!;

    public void Show(string sprite)
    {
        Object.FinishTweens();
        Object.Active = true;
        fade.Alpha = 1;
        icon.Sprite = sprite;
        Object.Tween(Seconds, Ease.SineIn).Alpha(0);
        Object.Tween(Seconds, Ease.SineOut).LocalYBy(Rise).Then(() =>
        {
            Object.Place.LocalPosition -= new Vector3(0, Rise, 0);
            Object.Active = false;
        });
    }
}
