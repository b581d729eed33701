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

    /// <summary>The id of a unit in the unit table. Its figure is shown.</summary>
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

    /// <summary>The colour of the figure's clothes, by its side: "red", "blue", "green", "purple", "gold", "white" or "grey".</summary>
    public string Side { get => side; set { side = value; Changed(); } }

    public bool Mirror { get => mirror; set { mirror = value; Changed(); } }

    /// <summary>True shows all soldiers of the unit in formation, false a single one.</summary>
    public bool Squad { get => squad; set { squad = value; Changed(); } }

    /// <summary>Tells which clip will be played next. Its poses are drawn in advance, so that it begins smoothly.</summary>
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
        // A formation is as high as a single man, but 1.7 times as wide.
        var scale = Math.Min(area.Height / data.Height, area.Width / (data.Width * (squad && !data.Figure.StandsAlone ? 1.7f : 1)));
        painter.Transform = Matrix3x2.CreateScale(scale) * Matrix3x2.CreateTranslation(area.Left + area.Width / 2, area.Top + area.Height) * before;
        if (soon.Length > 0 && data.Find(soon) is { } clip) Object.World!.Films.Expect(painter, data.Figure, side, clip);
        soon = "";
        Object.World!.Films.Draw(painter, data.Figure, side, Player.Pose, Tint(alpha), mirror, alone: !squad);
        painter.Transform = before;
    }
}
