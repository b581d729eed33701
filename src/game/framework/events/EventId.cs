namespace vorn.Common;

/// <summary>The events that <see cref="MyEvent"/> can raise.</summary>
public enum EventId
{
    Unknown = 0,

    /// <summary>Raised when the player has changed the language, after texts and tables were read again.</summary>
    NotifyFlushCampSelectFromChangeLanguage = 1,

    /// <summary>Raised when the player has given his real name. The game itself never raises it.</summary>
    NotifySmrzSuccess = 2,
}
