/// <summary>Troops that joined the player in the present endless war. They march in each of its battles.</summary>
public sealed partial class SpecialTroopManager
{
    /// <summary>In the order in which they joined. Who joins it says <see cref="SpecialTroop.mIsForEndLess"/>.</summary>
    public IEnumerable<SpecialTroop> WonInEndlessWar => mTroopDatas.Where(static troop => troop.mIsForEndLess);

    /// <summary>The war is over: they are troops like all others.</summary>
    public void DismissFromEndlessWar()
    {
        foreach (var troop in mTroopDatas) troop.mIsForEndLess = false;
    }

    public void WriteEndlessWar(BinaryWriter writer)
    {
        var won = WonInEndlessWar.ToArray();
        writer.Write(won.Length);
        foreach (var troop in won) writer.Write(troop.m_idx);
    }

    /// <summary>The troops have been read before.</summary>
    public void ReadEndlessWar(BinaryReader reader)
    {
        for (var left = reader.ReadCount(sizeof(int)); left > 0; left--)
            if (getTroopData(reader.ReadInt32()) is { } troop) troop.mIsForEndLess = true;
    }

    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public static void CheckEndlessWar(BinaryReader reader) => new SpecialTroopManager().ReadEndlessWar(reader);
}
