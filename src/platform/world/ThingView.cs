namespace Platform;

/// <summary>A building, a mark or a piece of ground, drawn from the art of the board, with its foot on the object's place.</summary>
public sealed class ThingView : BoardView
{
    string thing = "", side = "grey";
    bool damaged, mirror;

    /// <summary>The name of the thing, such as "buildings/city" or "markers/selected"; empty for nothing.</summary>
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

    /// <summary>True when the thing changes all the time, as a fire does. It is then drawn together with moving figures, which saves time.</summary>
    public bool Flickers { get; set; }

    /// <summary>The colour of flags and cloth, by the side that owns the building, such as "red" or "grey".</summary>
    public string Side { get => side; set { side = value; Changed(); } }

    /// <summary>True shows the building damaged, with rubble before it.</summary>
    public bool Damaged { get => damaged; set { damaged = value; Changed(); } }

    public bool Mirror { get => mirror; set { mirror = value; Changed(); } }

    internal override void Draw(BoardPainter painter)
    {
        if (thing.Length == 0) return;
        painter.Stand(this);
        var around = Flickers ? painter.Painter.BeginFigure() : null;
        World.Current.Films.Draw(painter.Painter, thing, side, Colour.Argb, damaged, mirror);
        if (Flickers) painter.Painter.EndFigure(around);
    }
}
