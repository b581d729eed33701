/// <summary>What the player knows of the enemies' turns. It is saved, so that he can read it again when he continues the battle.</summary>
public sealed partial class BoardData
{
    /// <summary>Where the player last saw the enemies that an objective names.</summary>
    internal readonly List<Sighting> mSightings = [];

    /// <summary>Units and buildings of the player that were hit, captured or destroyed in the enemies' turns, or lost in his own.</summary>
    internal readonly List<Harm> mHarms = [];

    /// <summary>The ids of enemy buildings that nobody defends any more, and of which the player was told.</summary>
    internal readonly List<int> mDeserted = [];

    /// <summary>The units that the player lost before his present turn began.</summary>
    internal Dictionary<int, LostGeneralTroopInfo> mReport = [];

    /// <summary>Commands and controls that the player has used in this battle. Lessons need not explain them any more.</summary>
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

/// <summary>A record of where and when the player's side last saw an enemy unit.</summary>
readonly record struct Sighting(int Unit, int Tile, int Round)
{
    public const int Bytes = 3 * sizeof(int);
}
