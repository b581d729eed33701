/// <summary>What the player may do while a step is under way, and how the step hears that it is done.</summary>
public sealed partial class TeachManager
{
    /// <summary>The one tile that may be touched.</summary>
    BoardTileLogic? mTargetTile;

    /// <summary>The player has ended his turn, as the step wanted.</summary>
    bool isTurnOver;

    /// <summary>Whether the player's click on a tile counts. What the board selects by itself nobody asks about.</summary>
    public static bool canSelectedTile(BoardTileLogic tile) => mInstance is not { Current: not null } lessons || lessons.isShown && tile == lessons.mTargetTile;

    public static void onTileSelected(BoardTileLogic tile)
    {
        if (mInstance is not { Current: { } step, isShown: true } lessons || tile != lessons.mTargetTile || step.mStep != teach_step.teach_selectTile) return;
        lessons.chosen = tile.getTopPieces();
        lessons.nextTeach();
    }

    /// <summary>The player ends his turn. The step is over when the others have had theirs.</summary>
    internal static void OnTurnEnded()
    {
        if (mInstance is { Current.mStep: teach_step.teach_changeTurn } lessons) lessons.isTurnOver = true;
    }

    /// <summary>The command "help to build" was pressed.</summary>
    public static void onPieceHelpBuild() => OnCommand(GameCmd.CMD_TAG_HELP_BUILD);

    /// <summary>The chosen unit has got a general.</summary>
    public static void onGeneralAdd() => OnCommand(GameCmd.CMD_TAG_GENERAL);

    /// <summary>The player has given a command of <see cref="GameCmd"/>, with everything that belongs to it.</summary>
    internal static void OnCommand(string command)
    {
        if (mInstance is not { } lessons) return;
        lessons.Remember(command);
        if (lessons is { Current: { mStep: teach_step.teach_selectCMD } step, hasBegun: true } && step.mStrVal == command) lessons.nextTeach();
    }

    /// <summary>The player has done what steps of this kind ask for.</summary>
    internal static void OnDone(teach_step kind)
    {
        if (mInstance is not { } lessons) return;
        lessons.Remember(ControlOf(kind));
        if (lessons.hasBegun && lessons.Current?.mStep == kind) lessons.nextTeach();
    }

    /// <summary>Commands that the player has given in this battle, and controls that he has used.</summary>
    List<string> Known => mBoardLogic.mBoardData.mKnownDeeds;

    void Remember(string deed)
    {
        if (deed.Length > 0 && !Known.Contains(deed)) Known.Add(deed);
    }

    /// <summary>The name by which the screen exposes what is pressed in steps of this kind; empty for all others.</summary>
    static string ControlOf(teach_step kind) => kind switch
    {
        teach_step.teach_useLegionSkill => "legion-skill",
        teach_step.teach_showGameTarget => "objectives",
        _ => "",
    };

    /// <summary>True when one of its steps is about something that the player has already done by himself.</summary>
    bool IsKnown(GameTeachData lesson) =>
        Array.Exists(lesson.mTeachDatas, step => Known.Contains(step.mStep is teach_step.teach_selectCMD or teach_step.teach_none ? step.mStrVal : ControlOf(step.mStep)));

    void Hear(PEvent heard, DataBundle values)
    {
        if (Current is not { } step || !hasBegun) return;
        var isDone = (heard, step.mStep) switch
        {
            (PEvent.PEvent_moveEnd, teach_step.teach_moveToTarget) => HasArrived(values.getValue<PiecesLogic?>(EventKey.Unit, null), step.mIntVa),
            (PEvent.PEvent_AttackTaregtEnd, teach_step.teach_attackTarget) => values.getValue<PiecesLogic?>(EventKey.Target, null)?.m_guid == step.mIntVa || UnitOf(step.mIntVa) == null,
            (PEvent.PEvent_HelpBuild, teach_step.teach_help_build) or (PEvent.PEvent_Build, teach_step.teach_build_piece) =>
                values.getValue<PiecesLogic?>(EventKey.Target, null)?.getTileId() == step.mIntVa,
            _ => false,
        };
        if (isDone) nextTeach();
    }

    /// <summary>On foot, or on board of whoever is there.</summary>
    bool HasArrived(PiecesLogic? unit, int tile) => unit != null
        && (unit.mBoardTileLogic != null ? unit.getTileId() == tile : mBoardLogic.getTileDataByIdx(tile)?.getTopPieces()?.mPiecesData.m_zhuangzaiGuid.Contains(unit.m_guid) == true);
}
