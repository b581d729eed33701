using System.Numerics;

namespace Native;

/// <summary>Works out where the bones of a figure are at a moment. Each thread has one such object for all figures, which saves memory.</summary>
sealed class Pose
{
    public const int Channels = 8;

    float[] values = new float[1024];

    /// <summary>For each bone, the matrix that turns its coordinates into those of the figure.</summary>
    public Matrix3x2[] Bones { get; private set; } = new Matrix3x2[64];

    /// <summary>For each bone, true when its drawings are not shown. There is nothing in between: only whole figures fade.</summary>
    public bool[] Hidden { get; private set; } = new bool[64];

    public void Set(Figure figure, FigureView view, FigureClip? clip, float time)
    {
        if (values.Length < view.Rest.Length) values = new float[view.Rest.Length];
        if (Bones.Length < figure.Bones.Length) (Bones, Hidden) = (new Matrix3x2[figure.Bones.Length], new bool[figure.Bones.Length]);
        view.Rest.CopyTo(values, 0);
        if (clip != null)
            foreach (var track in clip.Tracks)
            {
                var value = Sample(track, time / clip.Length);
                if (track.Slot % Channels >= (int)Channel.ScaleX) values[track.Slot] = value;
                else values[track.Slot] += value;
            }
        for (var i = 0; i < figure.Bones.Length; i++) Place(i, figure.Bones[i], values.AsSpan(i * Channels, Channels));
    }

    void Place(int index, Bone bone, ReadOnlySpan<float> value)
    {
        var parent = bone.Parent < 0 ? Matrix3x2.Identity : Bones[bone.Parent];
        var matrix = Matrix3x2.CreateTranslation(value[0], value[1]) * parent;
        if (bone.Steady) matrix = new(Bones[0].M11, Bones[0].M12, Bones[0].M21, Bones[0].M22, matrix.M31, matrix.M32);
        matrix = Matrix3x2.CreateRotation(value[2] * (MathF.PI / 180)) * matrix;
        if (value[3] != 0 || value[4] != 0) matrix = new Matrix3x2(1, MathF.Tan(value[4] * (MathF.PI / 180)), -MathF.Tan(value[3] * (MathF.PI / 180)), 1, 0, 0) * matrix;
        Bones[index] = Matrix3x2.CreateScale(value[5], value[6]) * matrix;
        Hidden[index] = value[7] < 0.5f || bone.Parent >= 0 && Hidden[bone.Parent];
    }

    static float Sample(Track track, float now)
    {
        var (times, next) = (track.Times, 0);
        while (next < times.Length && times[next] <= now) next++;
        if (next == 0) return track.Values[0];
        if (next == times.Length) return track.Values[^1];
        var part = (now - times[next - 1]) / (times[next] - times[next - 1]);
        part = track.Ways[next] switch
        {
            Way.Even => part,
            Way.Hold => 0,
            Way.Fast => part * part * part, // starts slowly and gathers speed, like a blow
            Way.Soft => 1 - (1 - part) * (1 - part), // starts fast and comes slowly to rest
            _ => part * part * (3 - 2 * part),
        };
        return float.Lerp(track.Values[next - 1], track.Values[next], part);
    }
}
