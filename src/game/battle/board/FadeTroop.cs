/// <summary>Lets a unit appear softly.</summary>
public sealed partial class FadeTroop : Component;
