namespace Platform;

public sealed partial class World
{
    readonly List<FigureView> figureViews = [];

    internal void AddFigure(FigureView figure) => figureViews.Add(figure);

    /// <summary>Figures play without a picture too: rules wait for what happens in their clips.</summary>
    void StepFigures()
    {
        // What a listener adds plays from the next frame on.
        var count = figureViews.Count;
        for (var i = 0; i < count; i++) Guarded(figureViews[i]);
        figureViews.RemoveAll(static figure => !figure.Alive());
    }

    void Guarded(FigureView figure)
    {
        try
        {
            figure.Step(Clock.FrameSeconds);
        }
        catch (Exception exception) when (CatchFaults)
        {
            Log.Error($"what happens in a clip of \"{figure.Object.FullPath}\"", exception);
        }
    }
}
