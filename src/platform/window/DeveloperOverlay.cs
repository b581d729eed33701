/*
 * Writes a panel of developers' figures over the finished picture of the world. Keys switch its
 * two parts on and off, the window reports the times of each frame through Measured, and Draw
 * turns them into text. While a part is on, each report marks the world as changed, so that the
 * panel is drawn again and stays current.
 */
using System.Text;
using Native;

namespace Platform;

/// <summary>Shows developers what lies under the pointer and how long frames take, and reloads the content.</summary>
sealed class DeveloperOverlay(World world)
{
    /// <summary>
    /// The times of the last 120 frames in milliseconds, overwritten in a ring. Until 120 frames
    /// have run, the zeros left in it count in the middle value.
    /// </summary>
    readonly float[] work = new float[120], drawing = new float[120];
    int frame;
    bool objects, times;

    /// <summary>Handles a developers' key: F3 shows objects, F2 shows times, F5 reads changed templates, tables and texts again. False for any other key.</summary>
    public bool Takes(Native.Key key)
    {
        switch (key)
        {
            case Native.Key.F3: objects = !objects; break;
            case Native.Key.F2: times = !times; break;
            case Native.Key.F5:
                // Bake returns only when the baker has ended, so the reload reads the new
                // resources.
                Workshop.Bake(world);
                world.Reload();
                break;
            default: return false;
        }
        world.Changed();
        return true;
    }

    public void Measured(double worked, double drew)
    {
        work[frame % work.Length] = (float)worked * 1000;
        drawing[frame % drawing.Length] = (float)drew * 1000;
        frame++;
        if (times || objects) world.Changed();
    }

    public void Draw(Painter painter)
    {
        if (!times && !objects) return;
        var text = new StringBuilder();
        if (times) text.Append(FormattableString.Invariant($"work {Middle(work):0.0} ms, most {work.Max():0.0}   drawing {Middle(drawing):0.0} ms, most {drawing.Max():0.0}\n"));
        if (objects) text.Append(UnderPointer());
        var block = world.Shaper.Lay(text.ToString().TrimEnd(), new(Face.Text, 14));
        painter.Transform = System.Numerics.Matrix3x2.Identity;
        painter.Rectangle(8, 8, block.Width + 16, block.Height + 12, 0xC0000000, 4);
        painter.Text(block, 16, 14, block.Width, block.Height, 0xFFFFFFFF);
    }

    string UnderPointer()
    {
        var point = world.Input.Pointer;
        if (world.Input.Route.Hit(point) is not { } hit) return FormattableString.Invariant($"{point.X:0} {point.Y:0}: no control");
        var text = new StringBuilder();
        for (var at = hit.Object; at != null; at = at.Parent)
        {
            text.Append(at.Name);
            if (at.Box is { } box) text.Append(FormattableString.Invariant($"  at {box.Position.X:0.#} {box.Position.Y:0.#}  size {box.Width:0.#} {box.Height:0.#}"));
            text.Append("  ").AppendJoin(' ', at.Components.Select(static component => component.GetType().Name)).Append('\n');
        }
        return text.ToString();
    }

    /// <summary>
    /// Of 120 sorted values this takes index 60, the 61st, so a few slow frames hardly move it.
    /// </summary>
    static float Middle(float[] values) => values.Order().ElementAt(values.Length / 2);
}
