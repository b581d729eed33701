using Bake.Leftovers;
using Bake.Levels;
using Bake.Sound;
using Bake.Tables;

namespace Bake;

/// <summary>All steps of the build, one for each kind of content. They run side by side, so none may read what another one writes.</summary>
static class Steps
{
    public static readonly Step[] All =
    [
        new SoundStep(), // the slowest steps begin first
        new ChapterMapsStep(),
        new CopyStep("templates", "templates", ""),
        new CopyStep("settings", "settings", "settings"),
        new CopyStep("screens", "screens", "xmlData"),
        new CopyStep("fonts", "fonts", "fonts"),
        new CopyStep("text-roles", "interface/kit.xml", "interface"),
        new InterfaceStep(),
        new FullPicturesStep(),
        new PortraitsStep(),
        new SpritesStep(),
        new DigitsStep(),
        new ProgramIconStep(),
        new FiguresStep(),
        new BoardStep(),
        new PlansStep(),
        new TablesStep(),
        new SuppressionStep(),
        new LevelStep(),
    ];

    /// <summary>Checks that run when all steps are done. They may read all results.</summary>
    public static readonly Step[] Checks =
    [
        new TemplateCheck(),
        new LetterCheck(),
        new TablesCheck(),
        new LeftoverCheck(),
        new ManualCheck(),
    ];
}
