/*
 * Classes a troop; the player's file stores these numbers, so they must not change.
 */
namespace vorn.Common;

public enum TroopClass
{
    Min = -1,
    Lower = 0,
    Middle = 1,
    Higher = 2,
    Legend = 3,
    Max = 4,
}
