/// <summary>Where the program and the tests come into the game.</summary>
public static class Entrance
{
    /// <summary>Makes the game's components known to templates. Called once, before the first world.</summary>
    public static void Register() => ComponentTypes.Add(typeof(Entrance).Assembly);
}
