/// <summary>Which buttons a message box shows, and what they do.</summary>
public enum DialogType
{
    /// <summary>No button works; only the opener closes the box.</summary>
    No = -1,

    /// <summary>OK alone, in the middle.</summary>
    Check = 0,

    /// <summary>OK and cancel.</summary>
    Choose = 1,

    /// <summary>OK and cancel with their actions exchanged.</summary>
    ChooseChangePos = 2,

    /// <summary>As before, with a button that only closes.</summary>
    ChooseCanClose = 3,

    /// <summary>OK and cancel with room for long words.</summary>
    ChooseUseLongBtn = 4,
}
