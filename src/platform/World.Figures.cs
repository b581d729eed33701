namespace Platform;

public sealed partial class World
{
    readonly List<IPlaysFigures> figureViews = [];
    bool posesChanged;

    /// <summary>Rises when figures are seen in other poses. Everything else may look the same then.</summary>
    public int PoseCount { get; private set; }

    internal void AddFigure(IPlaysFigures figure) => figureViews.Add(figure);

    /// <summary>A figure has gone on. The next picture that is due for figures shows it.</summary>
    internal void FigureMoved() => posesChanged = true;

    /// <summary>Figures play without a picture too: rules wait for what happens in their clips.</summary>
    void StepFigures()
    {
        // What a listener adds plays from the next frame on.
        var count = figureViews.Count;
        for (var i = 0; i < count; i++)
            Guarded((Figure: figureViews[i], Clock.FrameSeconds), static at => at.Figure.Step(at.FrameSeconds), static at => $"what happens in a clip of \"{((Component)at.Figure).Object.FullPath}\"");
        figureViews.RemoveAll(static figure => !((Component)figure).Alive());

        // Nobody sees more poses than there are drawn, so a picture in which only figures move need not be drawn more often.
        var poses = (int)(Clock.RealTime * Native.FilmStore.PosesPerSecond);
        if (posesChanged && poses != PoseCount) (posesChanged, PoseCount) = (false, poses);
    }
}

/// <summary>A component whose figures go on with each frame.</summary>
interface IPlaysFigures
{
    void Step(float seconds);
}

/// <summary>One that shows a single figure, which copies of its object show, too.</summary>
interface IPlaysFigure : IPlaysFigures
{
    FigurePlayer Player { get; }
}
