/// <summary>What the unit can do now: by its kind, its functions and what bars it.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>Move points that a skill fixes for this turn; 0 is none.</summary>
    public int mSkillMoveDistance;

    /// <summary>A skill lets it go farther than usual, and it has not gone yet.</summary>
    internal bool IsOnForcedMarch => mSkillMoveDistance > 0 && !IsMoved;

    /// <summary>Move points that the tutorial adds; below 0 is none.</summary>
    public int teachmove = -1;

    /// <summary>Functions that skills and buffs switched on; those of its kind stand in the table.</summary>
    public int[] mDynamicFunction = new int[4];

    [Outside] public int[] DynamicFunction { get => mDynamicFunction; set => mDynamicFunction = value; }
    [Outside] public int SkillMoveDistance { get => mSkillMoveDistance; set => mSkillMoveDistance = value; }

    /// <summary>Builds or is being built: it does nothing else.</summary>
    public bool IsConstructing => mPiecesData.BuildData != null;

    /// <summary>The move points of a turn.</summary>
    public int getMoveDistance()
    {
        if (IsConstructing || mPiecesData.mLimitMoveTurn > 0) return 0;
        if (!this.hasFunction(Pfunction.Pfunction_move) || this.hasFunction(Pfunction.Pfunction_noMove) || this.hasFunction(Pfunction.Pfunction_noAction)) return 0;
        var points = mSkillMoveDistance > 0 ? mSkillMoveDistance : Global.Whole(
            (1f + getFormulaChainValue(FormulaType.Formula_movePecent, null, Fight.None)) * (getFormulaChainValue(FormulaType.Formula_moveValue, null, Fight.None) + getBaseMoveDistance()));
        return Math.Min(points, Global.GetScatterParamWhole(ScatterParamType.max_movement_limit));
    }

    /// <summary>The move points of its kind; 0 for what never moves.</summary>
    public int getBaseMoveDistance() => ConfigData.mMoveDistance + Math.Max(teachmove, 0);

    public int getAttackDistance()
    {
        if (!canBattleAble()) return 0;
        var row = ConfigData;
        return (row.mDamage > 0 ? row.mAttackDistance : 0) + Global.Whole(getFormulaChainValue(FormulaType.Formula_AtkDistance, null, Fight.None));
    }

    /// <summary>A building that strikes at whoever comes near.</summary>
    internal bool Shoots => isBuildPiece() && getAttackDistance() > 0;

    /// <summary>It can fight.</summary>
    public bool canBattleAble() =>
        this.hasFunction(Pfunction.Pfunction_attack) && !this.hasFunction(Pfunction.Pfunction_noActtack) && !this.hasFunction(Pfunction.Pfunction_noAction)
        && !typeOf(pieces_type.pieces_type_camp) && IsReadyToFight();

    /// <summary>It is armed and free to act, whatever its functions say; the fog hides such units.</summary>
    public bool IsReadyToFight()
    {
        if (IsConstructing || mPiecesData.mLimitAtkTurn > 0) return false;
        if (isBuildPiece() && (CountryIdx < 0 || PieceCampId < 0 || getCurHp() <= 0)) return false;
        return ConfigData.mAttackDistance > 0;
    }
    [Outside] public bool canRefreshMiwuWithAction() => IsReadyToFight();

    /// <summary>It can be attacked: it has strength left, and a building belongs to somebody.</summary>
    public bool CanBeAttacked() => getCurHp() > 0 && (!isBuildPiece() || PlayerId >= 0 && CountryIdx >= 0 && PieceCampId >= 0);
    [Outside] public bool attackedAble() => CanBeAttacked();

    public bool canAttackAfterMove() => this.hasFunction(Pfunction.Pfunction_attackAbleAfterMove);

    /// <summary>It can march or shoot, and not both in one turn.</summary>
    internal bool StaysToShoot => canBattleAble() && !canAttackAfterMove() && getBaseMoveDistance() > 0;

    /// <summary>It can capture.</summary>
    public bool CanCapture() => this.hasFunction(Pfunction.Pfunction_occupy);
    [Outside] public bool occupyAble() => CanCapture();

    /// <summary>It can take places, soldiers on a transport when they have landed.</summary>
    internal bool TakesPlaces => CanCapture() || Global.haveBit((int)Pfunction.Pfunction_occupy, mPiecesData.TrueKind.mFunction);

    /// <summary>It can be captured.</summary>
    public bool CanBeCaptured() => this.hasFunction(Pfunction.Pfunction_product) || this.hasFunction(Pfunction.Pfunction_productRes);
    [Outside] public bool canOccupied() => CanBeCaptured();

    /// <summary>It can recruit.</summary>
    public bool canProductAble() => this.hasFunction(Pfunction.Pfunction_product) && Get<ProductAI>() != null;

    public bool dropAble() => false;
}
