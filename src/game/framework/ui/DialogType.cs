/// <summary>Which buttons a message box shows, and which actions they run.</summary>
public enum DialogType
{
    /// <summary>No button: only the code that opened the box can close it.</summary>
    No = -1,

    /// <summary>Only the OK button, in the middle.</summary>
    Check = 0,

    /// <summary>The buttons OK and cancel.</summary>
    Choose = 1,

    /// <summary>The buttons OK and cancel, each with the action of the other one.</summary>
    ChooseChangePos = 2,

    /// <summary>The buttons OK and cancel, each with the action of the other one, and a cross that closes the box without an answer.</summary>
    ChooseCanClose = 3,

    /// <summary>The buttons OK and cancel in a long form, with room for more words.</summary>
    ChooseUseLongBtn = 4,
}
