namespace Native;

/// <summary>One kind of soldier, rider, engine or ship: bones, views and clips. Shared by all who look like it; never changes.</summary>
public sealed class Figure
{
    /// <summary>Class, people and rank, such as "swordsman gaul 2".</summary>
    public required string Name { get; init; }

    /// <summary>The box to fit into a picture, in figure units: a man is 100 tall. Weapons may reach beyond.</summary>
    public required float Width { get; init; }
    public required float Height { get; init; }

    public required IReadOnlyList<FigureClip> Clips { get; init; }

    /// <summary>The soldiers of a unit, the back row first. Some figures stand alone.</summary>
    internal Soldier[] Squad { get; init; } = [new(0, 0, 0)];

    /// <summary>One is the whole unit, as with ships.</summary>
    public bool StandsAlone => Squad.Length == 1;

    /// <summary>The size of one of them, beside a figure that stands alone.</summary>
    internal float SoldierSize { get; init; } = 1;

    internal Bone[] Bones { get; init; } = [];
    internal FigureView[] Views { get; init; } = [];

    /// <summary>Colours that this figure has of its own, by name.</summary>
    internal Dictionary<string, uint> Colours { get; init; } = [];

    /// <exception cref="InvalidDataException">The stream holds no figure.</exception>
    public static Figure Read(Stream baked) => FigureFile.Read(baked);

    /// <summary>"attack3" is the animation "attack" seen from the side that faces 3.</summary>
    public FigureClip? Find(string clip)
    {
        foreach (var known in Clips)
            if (known.Name == clip) return known;
        return null;
    }
}

/// <summary>One animation seen from one side.</summary>
public sealed class FigureClip
{
    public required string Name { get; init; }

    /// <summary>In seconds, never 0.</summary>
    public required float Length { get; init; }

    /// <summary>How it is meant to be played. The player may be asked for the other.</summary>
    public bool Loop { get; init; }

    /// <summary>In the order of time; times in seconds.</summary>
    public IReadOnlyList<(float Time, string Name)> Events { get; init; } = [];

    internal int View { get; init; }
    internal Track[] Tracks { get; init; } = [];

    /// <summary>A number for keys; clips of different figures may share it.</summary>
    internal int Index { get; init; }
}

/// <param name="Late">The part of a clip by which this soldier lags behind the first to strike.</param>
readonly record struct Soldier(float X, float Y, float Late);

/// <param name="Parent">Stands before this one in the list; -1 for none.</param>
/// <param name="Steady">Keeps level, whatever the bones above it do: weapons, shields, a man in the saddle.</param>
readonly record struct Bone(int Parent, bool Steady);

/// <summary>What can be set for a bone. Keys of the first five are added to the rest pose, the others replace it.</summary>
enum Channel { X, Y, Turn, Lean, Slope, ScaleX, ScaleY, Alpha }

/// <summary>Keys of one value of one bone; times are parts of the clip's length.</summary>
/// <param name="Slot">Bone times <see cref="Pose.Channels"/> plus channel.</param>
sealed record Track(int Slot, float[] Times, float[] Values, Way[] Ways);

/// <summary>How a value comes to its key.</summary>
enum Way : byte { Smooth, Even, Fast, Soft, Hold }

/// <summary>A figure from one side.</summary>
/// <param name="Rest">The values of all channels, bone by bone.</param>
/// <param name="Layers">From back to front. Each is outlined as one shape, then painted.</param>
sealed record FigureView(string Name, int Facing, bool Mirror, float[] Rest, FigurePart[][] Layers);

/// <summary>A drawing that hangs on a bone.</summary>
/// <param name="Dim">How much it is darkened, from 0 to 1: limbs on the far side.</param>
sealed record FigurePart(int Bone, string Art, float X, float Y, float Turn, float Scale, float Dim, bool Outlined);
