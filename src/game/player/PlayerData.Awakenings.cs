/// <summary>What awakenings have given to the player's generals and troops.</summary>
public static partial class PlayerData
{
    /// <summary>The level at which generals and troops stop learning until they are awakened.</summary>
    public static int mPromoteLevel;

    /// <summary>The skill that a general got by his awakening, by the general's id. The second map has the level of that skill.</summary>
    public static readonly OrderedDictionary<int, int> mGeneralPromoteSkillDatas = [], mGeneralPromoteSkillLevel = [];

    /// <summary>The skill that a troop got by its awakening, by the troop's id. <see cref="mTroopEffectPercent"/> says how strong it is.</summary>
    public static readonly OrderedDictionary<int, int> mTroopPromoteSkillID = [];
    public static readonly OrderedDictionary<int, float> mTroopEffectPercent = [];

    /// <summary>True until the player awakens his first general, or his first troop. That awakening costs no awakening medals.</summary>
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
