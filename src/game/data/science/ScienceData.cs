namespace vorn.Common;

/// <summary>A node of the science tree.</summary>
public sealed class ScienceData
{
    public int m_id { get; init; }
    public string m_name { get; init; } = "";
    public string m_describ { get; init; } = "";
    public string m_icon { get; init; } = "";
    public pageType mPageId { get; init; }
    public ScienceType m_type { get; init; }

    /// <summary>The sciences that come before it; -1 is none.</summary>
    public IReadOnlyList<int> m_preId { get; init; } = [];

    // What it gives: an attribute of a kind of unit, or its next rank.
    public Effect_Attribut m_effectType { get; init; }
    public pieces_type m_piecesType { get; init; }
    public int m_unlockPiecesRank { get; init; }
    public int m_attributeValue { get; init; }
    public int mUpgradeTimes { get; init; }

    /// <summary>Silver coins, gold medals, awakening medals.</summary>
    public IReadOnlyList<int> m_cost { get; init; } = [];

    /// <summary>Only this very kind of unit, not those below it.</summary>
    public bool canEffectPiece(pieces_type piecesType) => piecesType == m_piecesType;
}

/// <summary>The sciences that a computer player has.</summary>
public sealed class AiScienceConfig
{
    [Outside] public int mId { get; init; }
    public IReadOnlyList<int> mScienceIdList { get; init; } = [];
}
