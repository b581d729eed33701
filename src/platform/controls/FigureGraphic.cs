using System.Numerics;
using Native;

namespace Platform;

/// <summary>A figure on a canvas, as large as fits into the box, with its feet on the lower edge.</summary>
public sealed class FigureGraphic : Graphic, IPlaysFigure
{
    bool mirror, squad;
    string side = "grey", soon = "";
    int troop;

    /// <summary>Plays the clips of the figure and reports what happens in them.</summary>
    public FigurePlayer Player { get; } = new();

    /// <summary>The id of a line of the unit table whose figure is shown.</summary>
    public int Troop
    {
        get => troop;
        set
        {
            troop = value;
            if (Object?.World is { } world) Player.Data = world.Figures.OfTroop(value);
            Changed();
        }
    }

    /// <summary>Whose cloth it wears: "red", "blue", "green", "purple", "gold", "white" or "grey".</summary>
    public string Side { get => side; set { side = value; Changed(); } }

    public bool Mirror { get => mirror; set { mirror = value; Changed(); } }

    /// <summary>All soldiers in formation, in place of one.</summary>
    public bool Squad { get => squad; set { squad = value; Changed(); } }

    /// <summary>The clip that will be played next. Its poses are drawn meanwhile, so that it begins without a hitch.</summary>
    public void Expect(string clip)
    {
        soon = clip;
        Changed();
    }

    protected override void WakeStep()
    {
        Object.World!.AddFigure(this);
        if (Player.Data == null && troop != 0) Troop = troop;
    }

    void IPlaysFigures.Step(float seconds)
    {
        if (!On || !Player.Moving) return;
        Player.Advance(seconds);
        Object.World!.FigureMoved();
    }

    internal override void Draw(Painter painter, in Area area, float alpha)
    {
        if (Player.Data is not { } data) return;
        var before = painter.Transform;
        // A formation is wider than a man and as high.
        var scale = Math.Min(area.Height / data.Height, area.Width / (data.Width * (squad && !data.Figure.StandsAlone ? 1.7f : 1)));
        painter.Transform = Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(area.Left + area.Width / 2, area.Top + area.Height) * before;
        if (soon.Length > 0 && data.Find(soon) is { } clip) Object.World!.Films.Expect(painter, data.Figure, side, clip);
        soon = "";
        Object.World!.Films.Draw(painter, data.Figure, side, Player.Pose, Tint(alpha), mirror, alone: !squad);
        painter.Transform = before;
    }
}
