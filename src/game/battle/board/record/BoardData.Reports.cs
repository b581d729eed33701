/// <summary>What the player knows of the others' turns: whoever takes the battle up is told it again.</summary>
public sealed partial class BoardData
{
    /// <summary>Where those were last whom he seeks.</summary>
    internal readonly List<Sighting> mSightings = [];

    /// <summary>Who was hit, and what was taken.</summary>
    internal readonly List<Harm> mHarms = [];

    /// <summary>Places that nobody defends any more, of which he was told.</summary>
    internal readonly List<int> mDeserted = [];

    /// <summary>Whom he lost before his present turn began.</summary>
    internal Dictionary<int, LostGeneralTroopInfo> mReport = [];

    /// <summary>Commands that he has given and controls that he has used. No lesson explains them any more.</summary>
    internal readonly List<string> mKnownDeeds = [];

    void WalkKnownDeeds(BattleFileWalk file)
    {
        for (int i = 0, count = file.Count(mKnownDeeds.Count, sizeof(byte)); i < count; i++)
        {
            var deed = file.Text(file.Sets ? "" : mKnownDeeds[i]);
            if (file.Sets) mKnownDeeds.Add(deed);
        }
    }

    void WalkSightings(BattleFileWalk file)
    {
        for (int i = 0, count = file.Count(mSightings.Count, Sighting.Bytes); i < count; i++)
        {
            var (unit, tile, round) = file.Sets ? default : mSightings[i];
            file.Value(ref unit);
            file.Value(ref tile);
            file.Value(ref round);
            if (file.Sets) mSightings.Add(new(unit, tile, round));
        }
    }

    void WalkLosses(BattleFileWalk file)
    {
        const int leastBytes = 6 * sizeof(int) + 3;
        List<LostGeneralTroopInfo> all = [.. mReport.Values];
        file.Records(all, leastBytes, static (file, lost) =>
        {
            file.Value(ref lost.mId);
            file.Value(ref lost.mTroopId);
            file.Value(ref lost.mIsSpecialTroop);
            file.Value(ref lost.mGeneralId);
            file.Value(ref lost.Guid);
            file.Value(ref lost.Country);
            file.Value(ref lost.Name);
            file.Value(ref lost.Killer);
            file.Value(ref lost.Tile);
        });
        if (!file.Sets) return;
        foreach (var lost in all) mReport[lost.mId] = lost;
    }
}

/// <summary>The player's side saw a unit there.</summary>
readonly record struct Sighting(int Unit, int Tile, int Round)
{
    public const int Bytes = 3 * sizeof(int);
}
