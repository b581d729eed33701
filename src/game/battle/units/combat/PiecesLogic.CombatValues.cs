/// <summary>The values with which a unit goes into a fight.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>The advantages that skills and functions give for the next blow.</summary>
    internal Bonuses Bonuses { get; } = new();

    [Outside] public bool damgeContinesCritical => Bonuses.IsCritical;
    [Outside] public bool DamgeContinesCritical => Bonuses.IsCritical;
    [Outside] public bool isImmediatelyKill => Bonuses.IsDoomed;
    [Outside] public bool mFightBackLimit => Bonuses.MayNotAnswer;
    [Outside] public float mSecondDamageRate => Bonuses.SecondRate;
    [Outside] public float mSputterDamageRate => Bonuses.SpreadingRate;
    [Outside] public float mReAttackDamageRate => Bonuses.RepeatedRate;
    [Outside] public float mExtraDamageScale => Bonuses.Scale;
    [Outside] public float DamageScale { get => Bonuses.Scale; set => Bonuses.Scale = value; }
    [Outside] public float AttackRangeDamageRate => Bonuses.Splash;
    public float defPercent => Bonuses.Cover.Percent;
    public float defValue => Bonuses.Cover.Value;
    [Outside] public float suckBloodPercent;

    /// <summary>The damage that this unit would do to the target now. Only a certain critical hit counts as one.</summary>
    public float getDamage(PiecesLogic target) => PiecesExtendWarValueCalc.ExpectedDamage(Fight.Between(this, target));

    [Outside] public float getAtkPecentTerrain() => Fighter.Now(this).GroundForAttack;
    [Outside] public float getDefPecentTerrain() => Fighter.Now(this).GroundForDefence;

    /// <summary>The chance in percent that a blow misses this unit.</summary>
    public int getMissRate(PiecesLogic? dealer, in Fight fight) =>
        Math.Min(mPiecesData.m_dodgeRate + Global.Whole(getFormulaChainValue(FormulaType.Formula_MissRate, dealer, fight)), Global.GetScatterParamWhole(ScatterParamType.dodge_percent_limit));

    /// <summary>
    /// The factor that shows how well the unit's kind fights against another kind. Above 1 it has the upper hand; 0 means that the tables give no
    /// value.
    /// </summary>
    public float getSuppressData(pieces_type type)
    {
        if (SupressData.s_Instance?.m_piecesSupressData is not { } matrix) return 0;
        var cell = PlaceInMatrix(getPieceType()) is >= 0 and var row && PlaceInMatrix(type) is >= 0 and var column ? row * PTypechian.SpressIdCount + column : matrix.Length;
        return cell < matrix.Length ? matrix[cell] : 0;
    }

    public bool isSuppress(pieces_type type) => getSuppressData(type) > 1;

    static int PlaceInMatrix(pieces_type type) => GameConfigData.mTypechian.GetValueOrDefault(type)?.mSuppressIdx ?? -1;
}
