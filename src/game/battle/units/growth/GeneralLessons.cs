/// <summary>What a unit's general has learnt since his last turn began: experience, and the number of enemies that he has beaten with each main class of units.</summary>
sealed class GeneralLessons
{
    readonly Dictionary<pieces_type, int> kills = General.CountedKills.ToDictionary(static type => type, static _ => 0);

    /// <summary>The experience that the general gets at the unit's next turn.</summary>
    int experience;

    public void Learn(int amount) => experience += amount;

    /// <summary>Counts beaten enemies. Only the main classes in <see cref="General.CountedKills"/> are counted.</summary>
    public void AddKills(pieces_type type, int count)
    {
        if (kills.TryGetValue(type, out var before)) kills[type] = before + count;
    }

    [Outside] public int? KillsOf(pieces_type type) => kills.TryGetValue(type, out var count) ? count : null;

    public void ForgetKills()
    {
        foreach (var type in General.CountedKills) kills[type] = 0;
    }

    /// <summary>Gives the general his new experience. A general who needs an awakening first, or has reached the player's level, learns nothing more.</summary>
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
        foreach (var (type, count) in kills) general.addCommandKillNum(type, count);
        ForgetKills();
    }
}
