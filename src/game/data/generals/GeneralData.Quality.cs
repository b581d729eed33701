namespace vorn.Common;

/// <summary>Tells how good a general is. The more skills he can have, the better he is, and the finer are his frame and his animation.</summary>
public sealed partial class GeneralData
{
    public GeneralQuality getQuality() => getSkillMax() switch
    {
        < 4 => GeneralQuality.GeneralQuality_Junior,
        4 => GeneralQuality.GeneralQuality_Intermediate,
        _ => GeneralQuality.GeneralQuality_Senior,
    };

    [Outside] public Sprite? getGeneralFrame() => World.Current.Resources.Sprite(FramePath);

    [Outside] public Sprite? getGeneralPromoteFrame() => World.Current.Resources.Sprite(FramePath + "_1");

    [Outside] public string getAnimName() => getQuality() switch
    {
        GeneralQuality.GeneralQuality_Senior => "info3",
        GeneralQuality.GeneralQuality_Intermediate => "info2",
        _ => "info1",
    };

    [Outside] string FramePath => "UI/common/general_c/list_bg_" + getQuality() switch
    {
        GeneralQuality.GeneralQuality_Senior => "06",
        GeneralQuality.GeneralQuality_Intermediate => "07",
        _ => "10",
    };
}
