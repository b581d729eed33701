/*
 * Builds a small hexagon-like board under an object of its own when the component wakes, and
 * destroys it with the component. The ground is laid first and each tile's terrain is read from
 * the letter map; then the soldiers are posted on the same grid, and last the main camera is
 * placed to look at them.
 */
using System.Numerics;

/// <summary>A piece of coast with soldiers, without a battle. It shows ground, figures and camera.</summary>
public sealed class GalleryBoard : Component
{
    const float TileWidth = 1.6f, RowStep = 1.3875f;

    /// <summary>The ground of the board, one letter for each tile: sea, beach, plain, forest, hills, mountains, river or road.</summary>
    static readonly string[] map =
    [
        "~~~~b..ffhhmm",
        "~~~b.,.ffhhm",
        "~~b====..fhhm",
        "~~b....==.f.",
        "~~~b.....====",
        "~~~~b..ff...",
        "~~~~~b.ff..hh",
        "~~~~~~b....h",
        "~~~~~~~bb...",
    ];

    /// <summary>
    /// Columns and rows count from 0 and follow the letter map, so a soldier's tile is
    /// map[Row][Column].
    /// </summary>
    static readonly (int Troop, int Column, int Row, string Side, string Clip)[] soldiers =
    [
        (1001, 4, 3, "red", "standby3"), (1501, 4, 4, "red", "move3"), (3001, 3, 3, "red", "attack3"), (2501, 5, 4, "red", "move3"),
        (1541, 8, 3, "blue", "attack3"), (1041, 8, 4, "blue", "standby3"), (4001, 9, 5, "blue", "attack3"), (2041, 7, 5, "blue", "move3"), (5001, 1, 4, "red", "move3"),
    ];

    SceneObject? board;

    protected override void WakeStep()
    {
        var world = Object.World!;
        board = world.New("board");
        var ground = world.New("ground", board).Add<GroundView>();
        ground.Lay(map[0].Length, map.Length, TileWidth, RowStep);
        // Odd rows have one tile fewer, 12 instead of 13. The last row is a letter short; its
        // missing tile yields the character 0, which becomes land.
        for (var row = 0; row < map.Length; row++)
            for (var column = 0; column < map[0].Length - row % 2; column++) ground.SetTile(column, row, TerrainOf(map[row].ElementAtOrDefault(column)));
        foreach (var (troop, column, row, side, clip) in soldiers) Post(world, troop, column, row, side, clip);
        world.MainCamera!.Place.Position = new(10.5f, 10, -8.2f);
        world.MainCamera.FieldOfView = 52;
    }

    /// <summary>
    /// The board was made without a parent, so removing this component's object would not take it
    /// along.
    /// </summary>
    protected override void DestroyStep() => board?.Destroy();

    void Post(World world, int troop, int column, int row, string side, string clip)
    {
        var soldier = world.New("soldier", board);
        // Odd rows are shifted by half a tile: column 4, row 3 gives x = 4.5 * 1.6 = 7.2 and z =
        // -4.1625.
        soldier.Place.Position = new Vector3((column + row % 2 * 0.5f) * TileWidth, 0, -row * RowStep);
        soldier.Place.Turn = world.MainCamera!.Place.Turn;
        var figure = soldier.Add<FigureView>();
        figure.Layer = "Unit";
        figure.Side = side;
        figure.Mirror = side == "blue";
        figure.Player.Data = world.Figures.OfTroop(troop);
        figure.Player.Play(clip, loop: true);
    }

    /// <summary>
    /// Beach counts as sea; a letter without a case becomes land.
    /// </summary>
    static int TerrainOf(char letter) => (int)(letter switch
    {
        '~' or 'b' => pieces_type.pieces_type_sea,
        'f' => pieces_type.pieces_type_forest,
        'h' => pieces_type.pieces_type_highland,
        'm' => pieces_type.piece_type_mountain,
        '=' => pieces_type.pieces_type_road,
        _ => pieces_type.piece_type_land,
    });
}
