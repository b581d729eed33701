/// <summary>What the unit brings into a blow.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>Skills and functions give them; the next blow uses them up.</summary>
    internal Bonuses Bonuses { get; } = new();

    public bool damgeContinesCritical => Bonuses.IsCritical;
    [Outside] public bool DamgeContinesCritical => Bonuses.IsCritical;
    public bool isImmediatelyKill => Bonuses.IsDoomed;
    public bool mFightBackLimit => Bonuses.MayNotAnswer;
    [Outside] public float mSecondDamageRate => Bonuses.SecondRate;
    [Outside] public float mSputterDamageRate => Bonuses.SpreadingRate;
    [Outside] public float mReAttackDamageRate => Bonuses.RepeatedRate;
    [Outside] public float mExtraDamageScale => Bonuses.Scale;
    [Outside] public float DamageScale { get => Bonuses.Scale; set => Bonuses.Scale = value; }
    [Outside] public float AttackRangeDamageRate => Bonuses.Splash;
    public float defPercent => Bonuses.Cover.Percent;
    public float defValue => Bonuses.Cover.Value;
    [Outside] public float suckBloodPercent;

    /// <summary>The damage that a blow against the target would do now. Only what is certain to be critical counts as that.</summary>
    public float getDamage(PiecesLogic target) => PiecesExtendWarValueCalc.ExpectedDamage(Fight.Between(this, target));

    [Outside] public float getAtkPecentTerrain() => Fighter.Now(this).GroundForAttack;
    [Outside] public float getDefPecentTerrain() => Fighter.Now(this).GroundForDefence;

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
