/// <summary>The areas of the screen that are in use, for everything that opens over the board and looks for free room.</summary>
public sealed partial class GameUI
{
    internal override IEnumerable<Shown> Shown => !mBoardLogic.Alive() ? [] :
    [
        .. mBoardLogic.LookedAt,
        .. Seen(Rank.Reading,
        [
            wordsLine, releaseBox, mSkillPanel, m_missionPanelOpen ? mission : null, buffInfoPanel.Child(0), starNews.Object, fallen.Object,
            .. Panels.Select(static panel => panel.Sheet),
        ]),
        .. Seen(Rank.Lesson, [dock, top, .. challengePanel.Children]),
        .. base.Shown,
        .. from unit in PieceManager.mInstance!.getPiecesWithoutBuild()
           where unit.mBoardTileLogic?.isInFog() == false
           select new Shown(ScreenArea.OfUnit(unit.mBoardTileLogic!.Object), Rank.Units),
        .. Seen(Rank.Passing, [toast]),
    ];

    static IEnumerable<Shown> Seen(Rank rank, SceneObject?[] parts) =>
        from part in parts where part is { ActiveInScene: true } select new Shown(ScreenArea.Of(part), rank, part);
}
