namespace Platform;

public sealed partial class World
{
    readonly List<IPlaysFigure> figureViews = [];

    internal void AddFigure(IPlaysFigure figure) => figureViews.Add(figure);

    /// <summary>Figures play without a picture too: rules wait for what happens in their clips.</summary>
    void StepFigures()
    {
        // What a listener adds plays from the next frame on.
        var count = figureViews.Count;
        for (var i = 0; i < count; i++)
            Guarded((Figure: figureViews[i], Clock.FrameSeconds), static at => at.Figure.Step(at.FrameSeconds), static at => $"what happens in a clip of \"{((Component)at.Figure).Object.FullPath}\"");
        figureViews.RemoveAll(static figure => !((Component)figure).Alive());
    }
}

/// <summary>A component whose figure goes on with each frame.</summary>
interface IPlaysFigure
{
    void Step(float seconds);
}
