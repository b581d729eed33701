/// <summary>Joins walls on neighbouring tiles, so that they look like one. A connecting piece leads from each wall to the next one in the row below.</summary>
sealed class Curtains(PiecesLogic wall)
{
    const string Template = "Prefabs/Pieces/wall_curtain";

    /// <summary>The pieces that join this wall to the next ones: 0 to the lower right, 1 to the lower left.</summary>
    readonly SceneObject?[] curtains = new SceneObject?[2];

    /// <summary>Updates the connections between the wall on this tile and those around it, after a wall was built or destroyed.</summary>
    public static void Join(BoardTileLogic around)
    {
        const int upperRight = 0, upperLeft = 5;
        WallOn(around)?.Curtains.Hang();
        WallOn(around.Around[upperRight])?.Curtains.Hang();
        WallOn(around.Around[upperLeft])?.Curtains.Hang();
    }

    /// <summary>Hides the connecting pieces of a destroyed wall.</summary>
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
