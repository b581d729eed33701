/// <summary>Stores what the disk has refused: it tries again every few seconds until all is stored, so that the player need not save a second time.</summary>
sealed class LateSaves : Component
{
    const float Pause = 4;

    /// <summary>Begins to try, unless that has begun before.</summary>
    public static void Begin()
    {
        var world = World.Current;
        if (world.Find<LateSaves>() != null) return;
        var keeper = world.New("late saves");
        world.Keep(keeper);
        keeper.Add<LateSaves>();
    }

    protected override void StartStep() => Run(Try());

    IEnumerator<Wait> Try()
    {
        for (bool? isDone = false; isDone != true;)
        {
            yield return Wait.RealSeconds(Pause);
            isDone = null;
            PlayerData.StoreLate(isStored => isDone = isStored);
            yield return Wait.Until(() => isDone != null);
        }
        Object.Destroy();
    }
}
