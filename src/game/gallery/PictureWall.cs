/// <summary>Fills its object with all pictures whose names begin with given words, such as "menu/". Each picture gets its own cell of the grid.</summary>
public sealed class PictureWall : Component
{
    /// <summary>How the names of the shown pictures begin, such as "menu/".</summary>
    public string[] m_starts = [];

    protected override void StartStep()
    {
        foreach (var name in m_starts.SelectMany(start => Object.World!.Resources.SpritesBelow(start)))
        {
            // A picture with a point in its name is only another state or form of one that is shown already.
            if (name.Contains('.')) continue;
            var image = Object.World!.New(name, Object).Add<Image>();
            image.Sprite = name;
            image.Mode = ImageMode.Fit;
        }
    }
}
