/// <summary>Whether a unit of the computer attacks or defends its tile.</summary>
public enum ai_mode
{
    ai_mode_none = -1,
    ai_mode_def = 0,
    ai_mode_atk = 1,
}
