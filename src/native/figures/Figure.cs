namespace Native;

/// <summary>One kind of soldier, rider, engine or ship: bones, views and clips. All units that look like it share it, so it never changes.</summary>
public sealed class Figure
{
    /// <summary>The figure's name: class, people and rank, such as "swordsman gaul 2".</summary>
    public required string Name { get; init; }

    /// <summary>The size that a picture of the figure should have room for, in figure units: a man is 100 tall. Weapons may reach beyond.</summary>
    public required float Width { get; init; }
    public required float Height { get; init; }

    public required IReadOnlyList<FigureClip> Clips { get; init; }

    /// <summary>Where the soldiers of a unit stand, the back row first. Some units are a single figure.</summary>
    internal Soldier[] Squad { get; init; } = [new(0, 0, 0)];

    /// <summary>True when one figure is the whole unit, as with ships.</summary>
    public bool StandsAlone => Squad.Length == 1;

    /// <summary>The size of a soldier in his formation; 1 is a figure that stands alone.</summary>
    internal float SoldierSize { get; init; } = 1;

    internal Bone[] Bones { get; init; } = [];
    internal FigureView[] Views { get; init; } = [];

    /// <summary>Colours that only this figure has, by their names.</summary>
    internal Dictionary<string, uint> Colours { get; init; } = [];

    /// <exception cref="InvalidDataException">The stream holds no figure.</exception>
    public static Figure Read(Stream baked) => FigureFile.Read(baked);

    /// <summary>
    /// Finds a clip by its name; <c>null</c> if there is none. "attack3" is the animation "attack" of a figure that faces direction 3.
    /// </summary>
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

    /// <summary>The clip's length in seconds, never 0.</summary>
    public required float Length { get; init; }

    /// <summary>True when the clip is meant to repeat. <see cref="FigurePose.Loop"/> tells whether it does.</summary>
    public bool Loop { get; init; }

    /// <summary>Named moments of the clip, in the order of their times, which are in seconds.</summary>
    public IReadOnlyList<(float Time, string Name)> Events { get; init; } = [];

    internal int View { get; init; }
    internal Track[] Tracks { get; init; } = [];

    /// <summary>The clip's number within its figure, for keys. Clips of different figures may have equal numbers.</summary>
    internal int Index { get; init; }
}

/// <param name="Late">How far this soldier lags behind the first one, as a part of the clip's length.</param>
readonly record struct Soldier(float X, float Y, float Late);

/// <param name="Parent">The bone that this one hangs on, as its position in the list; always an earlier one. -1 for none.</param>
/// <param name="Steady">True for a bone that keeps level, whatever the bones above it do: weapons, shields, a man in the saddle.</param>
readonly record struct Bone(int Parent, bool Steady);

/// <summary>
/// The values of a bone that an animation can set. Keys of the first five are added to the pose of rest; keys of the others replace it.
/// </summary>
enum Channel { X, Y, Turn, Lean, Slope, ScaleX, ScaleY, Alpha }

/// <summary>The keys of one value of one bone. Their times are parts of the clip's length, from 0 to 1.</summary>
/// <param name="Slot">The position of the value in a pose: the number of the bone times <see cref="Pose.Channels"/>, plus the channel.</param>
sealed record Track(int Slot, float[] Times, float[] Values, Way[] Ways);

/// <summary>How an animated value approaches its next key: evenly, faster and faster, or all at once.</summary>
enum Way : byte { Smooth, Even, Fast, Soft, Hold }

/// <summary>A figure as it is seen from one side.</summary>
/// <param name="Rest">The values of all channels in the pose of rest, bone by bone.</param>
/// <param name="Layers">The drawings of the figure in layers, from back to front. Each layer is outlined as one shape, then painted.</param>
sealed record FigureView(string Name, int Facing, bool Mirror, float[] Rest, FigurePart[][] Layers);

/// <summary>A drawing that hangs on a bone.</summary>
/// <param name="Dim">How much the drawing is darkened, from 0 to 1: for limbs on the far side.</param>
sealed record FigurePart(int Bone, string Art, float X, float Y, float Turn, float Scale, float Dim, bool Outlined);
