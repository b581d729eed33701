namespace vorn.Common;

/// <summary>What <see cref="MyEvent"/> can tell.</summary>
public enum EventId
{
    Unknown = 0,

    /// <summary>The player changed the language; texts and tables are read anew.</summary>
    NotifyFlushCampSelectFromChangeLanguage = 1,

    /// <summary>The player has given his real name. The game itself never sends it.</summary>
    NotifySmrzSuccess = 2,
}
