/// <summary>The places of armies in their legion.</summary>
public enum LegionPositon
{
    Min = -1,
    MainGeneralPos = 0,
    FirstViceGeneralPos = 1,
    SecondViceGeneralPos = 2,
    Max = 3,
}
