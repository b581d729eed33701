namespace Platform;

/// <summary>A building, a mark or something of the ground, drawn from the art of the board, with its foot on the object's place.</summary>
public sealed class ThingView : BoardView
{
    string thing = "", side = "grey";
    bool damaged, mirror;

    /// <summary>Such as "buildings/city" or "markers/selected".</summary>
    public string Thing
    {
        get => thing;
        set
        {
            thing = value ?? "";
            if (Flickers) Object?.World?.FigureMoved();
            else Changed();
        }
    }

    /// <summary>One thing follows the other all the time, as in a fire. That costs no more than the next pose of a figure.</summary>
    public bool Flickers { get; set; }

    /// <summary>Whose cloth it wears, as for figures.</summary>
    public string Side { get => side; set { side = value; Changed(); } }

    /// <summary>With scars on it and rubble before it.</summary>
    public bool Damaged { get => damaged; set { damaged = value; Changed(); } }

    public bool Mirror { get => mirror; set { mirror = value; Changed(); } }

    internal override void Draw(BoardPainter painter)
    {
        if (thing.Length == 0) return;
        painter.Stand(this);
        if (Flickers) painter.Painter.BeginFigure();
        World.Current.Films.Draw(painter.Painter, thing, side, Colour.Argb, damaged, mirror);
        if (Flickers) painter.Painter.EndFigure();
    }
}
