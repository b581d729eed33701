/// <summary>What the unit brings into a blow. Skills and functions set the one-time values; the next blow uses them up.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>Its next blow is critical.</summary>
    public bool damgeContinesCritical;

    /// <summary>The next damage that it takes kills it.</summary>
    public bool isImmediatelyKill;

    /// <summary>It may not strike back.</summary>
    public bool mFightBackLimit;

    /// <summary>Shares of the damage that land in a second, a spreading and a repeated attack; -1 without one.</summary>
    public float mSecondDamageRate = -1, mSputterDamageRate = -1, mReAttackDamageRate = -1;

    /// <summary>A factor for this turn.</summary>
    public float mExtraDamageScale = 1;

    /// <summary>Additions to its defence against the next blow.</summary>
    public float defPercent, defValue;

    /// <summary>The percentage of its next blow that those around the target take.</summary>
    public float AttackRangeDamageRate;

    public float suckBloodPercent;

    public bool DamgeContinesCritical { get => damgeContinesCritical; set => damgeContinesCritical = value; }
    public float DamageScale { get => mExtraDamageScale; set => mExtraDamageScale = value; }

    /// <summary>The damage that a blow against the target would do now. Only what is certain to be critical counts as that.</summary>
    public float getDamage(PiecesLogic target) => PiecesExtendWarValueCalc.ExpectedDamage(Fight.Between(this, target));

    public float getAtkPecentTerrain() => Fighter.Now(this).GroundForAttack;
    public float getDefPecentTerrain() => Fighter.Now(this).GroundForDefence;

    /// <summary>Chance in percent that a blow misses it.</summary>
    public int getMissRate(PiecesLogic? dealer, in Fight fight) =>
        Math.Min(mPiecesData.m_dodgeRate + Global.Whole(getFormulaChainValue(FormulaType.Formula_MissRate, dealer, fight)), Global.GetScatterParamWhole(ScatterParamType.dodge_percent_limit));

    /// <summary>How well its kind does against another: above 1 it has the upper hand; 0 says nothing.</summary>
    public float getSuppressData(pieces_type type)
    {
        if (SupressData.s_Instance?.m_piecesSupressData is not { } matrix) return 0;
        var cell = PlaceInMatrix(getPieceType()) is >= 0 and var row && PlaceInMatrix(type) is >= 0 and var column ? row * PTypechian.SpressIdCount + column : matrix.Length;
        return cell < matrix.Length ? matrix[cell] : 0;
    }

    public bool isSuppress(pieces_type type) => getSuppressData(type) > 1;

    static int PlaceInMatrix(pieces_type type) => GameConfigData.mTypechian.GetValueOrDefault(type)?.mSuppressIdx ?? -1;
}
