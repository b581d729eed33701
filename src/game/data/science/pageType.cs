namespace vorn.Common;

/// <summary>The pages of the science tree, one for each main class of units.</summary>
public enum pageType
{
    type_none = -1,
    type_mInfantryList = 0,
    type_mMountedUnitList = 1,
    type_mRangedUnitList = 2,
    type_mSiegeMachineList = 3,
    type_mNavyForceList = 4,
    type_max = 5,
}
