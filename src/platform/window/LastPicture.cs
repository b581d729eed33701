namespace Platform;

/// <summary>Knows what somebody's last picture of the world showed, so that nothing is drawn in vain.</summary>
sealed class LastPicture(World world)
{
    int changes = -1, poses;

    /// <summary>The picture is lost, or stands in another window by now.</summary>
    public void Forget() => changes = -1;

    /// <summary>Draws a new one where there is something new.</summary>
    /// <param name="draw">Told whether only figures have moved.</param>
    public void Renew(Action<bool> draw)
    {
        var onlyFigures = changes == world.ChangeCount;
        if (onlyFigures && poses == world.PoseCount) return;
        (changes, poses) = (world.ChangeCount, world.PoseCount);
        draw(onlyFigures);
    }
}
