using static teach_step;

/// <summary>
/// A kind of step in a lesson. To add a kind, add an entry here: how level files write it, which fields of <see cref="TeachData"/> it fills, and how it begins.
/// What ends a step stands in "TeachManager.Gates.cs" or follows from what it shows.
/// </summary>
/// <param name="Begin">Begins the step. Returns what makes the step impossible, or null.</param>
public sealed record LessonStep(teach_step Kind, Phrase Phrase, Func<TeachManager, TeachData, string?> Begin)
{
    /// <summary>
    /// The ends of a step's line in level files: a pause before the next step, a text, marked tiles, and for commands the text about the panel that the command
    /// opens.
    /// </summary>
    const string Pause = " [wait {seconds}]", Words = " [text {text}]" + Pause, Marks = Words + " [marks {template:mTileTipsPrefab} within {number:mTileTipsRange}]", Opens = Words + " [then {then}]";

    public const string AtTile = "tile", AtUnit = "unit", AtKind = "kind";

    public static readonly LessonStep[] All =
    [
        // Steps that are only read. A click anywhere leads on.
        new(teach_none, "tell" + Words, static (lesson, step) => lesson.Tell(step)),
        new(teach_none, "tell at {tile:mIntVa} {'tile':mStrVal}" + Words, static (lesson, step) => lesson.Tell(step)),
        new(teach_none, "tell beside {who:mIntVa} {'unit':mStrVal}" + Words, static (lesson, step) => lesson.Tell(step)),
        new(teach_none, "tell beside any {unit:mIntVa} {'kind':mStrVal}" + Words, static (lesson, step) => lesson.Tell(step)),
        new(teach_none, "tell about {control:mStrVal}" + Words, static (lesson, step) => lesson.Tell(step)),
        new(teach_show_terrain, "tell of the ground" + Words, static (lesson, step) => lesson.TellOfGround(step)),
        new(teach_show_dialog, "pages {pages:mStrVal}" + Pause, static (lesson, step) => lesson.ShowPages(step)),

        // Steps that the player carries out on the board.
        new(teach_selectTile, "choose {tile:mIntVa}" + Marks, static (lesson, step) => lesson.Choose(step)),
        new(teach_moveToTarget, "go to {tile:mIntVa}" + Marks, static (lesson, step) => lesson.Go(step)),
        new(teach_attackTarget, "strike {who:mIntVa}" + Marks, static (lesson, step) => lesson.Strike(step)),
        new(teach_build_piece, "build at {tile:mIntVa}" + Marks, static (lesson, step) => lesson.Build(step, TapDeed.Build)),
        new(teach_help_build, "help to build {tile:mIntVa}" + Marks, static (lesson, step) => lesson.Build(step, TapDeed.HelpBuild)),

        // Steps that the player carries out with a button.
        new(teach_selectCMD, "command {command:mStrVal}" + Opens, static (lesson, step) => lesson.Command(step)),
        new(teach_useSkill, "use skill {skill:mIntVa}" + Words, static (lesson, step) => lesson.UseSkill(step)),
        new(teach_useLegionSkill, "use the legion skill" + Words, static (lesson, step) => lesson.UseLegionSkill()),
        new(teach_showGameTarget, "show the objectives" + Words, static (lesson, step) => lesson.ShowObjectives()),
        new(teach_changeTurn, "end the turn" + Words, static (lesson, step) => lesson.EndTurn()),

        // Steps that the player only watches.
        new(teach_moveCamera, "look at {tile:mIntVa}" + Marks, static (lesson, step) => lesson.LookAt(step)),
        new(teach_showCinema, "say {dialogue:mIntVa}" + Pause, static (lesson, step) => lesson.Say(step)),
        new(teach_openBlackEdge, "open bars" + Pause, static (lesson, step) => lesson.Bars(isOpen: true)),
        new(teach_closeBlackEdge, "close bars" + Pause, static (lesson, step) => lesson.Bars(isOpen: false)),
        new(teach_gameEnd, "win {1:mIntVa}", static (lesson, step) => lesson.EndBattle(step)),
        new(teach_gameEnd, "lose {0:mIntVa}", static (lesson, step) => lesson.EndBattle(step)),
    ];

    /// <summary>The commands that a step of a lesson can wait for. For each of them the game reports when the player has given it.</summary>
    public static readonly string[] Commands = [GameCmd.CMD_TAG_GENERAL, GameCmd.CMD_TAG_PRODUCT, GameCmd.CMD_TAG_BUILD, GameCmd.CMD_TAG_HELP_BUILD];

    /// <summary>The kind of step with this number, or null if a damaged level file holds an unknown one.</summary>
    public static LessonStep? Of(teach_step kind) => Array.Find(All, step => step.Kind == kind);
}
