using Bake.Leftovers;
using Bake.Levels;
using Bake.Sound;
using Bake.Tables;

namespace Bake;

/// <summary>Everything that is baked, one line a kind of content. Steps run side by side, so none reads what another writes.</summary>
static class Steps
{
    public static readonly Step[] All =
    [
        new SoundStep(), // what takes longest begins first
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

    /// <summary>What is looked at when everything is baked. These may read all results.</summary>
    public static readonly Step[] Checks =
    [
        new TemplateCheck(),
        new LetterCheck(),
        new TablesCheck(),
        new LeftoverCheck(),
        new ManualCheck(),
    ];
}
