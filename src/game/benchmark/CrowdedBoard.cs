/*
 * Fills a world with a scene whose load on drawing is fixed by the constants below. Open is the
 * only entry: it loads an empty scene, lays the ground tile by tile, posts the units, adds the
 * controls and last sets the camera moving. Nothing is handed back, so the caller has to go on
 * stepping and drawing frames of the same world to see the units and the camera move.
 */
using System.Numerics;

/// <summary>Builds the heaviest picture that a battle may ask for: a large board in fog, two hundred moving units with their signs, and a screen full of controls.</summary>
public static class CrowdedBoard
{
    const int Columns = 40, Rows = 30, Units = 200, Controls = 60;
    const float TileWidth = 1.6f, RowStep = 1.3875f;

    /// <summary>
    /// Ten kinds against two sides: Post takes both from the unit's index, so a kind at an even
    /// place here is always red and one at an odd place always blue.
    /// </summary>
    static readonly int[] troops = [1001, 1501, 2001, 2501, 3001, 3501, 4001, 1541, 1041, 2541];

    public static void Open(World world)
    {
        world.LoadScene("EmptyScene");
        world.Frame(0);
        var board = world.New("board");
        var ground = world.New("ground", board).Add<GroundView>();
        ground.Lay(Columns, Rows, TileWidth, RowStep);
        // Odd rows are shifted by half a tile and get one tile fewer, 39 instead of 40, which
        // keeps both edges within the even rows.
        for (var row = 0; row < Rows; row++)
            for (var column = 0; column < Columns - row % 2; column++) LayTile(world, board, ground, column, row);
        for (var i = 0; i < Units; i++) Post(world, board, i);
        FillScreen(world);

        var camera = world.MainCamera!.Object;
        camera.Place.Position = new(20, 10, -18);
        camera.Tween(4, Ease.SineInOut).LocalXBy(18).ThereAndBack();
    }

    static void LayTile(World world, SceneObject board, GroundView ground, int column, int row)
    {
        var kind = world.Dice.Below(0, 10) switch { 0 => pieces_type.pieces_type_forest, 1 => pieces_type.pieces_type_highland, _ => pieces_type.piece_type_land };
        ground.SetTile(column, row, (int)kind);
        if (column < Columns / 2) return;
        // Fog covers the farther half of the board.
        var mist = world.New("mist", board);
        mist.Place.Position = At(column, row);
        mist.Place.Turn = new(90, 0, 0);
        var view = mist.Add<SpriteView>();
        view.Sprite = "selection";
        view.Alpha = 0.6f;
    }

    static void Post(World world, SceneObject board, int index)
    {
        var unit = world.New("unit", board);
        // Twenty units to a row, on even rows only. Unit 45 stands at column 9, row 8.
        unit.Place.Position = At(4 + index % 20, 4 + index / 20 * 2);
        unit.Place.Turn = world.MainCamera!.Place.Turn;
        // Durations run from 2 to 6 by index, so neighbours drift out of step.
        unit.Tween(2 + index % 5, Ease.Linear).PositionBy(new(TileWidth * 4, 0, 0)).ThereAndBack();
        var figure = unit.Add<FigureView>();
        figure.Layer = "Unit";
        figure.Side = index % 2 == 0 ? "red" : "blue";
        figure.Player.Data = world.Figures.OfTroop(troops[index % troops.Length]);
        figure.Player.Play("move3", loop: true);
        foreach (var sign in (ReadOnlySpan<string>)["UI/common/blood_c/unittype_hp_bg", "UI/common/blood_c/unittype_hp_g", "UI/common/type_c/type_100"])
        {
            var mark = world.New("sign", unit);
            mark.Place.LocalPosition = new(0, -0.5f, 0);
            var view = mark.Add<SpriteView>();
            view.Sprite = sign;
            view.Layer = "Unit";
            view.Order = 1;
        }
    }

    static void FillScreen(World world)
    {
        var canvas = world.New("Canvas");
        canvas.Add<Canvas>();
        for (var i = 0; i < Controls; i++)
        {
            var button = world.Create("Prefabs/parts/button", canvas)!;
            button.Box!.Size = new(100, 40);
            // Twelve to a row, in steps slightly larger than a button. The first 30 grow down from
            // the top, the rest up from the bottom: button 30 lands at x 50, y -330.
            button.Box.Position = new(-580 + i % 12 * 105, i < 30 ? 330 - i / 12 * 45 : -330 + (i - 30) / 12 * 45);
            button.GetBelow<Text>()!.Content = "Legio " + i;
        }
    }

    /// <summary>
    /// Row 3, column 5 gives x = 5.5 * 1.6 = 8.8 and z = -4.1625; higher rows lie at lower z.
    /// </summary>
    static Vector3 At(int column, int row) => new((column + row % 2 * 0.5f) * TileWidth, 0, -row * RowStep);
}
