/// <summary>A place on a screen for a banner. The desktop has none to show.</summary>
[Outside]
public sealed class Advertisement : Component;
