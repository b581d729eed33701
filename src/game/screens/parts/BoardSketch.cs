using System.Globalization;

/// <summary>
/// A small picture of a board for templates: the ground in letters, and the units on it. Children named after a tile, such as "3 2", are notes that stand on
/// that tile.
/// </summary>
public sealed class BoardSketch : Component
{
    const string Stands = "standby3", Strikes = "attack3", Mirrored = "mirror", Striking = "strikes";
    const float SecondsBetweenBlows = 5;

    [Control("")] FieldGraphic field = null!;

    /// <summary>The rows of the ground from above, in the letters of level files. Every other row begins half a tile further right.</summary>
    public string[] m_ground = [];

    /// <summary>The column and row that lie in the middle of the picture.</summary>
    public Vector2 m_middle = new(3, 2);

    /// <summary>
    /// What stands on the board: "2 1 1001 red" is a troop, "6 2 buildings/town blue" a building, "1 2 markers/selected" a mark. With "mirror" a troop looks
    /// left, and with "strikes 1.4" it attacks after 1.4 seconds, again and again.
    /// </summary>
    public string[] m_stands = [];

    readonly List<(FigurePlayer Who, float Next)> fighters = [];

    protected override void StartStep()
    {
        if (m_ground.Length == 0) return;
        field.Lay(m_ground.Max(static row => row.Length), m_ground.Length);
        for (var row = 0; row < m_ground.Length; row++)
            for (var column = 0; column < m_ground[row].Length; column++) field.SetTile(column, row, m_ground[row][column]);
        field.Middle = m_middle;
        foreach (var words in m_stands) Put(words.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        for (var i = 0; i < Object.ChildCount; i++) Note(Object.Child(i));
    }

    void Put(string[] words)
    {
        var (column, row, what, side) = (Whole(words[0]), Whole(words[1]), words[2], words.Length > 3 ? words[3] : "grey");
        if (what.Contains('/'))
        {
            field.Put(column, row, what, side);
            return;
        }
        var player = field.Put(column, row, Whole(what), side, words.Contains(Mirrored), Stands).Player;
        if (Array.IndexOf(words, Striking) is >= 0 and var at) fighters.Add((player, float.Parse(words[at + 1], CultureInfo.InvariantCulture)));
    }

    static int Whole(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    void Note(SceneObject child)
    {
        if (child.Name.Split(' ') is not [var column, var row] || !int.TryParse(column, out var x) || !int.TryParse(row, out var y) || child.Box is not { } box) return;
        box.Position += field.PointOf(x, y);
    }

    protected override void FrameStep()
    {
        for (var i = 0; i < fighters.Count; i++)
        {
            var (who, next) = fighters[i];
            if ((next -= World.Current.Clock.FrameSeconds) <= 0)
            {
                next = SecondsBetweenBlows;
                if (who.Play(Strikes)) who.Queue(Stands, loop: true);
            }
            fighters[i] = (who, next);
        }
    }
}
