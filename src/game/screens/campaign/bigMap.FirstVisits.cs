/// <summary>What the first battles bring: a general, two troops and a legion, as soon as the player comes back from them.</summary>
public sealed partial class bigMap
{
    /// <summary>Gives it, also to players who are further and missed it, and shows what is new.</summary>
    static void GiveWhatIsOwed()
    {
        var given = FirstArmy.Give();
        if (given.Count == 0) return;
        PlayerData.saveToFile();
        ui_itemGet.showDialog(given);
    }
}
