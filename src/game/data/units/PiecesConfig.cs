namespace vorn.Common;

/// <summary>
/// A kind of unit, building or ground: what it costs, how strong it is, how it looks and sounds.
/// Rows never change, so everybody may hold them; "with" makes a changed copy.
/// </summary>
public sealed record PiecesConfig
{
    public int mIdx { get; init; }
    public pieces_type mType { get; init; }
    public string mName { get; init; } = "";
    public string mDescrib { get; init; } = "";
    public string m_typeName { get; init; } = "";

    /// <summary>A <see cref="CountryType"/>, or -1.</summary>
    public int m_country { get; init; }

    public int mQualityRank { get; init; }

    // What it costs in a battle.
    public int mCoastMoney { get; init; }
    public int mBuilCostWood { get; init; }
    public int mCostGongSteel { get; init; }
    public int mBuildRound { get; init; }

    /// <summary>What it takes from the population limit of its side.</summary>
    public int m_populace { get; init; }

    /// <summary>What it adds to the population limit of its owner.</summary>
    public int mGivePopulation { get; init; }

    // How it fights and moves.
    public float mHp { get; init; }
    public float mDamage { get; init; }
    public float mDefense { get; init; }
    public int mAttackDistance { get; init; }
    public int m_minAtkDis { get; init; }
    public int mMoveDistance { get; init; }

    /// <summary>For ground: what entering the tile costs.</summary>
    public int mCostMove { get; init; }

    /// <summary>Nobody passes what costs so much.</summary>
    public const int Impassable = 1000;

    /// <summary>Kinds of ground that it may not enter.</summary>
    public IReadOnlyList<int> m_moveLimit { get; init; } = [];

    /// <summary>How far it sees.</summary>
    public int mShiye { get; init; }

    /// <summary>What an attacker learns from destroying it.</summary>
    public int m_dropExp { get; init; }

    /// <summary>Special functions, one bit each: four words of 32.</summary>
    public int[] mFunction { get; init; } = new int[FunctionWords];

    public IReadOnlyList<int>? skillIdxs { get; init; }

    /// <summary>Whether a general can lead it.</summary>
    public bool mCanAddGeneral { get; init; }

    /// <summary>The ships that carry it, one for each quality rank.</summary>
    public IReadOnlyList<int> mShipPieceId { get; init; } = [];

    // What it makes.
    public IReadOnlyList<int>? m_productedIdx { get; init; }
    public IReadOnlyList<int> m_materials { get; init; } = [];
    public IReadOnlyList<int> m_materialsNum { get; init; } = [];

    // The player's troops of this kind, between battles.
    public bool m_canShowInTroop { get; init; }
    public int ConscriptionPrice { get; init; }
    public int m_upgradeMoneyBase { get; init; }

    /// <summary>The kind to which a troop advances, at the price below.</summary>
    public int mRankupPieceId { get; init; }
    public int mMoveForwardCost { get; init; }
    public int mRecoverHpCost { get; init; }
    public IReadOnlyList<int> mAcetroopSkill { get; init; } = [];
    public IReadOnlyList<int> mAcetroopSkillUnlock { get; init; } = [];

    // How the computer plays it.
    public string? mAtkAIName { get; init; }
    public string? mDefAiName { get; init; }

    // How it looks.
    public string mPrefabPath { get; init; } = "";
    public string mIcon { get; init; } = "";

    /// <summary>The background and the sign of its type.</summary>
    public IReadOnlyList<string> mTypeBgAndIcon { get; init; } = [];
    public string mAtkEffect { get; init; } = "";
    public IReadOnlyList<string> mAtkedEffect { get; init; } = [];
    public string mHurtEffect { get; init; } = "";
    public float mMoveSpeed { get; init; }

    // How it sounds.
    public string m_atkAudio { get; init; } = "";
    public string m_bombAudio { get; init; } = "";
    public string m_moveAudio { get; init; } = "";
    public IReadOnlyList<string>? mMoveVoice { get; init; }
    public IReadOnlyList<string>? mAtkVoice { get; init; }
    public IReadOnlyList<string>? mSelectedVoice { get; init; }

    internal const int FunctionWords = 4;

    /// <summary>Whether it may not enter ground of this kind.</summary>
    public bool moveLimitContains(int type)
    {
        for (var i = 0; i < m_moveLimit.Count; i++)
            if (GameConfigData.isPieceTypeOf((pieces_type)type, (pieces_type)m_moveLimit[i])) return true;
        return false;
    }

    /// <summary>One of the voices; without any the name of no clip.</summary>
    public static string getRandomVoice(IReadOnlyList<string> voices) => voices.Count > 0 ? World.Current.LookDice.Pick(voices) : "";
}
