/// <summary>The place for a banner on a screen. The desktop shows none, so it stays empty.</summary>
[Outside]
public sealed class Advertisement : Component;
