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
        for (var i = 0; i < count; i++) Guarded(figureViews[i]);
        figureViews.RemoveAll(static figure => !((Component)figure).Alive());
    }

    void Guarded(IPlaysFigure figure)
    {
        try
        {
            figure.Step(Clock.FrameSeconds);
        }
        catch (Exception exception) when (CatchFaults)
        {
            Log.Error($"what happens in a clip of \"{((Component)figure).Object.FullPath}\"", exception);
        }
    }
}

/// <summary>A component whose figure goes on with each frame.</summary>
interface IPlaysFigure
{
    void Step(float seconds);
}
