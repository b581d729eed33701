namespace vorn.Common;

/// <summary>How a speaker of a dialogue is shown.</summary>
public enum CinameIconType
{
    general_icon = 0, // a portrait
    troop_icon = 1, // a moving figure
}
