namespace Platform;

public sealed partial class World
{
    readonly List<IPlaysFigures> figureViews = [];
    bool posesChanged;
    int poses;

    /// <summary>Goes up when figures must be drawn in new poses, or an object that moves alone has moved. If nothing else has changed, only these are drawn again.</summary>
    public int PoseCount { get; private set; }

    internal void MovedAlone() => PoseCount++;

    internal void AddFigure(IPlaysFigures figure) => figureViews.Add(figure);

    /// <summary>Tells the world that a figure has moved. The next picture that is due for figures shows it.</summary>
    internal void FigureMoved() => posesChanged = true;

    /// <summary>Moves all figures on by one frame, also when nothing is drawn: rules wait for events in their clips.</summary>
    void StepFigures()
    {
        // Figures that are added by an event in a clip begin with the next frame, so only those of now are counted.
        var count = figureViews.Count;
        for (var i = 0; i < count; i++)
            Guarded((Figure: figureViews[i], Clock.FrameSeconds), static at => at.Figure.Step(at.FrameSeconds), static at => $"what happens in a clip of \"{((Component)at.Figure).Object.FullPath}\"");
        figureViews.RemoveAll(static figure => !((Component)figure).Alive());

        // Figures have only so many poses a second, so a picture in which only figures move is not drawn more often.
        var now = (int)(Clock.RealTime * Native.FilmStore.PosesPerSecond);
        if (!posesChanged || poses == now) return;
        (posesChanged, poses) = (false, now);
        PoseCount++;
    }
}

/// <summary>A component with figures that move on in each frame.</summary>
interface IPlaysFigures
{
    void Step(float seconds);
}

/// <summary>A component that shows a single figure. A copy of its object shows that figure, too.</summary>
interface IPlaysFigure : IPlaysFigures
{
    FigurePlayer Player { get; }
}
