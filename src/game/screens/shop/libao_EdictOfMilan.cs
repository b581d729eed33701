/// <summary>Packs of the year beside which an egg with silver is hidden.</summary>
public enum E_Libao
{
    EdictOfMilan = 0,
    Augustus = 1,
    Halloween = 2,
    Trajan = 3,
    Gorgo = 4,
    Agrippa = 5,
}

/// <summary>An egg beside a pack of the year. It shakes until the player clicks it, and then gives him silver. Each egg can be opened only once.</summary>
public sealed class libao_EdictOfMilan : Component
{
    /// <summary>Marks in the player's file, by entry of the shop: his egg was opened.</summary>
    const int Opened = 24000;

    static readonly (int Entry, E_Libao Egg, string Key, int Silver)[] eggs =
    [
        (17, E_Libao.EdictOfMilan, "hasGetEastarGift", 2_000), (50, E_Libao.Augustus, "AugustusEgg", 8_000), (51, E_Libao.Halloween, "HalloweenEgg", 10_000),
        (52, E_Libao.Trajan, "TrajanEgg", 10_000), (53, E_Libao.Gorgo, "GorgoEgg", 10_000), (54, E_Libao.Agrippa, "AgrippaEgg", 10_000),
    ];

    [Control("")] Button button = null!;

    /// <summary>The egg beside this pack of the shop; null if it has none.</summary>
    public static E_Libao? Of(int entry) => Array.Find(eggs, egg => egg.Entry == entry) is { Key: not null } found ? found.Egg : null;

    public void Show(int entry)
    {
        var (_, _, key, silver) = Array.Find(eggs, egg => egg.Entry == entry);
        Object.Active = key != null && World.Current.Preferences.Get(key) == 0 && !PlayerData.isTeachPointChecked(Opened + entry);
        button.Click.Clear();
        button.Click.Add(() => Open(entry, key!, silver));
    }

    void Open(int entry, string key, int silver)
    {
        if (!Object.Active) return;
        Object.FinishTweens();
        Object.Active = false;
        Treasury.Give(RewardType.TYPE_MONEY, silver);
        // Silver and mark are saved in one step, so a crash can neither lose the silver nor pay it twice. The preference follows for other readers.
        PlayerData.addTeachPoint(Opened + entry);
        var world = World.Current;
        PlayerData.saveToFile(() => world.OnMainThread(() =>
        {
            world.Preferences.Set(key, 1);
            world.Preferences.Save();
        }));
        ui_itemGet.showDialog([new(RewardType.TYPE_MONEY, Global.invalid, silver)]);
    }

    protected override void StartStep() => Run(Wiggle.Begin(Object, rest: 1));
}
