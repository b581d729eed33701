/// <summary>How the player wants to see the turns of other players: at normal speed, fast, or not at all.</summary>
public enum OthersTurns { Watch, Fast, Skip }

/// <summary>How the turns of a battle run. Whether the turns of others are skipped is stored in the player's file, everything else on this computer.</summary>
public static partial class PlayerData
{
    const string HurriesOthers = "othersHurry", EndsAlone = "turnEndsAlone";

    public static OthersTurns m_othersTurns
    {
        get => mIsAutoSkip ? OthersTurns.Skip : World.Current.Preferences.Get(HurriesOthers) != 0 ? OthersTurns.Fast : OthersTurns.Watch;
        set
        {
            mIsAutoSkip = value == OthersTurns.Skip;
            // Whoever stops skipping gets the speed back that he had before.
            if (!mIsAutoSkip) World.Current.Preferences.Set(HurriesOthers, value == OthersTurns.Fast ? 1 : 0);
        }
    }

    /// <summary>The settings of this kind in the player's file. They belong to this computer, so an army that comes from another computer must not change them.</summary>
    internal static (bool ShowsGrid, bool SkipsOthers, bool ShowsClicks) HabitsInFile
    {
        get => (m_showGrid, mIsAutoSkip, mIsShowClickEff);
        set => (m_showGrid, mIsAutoSkip, mIsShowClickEff) = value;
    }

    /// <summary>True when the player's turn ends by itself as soon as none of his units can act.</summary>
    public static bool m_turnEndsAlone
    {
        get => World.Current.Preferences.Get(EndsAlone) != 0;
        set => World.Current.Preferences.Set(EndsAlone, value ? 1 : 0);
    }
}
