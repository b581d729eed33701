using static teach_step;

/// <summary>
/// A kind of step in a lesson. An entry here is everything that a new one needs: how levels write it, with the fields of <see cref="TeachData"/> that it fills,
/// and how it begins. What ends it stands in "TeachManager.Gates.cs" or follows from what it shows.
/// </summary>
/// <param name="Begin">Says what is in the way, or nothing.</param>
public sealed record LessonStep(teach_step Kind, Phrase Phrase, Func<TeachManager, TeachData, string?> Begin)
{
    /// <summary>
    /// What may follow them, each only what it can show: a pause before the next step; words; on the board marks as well; with a command the words for what it opens.
    /// </summary>
    const string Pause = " [wait {seconds}]", Words = " [text {text}]" + Pause, Marks = Words + " [marks {template:mTileTipsPrefab} within {number:mTileTipsRange}]", Opens = Words + " [then {then}]";

    public const string AtTile = "tile", AtUnit = "unit", AtKind = "kind";

    public static readonly LessonStep[] All =
    [
        // Only read; a click anywhere leads on
        new(teach_none, "tell" + Words, static (lesson, step) => lesson.Tell(step)),
        new(teach_none, "tell at {tile:mIntVa} {'tile':mStrVal}" + Words, static (lesson, step) => lesson.Tell(step)),
        new(teach_none, "tell beside {who:mIntVa} {'unit':mStrVal}" + Words, static (lesson, step) => lesson.Tell(step)),
        new(teach_none, "tell beside any {unit:mIntVa} {'kind':mStrVal}" + Words, static (lesson, step) => lesson.Tell(step)),
        new(teach_none, "tell about {control:mStrVal}" + Words, static (lesson, step) => lesson.Tell(step)),
        new(teach_show_terrain, "tell of the ground" + Words, static (lesson, step) => lesson.TellOfGround(step)),
        new(teach_show_dialog, "pages {pages:mStrVal}" + Pause, static (lesson, step) => lesson.ShowPages(step)),

        // Done on the board
        new(teach_selectTile, "choose {tile:mIntVa}" + Marks, static (lesson, step) => lesson.Choose(step)),
        new(teach_moveToTarget, "go to {tile:mIntVa}" + Marks, static (lesson, step) => lesson.Go(step)),
        new(teach_attackTarget, "strike {who:mIntVa}" + Marks, static (lesson, step) => lesson.Strike(step)),
        new(teach_build_piece, "build at {tile:mIntVa}" + Marks, static (lesson, step) => lesson.Build(step, TapDeed.Build)),
        new(teach_help_build, "help to build {tile:mIntVa}" + Marks, static (lesson, step) => lesson.Build(step, TapDeed.HelpBuild)),

        // Done with a control
        new(teach_selectCMD, "command {command:mStrVal}" + Opens, static (lesson, step) => lesson.Command(step)),
        new(teach_useSkill, "use skill {skill:mIntVa}" + Words, static (lesson, step) => lesson.UseSkill(step)),
        new(teach_useLegionSkill, "use the legion skill" + Words, static (lesson, step) => lesson.UseLegionSkill()),
        new(teach_showGameTarget, "show the objectives" + Words, static (lesson, step) => lesson.ShowObjectives()),
        new(teach_changeTurn, "end the turn" + Words, static (lesson, step) => lesson.EndTurn()),

        // Seen
        new(teach_moveCamera, "look at {tile:mIntVa}" + Marks, static (lesson, step) => lesson.LookAt(step)),
        new(teach_showCinema, "say {dialogue:mIntVa}" + Pause, static (lesson, step) => lesson.Say(step)),
        new(teach_openBlackEdge, "open bars" + Pause, static (lesson, step) => lesson.Bars(isOpen: true)),
        new(teach_closeBlackEdge, "close bars" + Pause, static (lesson, step) => lesson.Bars(isOpen: false)),
        new(teach_gameEnd, "win {1:mIntVa}", static (lesson, step) => lesson.EndBattle(step)),
        new(teach_gameEnd, "lose {0:mIntVa}", static (lesson, step) => lesson.EndBattle(step)),
    ];

    /// <summary>Commands that a step can wait for: something tells when they are done.</summary>
    public static readonly string[] Commands = [GameCmd.CMD_TAG_GENERAL, GameCmd.CMD_TAG_PRODUCT, GameCmd.CMD_TAG_BUILD, GameCmd.CMD_TAG_HELP_BUILD];

    /// <summary>None for numbers that no file should hold.</summary>
    public static LessonStep? Of(teach_step kind) => Array.Find(All, step => step.Kind == kind);
}
