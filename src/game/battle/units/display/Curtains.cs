/// <summary>Walls in neighbouring rows are one wall: a curtain runs from each to the next one before it.</summary>
sealed class Curtains(PiecesLogic wall)
{
    const string Template = "Prefabs/Pieces/wall_curtain";

    /// <summary>To the right and to the left.</summary>
    readonly SceneObject?[] curtains = new SceneObject?[2];

    /// <summary>Joins the wall on a tile with those around it, or parts them when it has fallen.</summary>
    public static void Join(BoardTileLogic around)
    {
        const int upperRight = 0, upperLeft = 5;
        WallOn(around)?.Curtains.Hang();
        WallOn(around.Around[upperRight])?.Curtains.Hang();
        WallOn(around.Around[upperLeft])?.Curtains.Hang();
    }

    /// <summary>The wall has fallen.</summary>
    public void TakeDown()
    {
        foreach (var curtain in curtains) PiecesLogic.Switch(curtain, false);
    }

    void Hang()
    {
        const int lowerRight = 2, lowerLeft = 3;
        Hang(0, lowerRight);
        Hang(1, lowerLeft);

        void Hang(int side, int towards)
        {
            var joined = WallOn(wall.mBoardTileLogic?.Around[towards]) != null;
            if (curtains[side] == null && joined)
            {
                curtains[side] = World.Current.Create(Template, wall.Object);
                if (curtains[side]?.Get<ThingView>() is { } view) view.Mirror = side == 1;
            }
            PiecesLogic.Switch(curtains[side], joined);
        }
    }

    static PiecesLogic? WallOn(BoardTileLogic? tile) => tile?.mPiecesLogic.Find(static unit => unit.typeOf(pieces_type.pieces_type_wall) && unit.mState != pieces_state.die);
}
