namespace vorn.Common;

/// <summary>A skill that a general, a legion, a troop or the player can have.</summary>
public sealed partial class SkillConfig
{
    const string CommonIcon = "UI/common/pic_skill/general_skill02";

    public int m_id { get; init; }
    public string m_name { get; init; } = "";

    /// <summary>The description. {0}, {1} and so on stand for the values in <see cref="m_desVal"/>.</summary>
    public string m_des { get; init; } = "";

    /// <summary>The values for the places in the description. Each list has one value for each level of the skill.</summary>
    public IReadOnlyList<IReadOnlyList<string>> m_desVal { get; init; } = [];

    public string m_icon { get; init; } = "";
    public int m_maxLv { get; init; }
    public IReadOnlyList<int>? m_upgradePrice { get; init; }

    // Whether a player can choose the skill for a free slot, and what he must have done before.
    public IReadOnlyList<int>? m_customSkillSlot { get; init; }
    public IReadOnlyList<int>? m_customSkillType { get; init; }

    /// <summary>What unlocks the skill for a free slot, as a <see cref="CustomSkillUnlockType"/>.</summary>
    public int m_customSkillUnlockType { get; init; } = -1;
    public IReadOnlyList<int> m_customSkillUnlockValue { get; init; } = [];

    public int mActionType { get; init; } = -1;
    public int mNeedAction { get; init; } = -1;

    /// <summary>How the skill is used. -1: it works by itself; 0: by a legion or the player; 1: once in a battle; 2: again after <see cref="m_coolDown"/> rounds.</summary>
    public int m_useCondition { get; init; }
    public int m_coolDown { get; init; }

    /// <summary>The kinds of units that can use the skill. An empty list or -1 means all kinds.</summary>
    public IReadOnlyList<int>? m_selfType { get; init; }

    public IReadOnlyList<SkillFramConfig> m_frameList { get; init; } = [];

    public float getUpgradePrice(int level) => m_upgradePrice![level];

    public string getIcon() => m_icon.Length > 0 ? m_icon : CommonIcon;

    public bool canPiecesUseAble(pieces_type piecesType) =>
        m_selfType is not { Count: > 0 } || m_selfType.Contains(-1)
        || m_selfType.Any(type => GameConfigData.isPieceTypeOf(piecesType, (pieces_type)type));

    [Outside] public bool hasAuraData() => m_frameList.Any(frame => frame.isAura());

    [Outside] public List<SkillFramConfig> getAuraList() => [.. m_frameList.Where(frame => frame.isAura())];

    [Outside] public bool hasTaregtTriggerSkill(SkillTrigger st) => m_frameList.Any(frame => frame.hasTrigger(st));

    [Outside] public bool hasTaregtTriggerSkill(effectTrigger et) => m_frameList.Any(frame => frame.hasTrigger(et));
}
