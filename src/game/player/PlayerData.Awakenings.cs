/// <summary>What promotions gave to the player's generals and troops.</summary>
public static partial class PlayerData
{
    /// <summary>The level at which generals and troops learn nothing more until they are promoted.</summary>
    public static int mPromoteLevel;

    /// <summary>By general the skill that his promotion gave him, and its level.</summary>
    public static readonly OrderedDictionary<int, int> mGeneralPromoteSkillDatas = [], mGeneralPromoteSkillLevel = [];

    /// <summary>By troop the skill that its promotion gave it, and how strong that is.</summary>
    public static readonly OrderedDictionary<int, int> mTroopPromoteSkillID = [];
    public static readonly OrderedDictionary<int, float> mTroopEffectPercent = [];

    /// <summary>The first promotion of a general and of a troop costs no awakening medals, and is still to come.</summary>
    public static bool isFirstPromoteGeneral, isFirstPromoteTroop;

    static void ResetAwakenings()
    {
        mPromoteLevel = 25;
        isFirstPromoteGeneral = isFirstPromoteTroop = true;
        mGeneralPromoteSkillDatas.Clear();
        mGeneralPromoteSkillLevel.Clear();
        mTroopPromoteSkillID.Clear();
        mTroopEffectPercent.Clear();
    }
}
