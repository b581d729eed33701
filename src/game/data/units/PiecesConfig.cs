namespace vorn.Common;

/// <summary>
/// A kind of unit, building or ground: what it costs, how strong it is, how it looks and sounds.
/// A row never changes, so any code may keep it; "with" makes a changed copy.
/// </summary>
public sealed record PiecesConfig
{
    public int mIdx { get; init; }
    public pieces_type mType { get; init; }
    public string mName { get; init; } = "";
    public string mDescrib { get; init; } = "";
    public string m_typeName { get; init; } = "";

    /// <summary>The country to which the unit belongs, as a <see cref="CountryType"/>; -1 for none.</summary>
    public int m_country { get; init; }

    public int mQualityRank { get; init; }

    // What the unit costs in a battle.
    public int mCoastMoney { get; init; }
    public int mBuilCostWood { get; init; }
    public int mCostGongSteel { get; init; }
    public int mBuildRound { get; init; }

    /// <summary>How much room the unit takes in the population limit of its side.</summary>
    public int m_populace { get; init; }

    /// <summary>By how much a building raises the population limit of its owner.</summary>
    public int mGivePopulation { get; init; }

    // How the unit fights and moves.
    public float mHp { get; init; }
    public float mDamage { get; init; }
    public float mDefense { get; init; }
    public int mAttackDistance { get; init; }
    public int m_minAtkDis { get; init; }
    public int mMoveDistance { get; init; }

    /// <summary>For ground: what it costs a unit to enter the tile.</summary>
    public int mCostMove { get; init; }

    /// <summary>Ground or a unit with this move cost or more blocks the way. Units let their own side pass.</summary>
    public const int Impassable = 1000;

    /// <summary>The kinds of ground that the unit may not enter.</summary>
    public IReadOnlyList<int> m_moveLimit { get; init; } = [];

    /// <summary>How far the unit sees, in tiles.</summary>
    public int mShiye { get; init; }

    /// <summary>The experience that an attacker gets for destroying the unit.</summary>
    public int m_dropExp { get; init; }

    /// <summary>Special functions of the unit, one bit for each, in four numbers of 32 bits.</summary>
    public int[] mFunction { get; init; } = new int[FunctionWords];

    public IReadOnlyList<int>? skillIdxs { get; init; }

    /// <summary>True when a general can lead the unit.</summary>
    public bool mCanAddGeneral { get; init; }

    /// <summary>The ids of the ships that carry the unit over water, one for each quality rank.</summary>
    public IReadOnlyList<int> mShipPieceId { get; init; } = [];

    // What a building recruits, or which materials it brings.
    public IReadOnlyList<int>? m_productedIdx { get; init; }
    public IReadOnlyList<int> m_materials { get; init; } = [];
    public IReadOnlyList<int> m_materialsNum { get; init; } = [];

    // Values for troops of this kind that the player keeps between battles.
    public bool m_canShowInTroop { get; init; }
    public int ConscriptionPrice { get; init; }
    public int m_upgradeMoneyBase { get; init; }

    /// <summary>The id of the better kind that a troop can become. The next property has the price.</summary>
    public int mRankupPieceId { get; init; }
    public int mMoveForwardCost { get; init; }
    public int mRecoverHpCost { get; init; }
    public IReadOnlyList<int> mAcetroopSkill { get; init; } = [];
    public IReadOnlyList<int> mAcetroopSkillUnlock { get; init; } = [];

    // The names of the plans by which the computer plays the unit.
    public string? mAtkAIName { get; init; }
    public string? mDefAiName { get; init; }

    // How the unit looks.
    public string mPrefabPath { get; init; } = "";
    public string mIcon { get; init; } = "";

    /// <summary>The pictures for the type of the unit: a background and a sign.</summary>
    public IReadOnlyList<string> mTypeBgAndIcon { get; init; } = [];
    public string mAtkEffect { get; init; } = "";
    public IReadOnlyList<string> mAtkedEffect { get; init; } = [];
    public string mHurtEffect { get; init; } = "";
    public float mMoveSpeed { get; init; }

    // How the unit sounds.
    public string m_atkAudio { get; init; } = "";
    public string m_bombAudio { get; init; } = "";
    public string m_moveAudio { get; init; } = "";
    public IReadOnlyList<string>? mMoveVoice { get; init; }
    public IReadOnlyList<string>? mAtkVoice { get; init; }
    public IReadOnlyList<string>? mSelectedVoice { get; init; }

    internal const int FunctionWords = 4;

    /// <summary>True when the unit may not enter this kind of ground.</summary>
    public bool moveLimitContains(int type)
    {
        for (var i = 0; i < m_moveLimit.Count; i++)
            if (GameConfigData.isPieceTypeOf((pieces_type)type, (pieces_type)m_moveLimit[i])) return true;
        return false;
    }

    /// <summary>Draws one of several voices at random. Without any, the result is empty, and nothing is heard.</summary>
    public static string getRandomVoice(IReadOnlyList<string> voices) => voices.Count > 0 ? World.Current.LookDice.Pick(voices) : "";
}
