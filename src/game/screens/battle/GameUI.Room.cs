/// <summary>The areas of the screen that are in use, for everything that opens over the board and looks for free room.</summary>
public sealed partial class GameUI
{
    internal override Room Room => field ??= new(() => mBoardLogic.Alive() ? [.. mBoardLogic.LookedAt, .. Readings, .. Others] : []);

    /// <summary>The panels and messages that the player may be reading now.</summary>
    internal IEnumerable<Shown> Readings
    {
        get
        {
            SceneObject[] parts =
            [
                releaseBox, mSkillPanel, objectiveWindow, mTeachTaskPanel, buffInfoPanel.Child(0), roundLine.Object, fallen.Object, .. harms.Children, .. Panels.Select(static panel => panel.Sheet),
            ];
            return from part in parts where part.ActiveInScene select new Shown(ScreenArea.Of(part), Rank.Reading, part);
        }
    }

    /// <summary>Areas that matter less than what the player reads: bars, lessons, units, and messages that disappear by themselves.</summary>
    IEnumerable<Shown> Others
    {
        get
        {
            foreach (var part in (SceneObject[])[dock, top, .. challengePanel.Children])
                if (part.ActiveInScene) yield return new(ScreenArea.Of(part), Rank.Lesson, part);
            foreach (var unit in PieceManager.mInstance!.getPiecesWithoutBuild())
                if (unit.mBoardTileLogic is { } tile && !tile.isInFog()) yield return new(ScreenArea.OfUnit(tile.Object), Rank.Units);
            foreach (var part in getCanvas()!.Object.Children)
                foreach (var shown in part.Get<GuidView>()?.Shown ?? []) yield return shown;
            foreach (var part in (SceneObject?[])[pointerCard.Object, toast])
                if (part is { ActiveInScene: true }) yield return new(ScreenArea.Of(part), Rank.Passing, part);
        }
    }
}
