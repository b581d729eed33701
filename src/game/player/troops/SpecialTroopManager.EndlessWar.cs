/// <summary>The troops that joined the player in the present endless war. They take part in each of its battles.</summary>
public sealed partial class SpecialTroopManager
{
    /// <summary>The troops that the player has won in the endless war, in the order in which they joined.</summary>
    public IEnumerable<SpecialTroop> WonInEndlessWar => mTroopDatas.Where(static troop => troop.mIsForEndLess);

    /// <summary>Ends the endless war for its troops. From now on they are like all other troops.</summary>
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

    /// <summary>Reads which troops were won in the endless war. The troops themselves must have been read before.</summary>
    public void ReadEndlessWar(BinaryReader reader)
    {
        for (var left = reader.ReadCount(sizeof(int)); left > 0; left--)
            if (getTroopData(reader.ReadInt32()) is { } troop) troop.mIsForEndLess = true;
    }

    /// <exception cref="InvalidDataException">The file is damaged.</exception>
    public static void CheckEndlessWar(BinaryReader reader) => new SpecialTroopManager().ReadEndlessWar(reader);
}
