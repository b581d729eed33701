/// <summary>Adds a general's ability to his unit's attack and defence, as a percentage. Each general has one ability for each main class of units.</summary>
public sealed class GeneralSkillManager
{
    /// <summary>The classes of units, in the order in which the tables list a general's abilities.</summary>
    static readonly pieces_type[] generalAbilityIdx =
    [
        pieces_type.pieces_type_infantry, pieces_type.pieces_type_mountedUnit, pieces_type.pieces_type_rangedUnit, pieces_type.pieces_type_siegeMachine, pieces_type.pieces_type_navy,
    ];

    readonly BoardLogic board;

    GeneralSkillManager(BoardLogic board) => this.board = board;

    public static GeneralSkillManager? mInstance { get; private set; }

    public static void init(BoardLogic board)
    {
        var made = mInstance = new(board);
        PiecesEventManager.addListener(PEvent.PEvent_PiecesStart, made.OnArrived);
        PiecesEventManager.addListener(PEvent.PEvent_PiecesUnload, made.OnArrived);
        PiecesLogic.addFormulaInterface(FormulaType.Formula_generalAtkPecent, getAbilityRangeValue);
        PiecesLogic.addFormulaInterface(FormulaType.Formula_generalDefPecent, getAbilityRangeValue);
    }

    public static void OnDestroy()
    {
        if (mInstance is { } made)
        {
            PiecesEventManager.removeListener(PEvent.PEvent_PiecesStart, made.OnArrived);
            PiecesEventManager.removeListener(PEvent.PEvent_PiecesUnload, made.OnArrived);
        }
        Reset();
    }

    /// <summary>Notes that a general of the user takes part in this battle.</summary>
    public static void onGeneralAdd(PiecesLogic unit)
    {
        if (unit.GeneralIdx < 0) World.Current.Log.Warning("将领的Id不能小于0");
        else if (!GameConfigData.mGeneralDatas.ContainsKey(unit.GeneralIdx)) World.Current.Log.Warning($"不存在Id={unit.GeneralIdx}的将领");
        else if (mInstance is { } made && !unit.IsAi()) made.board.mBoardData.addUsedGeneral(unit.GeneralIdx);
    }

    public static float getAbilityRangeValue(FormulaType kind, PiecesLogic unit, PiecesLogic? other, float current, in Fight fight)
    {
        if (unit.GeneralIdx < 0 || !GameConfigData.mGeneralDatas.TryGetValue(unit.GeneralIdx, out var general)) return 0;
        var ability = Array.IndexOf(generalAbilityIdx, Global.getMainPieceType(unit.getPieceType()));
        return ability < 0 ? 0 : general.getAbilityVal(ability, unit.GeneralLevel) / 100;
    }

    void OnArrived(PEvent e, DataBundle values)
    {
        if (values.getValue<PiecesLogic?>(EventKey.Unit, null) is { GeneralIdx: >= 0 } unit) onGeneralAdd(unit);
    }

    static void Reset() => mInstance = null;
}
