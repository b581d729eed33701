/// <summary>A transparent copy of a unit that shows where a click would send it.</summary>
sealed class Ghost(BoardLogic board)
{
    const float Alpha = 0.6f;
    const string Stands = "standby3";

    SceneObject? shown;

    /// <summary>The bars of the copy; null while there is none.</summary>
    public PieceState? Display { get; private set; }

    /// <param name="tile">The tile where the copy stands. Null removes it.</param>
    /// <param name="target">The tile towards which the copy looks.</param>
    public void Show(PiecesLogic? unit, BoardTileLogic? tile, BoardTileLogic? target)
    {
        Display?.recovery();
        shown?.Destroy();
        (shown, Display) = (null, null);
        if (unit == null || tile == null || target == null) return;
        shown = World.Current.New("ghost", board.Object);
        (shown.Place.Position, shown.Place.Turn, shown.Place.LocalScale) = (tile.Place.Position, unit.Place.Turn, unit.Place.LocalScale);
        foreach (var figure in unit.SpineAnimation)
        {
            var copy = World.Current.New("figure", shown);
            // If the figure is on an object of its own, the copy must have the same position in the unit.
            if (figure.Object != unit.Object)
                (copy.Place.LocalPosition, copy.Place.LocalScale, copy.Place.LocalTurn) = (figure.Place.LocalPosition, figure.Place.LocalScale, figure.Place.LocalTurn);
            var view = copy.Add<FigureView>();
            (view.Player.Data, view.Side, view.Layer, view.Order) = (figure.Player.Data, figure.Side, figure.Layer, figure.Order);
            view.Mirror = target.Place.Position.X < tile.Place.Position.X;
            view.Alpha = Alpha;
            (view.Player.StartingClip, view.Player.StartingLoop) = (Stands, true);
            view.Player.Initialise();
        }
        Display = PieceState.getState(unit);
        Display?.Object.SetParent(shown, keepLocal: true);
    }
}
