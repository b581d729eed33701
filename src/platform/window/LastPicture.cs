namespace Platform;

/// <summary>Remembers what the last picture of the world showed, so that nothing is drawn again without a change.</summary>
sealed class LastPicture(World world)
{
    int changes = -1, poses;

    /// <summary>Forgets the last picture, because it is lost or belongs to another window. The next one is drawn in any case.</summary>
    public void Forget() => changes = -1;

    /// <summary>Draws a new picture if anything has changed since the last one.</summary>
    /// <param name="draw">Draws the picture. It gets true when only figures have moved.</param>
    public void Renew(Action<bool> draw)
    {
        var onlyFigures = changes == world.ChangeCount;
        if (onlyFigures && poses == world.PoseCount) return;
        (changes, poses) = (world.ChangeCount, world.PoseCount);
        draw(onlyFigures);
    }
}
