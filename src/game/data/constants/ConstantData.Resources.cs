/// <summary>Paths of pictures and templates that code uses.</summary>
public static partial class ConstantData
{
    /// <summary>
    /// Only the beginning of a path: it stops after the underscore, and the code that uses it must
    /// add the rest.
    /// </summary>
    public const string mPrePlayerHeadIconPath = "UI/common/general_tiny_c/general_";
    public const string mUnlockStarImgRes = "UI/common/mission_c/mission_complete";
    public const string mLockedStarImgRes = "UI/common/mission_c/mission_incomplete";
    public const string moneyIcon = "UI/common/battle_c/battle_coin";
    public const string medalIcon = "UI/common/battle_c/battle_medal";
    public const string proMedalIcon = "UI/common/awakening_c/awakening_icon_03";
    public const string mBuyTroopSelect = "UI/common/combat_c/combat_chose";
    public const string mBuyTroopUnSelect = "UI/common/combat_c/combat_nochose";
    /// <summary>
    /// The numbers run against the order one might expect: 02 is the selected box, 01 the
    /// unselected one.
    /// </summary>
    public const string mBuyBoxSelect = "UI/common/combat_c/combat_box02";
    public const string mBuyBoxUnSelect = "UI/common/combat_c/combat_box01";
    /// <summary>
    /// This path already contains "Prefabs/", unlike the template names for the board.
    /// </summary>
    public const string LegionCellStr = "Prefabs/uiPrefab/ui_legionCell";
    public const string mPiecesAbName = "pieces";
}
