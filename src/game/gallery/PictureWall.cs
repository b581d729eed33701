/// <summary>Fills its object with all pictures whose names begin alike, each in its own cell of the grid beside it.</summary>
public sealed class PictureWall : Component
{
    /// <summary>Beginnings of names, such as "menu/".</summary>
    public string[] m_starts = [];

    protected override void StartStep()
    {
        foreach (var name in m_starts.SelectMany(start => Object.World!.Resources.SpritesBelow(start)))
        {
            // States and second forms would only repeat a picture.
            if (name.Contains('.')) continue;
            var image = Object.World!.New(name, Object).Add<Image>();
            image.Sprite = name;
            image.Mode = ImageMode.Fit;
        }
    }
}
