/// <summary>How the player likes to see the turns of the others.</summary>
public enum OthersTurns { Watch, Fast, Skip }

/// <summary>How the turns of a battle run. To skip the others is kept in the player's file, the rest on this machine.</summary>
public static partial class PlayerData
{
    const string HurriesOthers = "othersHurry", EndsAlone = "turnEndsAlone";

    public static OthersTurns m_othersTurns
    {
        get => mIsAutoSkip ? OthersTurns.Skip : World.Current.Preferences.Get(HurriesOthers) != 0 ? OthersTurns.Fast : OthersTurns.Watch;
        set
        {
            mIsAutoSkip = value == OthersTurns.Skip;
            World.Current.Preferences.Set(HurriesOthers, value == OthersTurns.Fast ? 1 : 0);
        }
    }

    /// <summary>What of them stands in the player's file. It belongs to the computer at which he sits: an army that comes from another leaves it as it is.</summary>
    internal static (bool ShowsGrid, bool SkipsOthers, bool ShowsClicks) HabitsInFile
    {
        get => (m_showGrid, mIsAutoSkip, mIsShowClickEff);
        set => (m_showGrid, mIsAutoSkip, mIsShowClickEff) = value;
    }

    /// <summary>Whether the player's turn ends by itself when nobody can act any more.</summary>
    public static bool m_turnEndsAlone
    {
        get => World.Current.Preferences.Get(EndsAlone) != 0;
        set => World.Current.Preferences.Set(EndsAlone, value ? 1 : 0);
    }
}
