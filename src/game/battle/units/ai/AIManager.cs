namespace vorn.ai;

/// <summary>The plans by which the computer plays its units, by name. There are none yet.</summary>
public static partial class AIManager
{
    public static void init() { }
    public static void clear() { }
    public static AI? getAiByName(string? name) => null;
}
