namespace vorn.Common;

/// <summary>A science that the player can buy, with its place in the tree of sciences.</summary>
public sealed class ScienceData
{
    public int m_id { get; init; }
    public string m_name { get; init; } = "";
    public string m_describ { get; init; } = "";
    public string m_icon { get; init; } = "";
    public pageType mPageId { get; init; }
    public ScienceType m_type { get; init; }

    /// <summary>The ids of the sciences that the player needs before this one; -1 stands for none.</summary>
    public IReadOnlyList<int> m_preId { get; init; } = [];

    // What the science gives: a better value for a kind of unit, or the next rank of that kind.
    public Effect_Attribut m_effectType { get; init; }
    public pieces_type m_piecesType { get; init; }
    public int m_unlockPiecesRank { get; init; }
    public int m_attributeValue { get; init; }
    public int mUpgradeTimes { get; init; }

    /// <summary>The cost in silver coins, gold medals and awakening medals.</summary>
    public IReadOnlyList<int> m_cost { get; init; } = [];

    /// <summary>True when the science helps this kind of unit. Kinds below it in the tree do not count.</summary>
    public bool canEffectPiece(pieces_type piecesType) => piecesType == m_piecesType;
}

/// <summary>The sciences that a computer player has.</summary>
public sealed class AiScienceConfig
{
    [Outside] public int mId { get; init; }
    public IReadOnlyList<int> mScienceIdList { get; init; } = [];
}
