/// <summary>What a unit's general learns in battle: experience, and kills by the main class of the unit that made them.</summary>
sealed class GeneralLessons
{
    readonly Dictionary<pieces_type, int> kills = General.CountedKills.ToDictionary(static type => type, static _ => 0);

    /// <summary>Handed over at the unit's next turn.</summary>
    int experience;

    public void Learn(int amount) => experience += amount;

    /// <summary>Other classes do not count.</summary>
    public void AddKills(pieces_type type, int count)
    {
        if (kills.TryGetValue(type, out var before)) kills[type] = before + count;
    }

    [Outside] public int? KillsOf(pieces_type type) => kills.TryGetValue(type, out var count) ? count : null;

    /// <summary>Goes on from what the player's general has done before.</summary>
    public void GoOnFrom(General general)
    {
        foreach (var type in General.CountedKills) kills[type] = general.getCommandKillNum(type);
    }

    /// <summary>Hands over what is new. At the level of an awakening, and at the player's own level, a general learns nothing more.</summary>
    public void Teach(General general)
    {
        var before = general.Level;
        if (experience > 0 && before != PlayerData.mPromoteLevel && before < PlayerData.getPlayerLevel()) general.addExp(experience);
        experience = 0;
        if (general.Level > before)
        {
            SevenDayActivityManager.onGeneralUpgrade(general.m_idx);
            NovicePlayerTaskManager.OnGeneralUpgrade(false);
        }
        foreach (var type in General.CountedKills) general.addCommandKillNum(type, kills[type] - general.getCommandKillNum(type));
    }
}
