/// <summary>Decides what the player may click during a step of a lesson, and notices when he has done what the step asks.</summary>
public sealed partial class TeachManager
{
    /// <summary>The only tile that the player may click now; null if the step is not about a tile.</summary>
    BoardTileLogic? mTargetTile;

    /// <summary>True when the player has ended his turn, as the step asked.</summary>
    bool isTurnOver;

    /// <summary>True when the player's click on a tile counts during a lesson. Tiles that the board selects by itself are never refused.</summary>
    public static bool canSelectedTile(BoardTileLogic tile) => mInstance is not { Current: not null } lessons || lessons.isShown && tile == lessons.mTargetTile;

    public static void onTileSelected(BoardTileLogic tile)
    {
        if (mInstance is not { Current: { } step, isShown: true } lessons || tile != lessons.mTargetTile || step.mStep != teach_step.teach_selectTile) return;
        lessons.chosen = tile.getTopPieces();
        lessons.nextTeach();
    }

    /// <summary>Notes that the player has ended his turn. A step that asked for it is over when the turns of all others are over.</summary>
    internal static void OnTurnEnded()
    {
        if (mInstance is { Current.mStep: teach_step.teach_changeTurn } lessons) lessons.isTurnOver = true;
    }

    /// <summary>Called when the player has pressed the command "help to build".</summary>
    public static void onPieceHelpBuild() => OnCommand(GameCmd.CMD_TAG_HELP_BUILD);

    /// <summary>Called when the chosen unit has been given a general.</summary>
    public static void onGeneralAdd() => OnCommand(GameCmd.CMD_TAG_GENERAL);

    /// <summary>Called when the player has carried out a command of <see cref="GameCmd"/> completely.</summary>
    internal static void OnCommand(string command)
    {
        if (mInstance is not { } lessons) return;
        lessons.Remember(command);
        if (lessons is { Current: { mStep: teach_step.teach_selectCMD } step, hasBegun: true } && step.mStrVal == command) lessons.nextTeach();
    }

    /// <summary>Called when the player has done what steps of this kind ask for.</summary>
    internal static void OnDone(teach_step kind)
    {
        if (mInstance is not { } lessons) return;
        lessons.Remember(ControlOf(kind));
        if (lessons.hasBegun && lessons.Current?.mStep == kind) lessons.nextTeach();
    }

    /// <summary>Called when the player has pressed a control that lessons can name. He need not be told of it any more.</summary>
    internal static void OnFound(string control) => mInstance?.Remember(control);

    /// <summary>True when a lesson keeps the player from pressing this control, because its present step is about something else.</summary>
    internal static bool Locks(string control) =>
        mInstance is { Current: { } step } && control != (step.mStep == teach_step.teach_none ? step.mStrVal : ControlOf(step.mStep));

    /// <summary>The commands that the player has given in this battle, and the controls that he has used. Lessons about them are left out.</summary>
    List<string> Known => mBoardLogic.mBoardData.mKnownDeeds;

    void Remember(string deed)
    {
        if (deed.Length > 0 && !Known.Contains(deed)) Known.Add(deed);
    }

    /// <summary>The name under which the screen exposes the control that is pressed in steps of this kind. Empty for all other steps.</summary>
    static string ControlOf(teach_step kind) => kind switch
    {
        teach_step.teach_useLegionSkill => GameUI.LegionSkillName,
        teach_step.teach_showGameTarget => GameUI.ObjectivesName,
        _ => "",
    };

    /// <summary>True when the player has already done by himself what a step of this lesson teaches.</summary>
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

    /// <summary>True when the unit stands on the tile, or is on board of a unit that stands there.</summary>
    bool HasArrived(PiecesLogic? unit, int tile) => unit != null
        && (unit.mBoardTileLogic != null ? unit.getTileId() == tile : mBoardLogic.getTileDataByIdx(tile)?.getTopPieces()?.mPiecesData.m_zhuangzaiGuid.Contains(unit.m_guid) == true);
}
