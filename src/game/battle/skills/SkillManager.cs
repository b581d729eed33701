/// <summary>The skills of a battle. Nobody has any yet: it contributes the base rates of the formulas and its empty place in the battle file.</summary>
public sealed class SkillManager
{
    const int FormulaKinds = 31, NobodyKnowsIt = 5;

    static SkillManager? mInstance;

    readonly BoardLogic board;

    SkillManager(BoardLogic board) => this.board = board;

    /// <summary>What outlives a saved battle.</summary>
    SkillRecord Record => board.mBoardData.mSkills;

    /// <summary>Whether this battle's strategy skill was used.</summary>
    public static bool IsStrategySkillUsed => mInstance?.Record.IsStrategySkillUsed == true;

    /// <summary>The engine of the running battle, or none.</summary>
    public static SkillManager? Instance => mInstance;

    public static void init(BoardLogic board)
    {
        mInstance = new(board);
        for (var kind = 0; kind < FormulaKinds; kind++) PiecesLogic.addFormulaInterface((FormulaType)kind, mInstance.piecesAttributeValue);
        BuffLogic.init();
    }

    /// <summary>The battle's units exist; what the file named can be found now.</summary>
    public static void onGameStart() { }

    public static void OnDestroy() => Reset();

    /// <summary>The term of all skills together in one of a unit's formulas.</summary>
    public float piecesAttributeValue(FormulaType kind, PiecesLogic unit, PiecesLogic? other, float current, in Fight fight) => kind switch
    {
        // The share of the damage that lands is built on this 1.
        FormulaType.Formula_damagemole => 1,
        FormulaType.Formula_maxHpPecent => 1,
        _ => 0,
    };

    /// <summary>The skills that a unit of the user offers as commands, and their levels in the same order.</summary>
    public static List<SkillConfig> getMainSkillList(PiecesLogic unit) => [];
    public static List<int> getMainSkillLevelList(PiecesLogic unit) => [];

    /// <summary>Begins a skill that the player chose.</summary>
    /// <param name="start">Shows that it begins, then does what it is given.</param>
    /// <returns>0, or why it does not begin.</returns>
    public static int handlerMainSkillSelected(PiecesLogic unit, SkillConfig skill, int level, Action<PiecesLogic, SkillConfig, Action?>? start) => NobodyKnowsIt;

    /// <summary>What the player is told when a skill does not begin.</summary>
    public static string getMianSkillErrorMessage(int code) => code switch
    {
        1 => Msg.getMsgByKey("key_mianskill_err_used"),
        2 => Msg.getMsgByKey("key_mianskill_err_hplimit"),
        NobodyKnowsIt => Msg.getMsgByKey("key_mianskill_err_noneUser"),
        6 => Msg.getMsgByKey("key_mianskill_err_noEnemy"),
        7 => Msg.getMsgByKey("key_mianskill_err_usedStrategy"),
        8 => Msg.getMsgByKey("key_mianskill_err_noneTile"),
        9 => Msg.getMsgByKey("key_mianskill_err_resfull"),
        10 => Msg.getMsgByKey("key_mianskill_err_incd"),
        11 => Msg.getMsgByKey("key_mianskill_err_attacked"),
        12 => Msg.getMsgByKey("key_mianskill_err_moved"),
        _ => "",
    };

    /// <summary>Forgets the skill that waits for its target.</summary>
    public static void MainSkillUnSelect() { }

    static void Reset() => mInstance = null;
}
