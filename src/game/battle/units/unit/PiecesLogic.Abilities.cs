/// <summary>What the unit can do now, by its kind, its functions, and anything that prevents it.</summary>
public sealed partial class PiecesLogic
{
    /// <summary>The move points that a skill gives the unit in place of its own in this turn; 0 for none.</summary>
    public int mSkillMoveDistance;

    /// <summary>True when a skill lets the unit move farther than usual, and it has not moved yet.</summary>
    internal bool IsOnForcedMarch => mSkillMoveDistance > 0 && !IsMoved;

    /// <summary>Move points beyond those of the unit's kind; below 0 for none. Only callers outside give any.</summary>
    public int teachmove = -1;

    /// <summary>The functions that skills and buffs give the unit, as bits. Those of its kind are in the tables.</summary>
    public int[] mDynamicFunction = new int[4];

    [Outside] public int[] DynamicFunction { get => mDynamicFunction; set => mDynamicFunction = value; }
    [Outside] public int SkillMoveDistance { get => mSkillMoveDistance; set => mSkillMoveDistance = value; }

    /// <summary>True while the unit builds or is being built. It can do nothing else then.</summary>
    public bool IsConstructing => mPiecesData.BuildData != null;

    /// <summary>True while a buff, or a ban for some turns, keeps the unit from moving or attacking. A building that never moves, or has no weapon, loses nothing by it.</summary>
    internal bool IsHeld => mPiecesData is { mLimitMoveTurn: > 0 } or { mLimitAtkTurn: > 0 }
        || getBaseMoveDistance() > 0 && IsKeptFrom(Pfunction.Pfunction_noMove) || ConfigData.mAttackDistance > 0 && IsKeptFrom(Pfunction.Pfunction_noActtack);

    bool IsKeptFrom(Pfunction ban) => this.hasFunction(ban) || this.hasFunction(Pfunction.Pfunction_noAction);

    /// <summary>The move points that the unit has in a turn.</summary>
    public int getMoveDistance()
    {
        if (IsConstructing || mPiecesData.mLimitMoveTurn > 0) return 0;
        if (!this.hasFunction(Pfunction.Pfunction_move) || IsKeptFrom(Pfunction.Pfunction_noMove)) return 0;
        var points = mSkillMoveDistance > 0 ? mSkillMoveDistance : Global.Whole(
            (1f + getFormulaChainValue(FormulaType.Formula_movePecent, null, Fight.None)) * (getFormulaChainValue(FormulaType.Formula_moveValue, null, Fight.None) + getBaseMoveDistance()));
        return Math.Min(points, Global.GetScatterParamWhole(ScatterParamType.max_movement_limit));
    }

    /// <summary>The move points of the unit's kind; 0 if it never moves.</summary>
    public int getBaseMoveDistance() => ConfigData.mMoveDistance + Math.Max(teachmove, 0);

    public int getAttackDistance()
    {
        if (!canBattleAble()) return 0;
        var row = ConfigData;
        return (row.mDamage > 0 ? row.mAttackDistance : 0) + Global.Whole(getFormulaChainValue(FormulaType.Formula_AtkDistance, null, Fight.None));
    }

    /// <summary>True for a building that can attack units nearby, such as a tower.</summary>
    internal bool Shoots => isBuildPiece() && getAttackDistance() > 0;

    /// <summary>True when the unit can fight now.</summary>
    public bool canBattleAble() =>
        this.hasFunction(Pfunction.Pfunction_attack) && !IsKeptFrom(Pfunction.Pfunction_noActtack) && !typeOf(pieces_type.pieces_type_camp) && IsReadyToFight();

    /// <summary>
    /// True when the unit has a weapon and is free to act. Its functions are not checked, so it may still be unable to attack. Fog hides such units.
    /// </summary>
    public bool IsReadyToFight()
    {
        if (IsConstructing || mPiecesData.mLimitAtkTurn > 0) return false;
        if (isBuildPiece() && (CountryIdx < 0 || PieceCampId < 0 || getCurHp() <= 0)) return false;
        return ConfigData.mAttackDistance > 0;
    }
    [Outside] public bool canRefreshMiwuWithAction() => IsReadyToFight();

    /// <summary>True when the unit can be attacked: it has strength left, and if it is a building, it belongs to a player.</summary>
    public bool CanBeAttacked() => getCurHp() > 0 && (!isBuildPiece() || PlayerId >= 0 && CountryIdx >= 0 && PieceCampId >= 0);
    [Outside] public bool attackedAble() => CanBeAttacked();

    public bool canAttackAfterMove() => this.hasFunction(Pfunction.Pfunction_attackAbleAfterMove);

    /// <summary>True when the unit can either move or attack in a turn, but not both.</summary>
    internal bool StaysToShoot => canBattleAble() && !canAttackAfterMove() && getBaseMoveDistance() > 0;

    /// <summary>True when this unit can capture buildings.</summary>
    public bool CanCapture() => this.hasFunction(Pfunction.Pfunction_occupy);
    [Outside] public bool occupyAble() => CanCapture();

    /// <summary>True when the unit can capture buildings, either now or after landing from its ship.</summary>
    internal bool TakesPlaces => CanCapture() || Global.haveBit((int)Pfunction.Pfunction_occupy, mPiecesData.TrueKind.mFunction);

    /// <summary>True when this is a building that can be captured.</summary>
    public bool CanBeCaptured() => this.hasFunction(Pfunction.Pfunction_product) || this.hasFunction(Pfunction.Pfunction_productRes);
    [Outside] public bool canOccupied() => CanBeCaptured();

    /// <summary>True when this building can recruit.</summary>
    public bool canProductAble() => this.hasFunction(Pfunction.Pfunction_product) && Get<ProductAI>() != null;

    public bool dropAble() => false;
}
