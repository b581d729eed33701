/// <summary>Whether the computer attacks with a unit or holds a place.</summary>
public enum ai_mode
{
    ai_mode_none = -1,
    ai_mode_def = 0,
    ai_mode_atk = 1,
}
