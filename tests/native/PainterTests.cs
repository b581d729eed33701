/*
 * Draws small scenes with a Painter onto a surface in memory and compares chosen pixels with
 * colours worked out by hand. Pictures come from DrawnPictures, whose plain colours show which
 * part of a picture landed where. Each test draws first and then calls AssertPixels, which reads
 * the shared surface. On this surface of 1280 x 720 one unit of the painter is one pixel.
 */
using System.Numerics;
using Native;

namespace Native.Tests;

public sealed class PainterTests : IDisposable
{
    const uint Black = 0xFF000000, Red = 0xFFFF0000, Green = 0xFF00FF00, Blue = 0xFF0000FF;

    /// <summary>
    /// Both are made anew for each test, since xUnit creates an instance of the class per test and
    /// disposes of it afterwards.
    /// </summary>
    readonly DrawnPictures pictures = new();
    readonly MemorySurface surface = new(1280, 720);

    [Fact]
    public void Borders_keep_their_size_when_a_picture_is_stretched()
    {
        surface.Draw(painter =>
        {
            painter.Picture(pictures.Frame, 100, 100, 300, 200);
            painter.Picture(pictures.Frame, 500, 100, 320, 320, whole: true);
        });
        // The stretched frame ends before x = 400 and y = 300, and its borders are still 4 wide.
        // The one drawn whole grows tenfold, borders included: they are 40 wide, so 530 is red and
        // 545 green.
        AssertPixels((102, 102, Red), (398, 298, Red), (106, 106, Green), (394, 294, Green), (99, 150, Black), (400, 150, Black),
            (530, 130, Red), (545, 145, Green));
    }

    [Fact]
    public void Pictures_take_tint_grey_and_mirror()
    {
        surface.Draw(painter =>
        {
            painter.Picture(pictures.Halves, 0, 0, 32, 32, mirror: true);
            painter.Picture(pictures.Halves, 40, 0, 32, 32, tint: 0xFF800000);
            painter.Picture(pictures.Halves, 80, 0, 32, 32, tint: 0x80FFFFFF);
            painter.Picture(pictures.Halves, 120, 0, 32, 32, grey: true);
        });
        // Mirrored, the red half is on the left. A tint multiplies each channel, so 0xFF800000
        // turns blue into black and halves red. The alpha of 0x80 lets half of the blue through
        // onto the black.
        AssertPixels((8, 16, Red), (24, 16, Blue), (48, 16, Black), (64, 16, 0xFF800000), (88, 16, 0xFF000080));
        var grey = surface.Pixel(144, 16);
        // Pure red has neither green nor blue, so two equal lower channels above 60 show that it
        // has become grey.
        Assert.True((grey & 0xFF) == (grey >> 8 & 0xFF) && (grey & 0xFF) is > 60 and < 100, $"{grey:X8} is not the grey of red");
    }

    [Fact]
    public void Things_on_the_board_stand_on_their_pivot()
    {
        surface.Draw(painter =>
        {
            painter.Transform = Matrix3x2.CreateScale(2) * Matrix3x2.CreateTranslation(640, 360);
            painter.Sprite(pictures.Halves);
        });
        // The pivot is the middle of the lower edge. At double size the picture covers x from 608
        // to 672 and y from 296 to 360, just above the point (640, 360).
        AssertPixels((612, 300, Blue), (668, 300, Red), (612, 358, Blue), (612, 362, Black), (606, 300, Black));
    }

    [Fact]
    public void Clips_lie_inside_each_other_and_end()
    {
        surface.Draw(painter =>
        {
            painter.PushClip(100, 100, 100, 100);
            painter.PushClip(150, 50, 300, 300);
            painter.Picture(pictures.Frame, 0, 0, 1280, 720);
            painter.PopClip();
            painter.Rectangle(110, 110, 10, 10, Blue);
            painter.PopClip();
            painter.Rectangle(600, 600, 10, 10, Red);
        });
        // Both clips together leave x from 150 to 200 and y from 100 to 200. The blue square lies
        // outside the inner clip and is seen only because that one has ended, while the outer one
        // still holds.
        AssertPixels((160, 110, Green), (140, 150, Black), (210, 150, Black), (160, 90, Black), (115, 115, Blue), (605, 605, Red));
    }

    [Fact]
    public void A_faded_sheet_hides_what_its_own_parts_cover()
    {
        surface.Draw(painter =>
        {
            painter.PushFade(0.5f, 0, 0, 200, 200);
            painter.Rectangle(0, 0, 200, 200, Red);
            painter.Rectangle(50, 50, 50, 50, Blue);
            painter.PopFade();
        });
        // The sheet is faded as a whole, so no red shines through the blue. Faded one by one, the
        // two would give about 0xFF400080 at (60, 60).
        AssertPixels((10, 10, 0xFF800000), (60, 60, 0xFF000080));
    }

    [Fact]
    public void Coloured_triangles_follow_each_other_in_order()
    {
        Vector2[] corners = [new(0, 0), new(100, 0), new(100, 100), new(0, 100)];
        surface.Draw(painter =>
        {
            painter.Triangles(corners, [Red, Red, Red, Red], [0, 1, 2, 0, 2, 3]);
            painter.Transform = Matrix3x2.CreateTranslation(50, 0);
            painter.Triangles(corners, [Green, Green, Green, Green], [0, 1, 2, 0, 2, 3]);
        });
        // The squares overlap from x = 50 to 100, where the later one wins.
        AssertPixels((25, 50, Red), (75, 50, Green), (125, 50, Green), (155, 50, Black));
    }

    /// <summary>The dark around a guide has corners of several colours. It must be seen also after something of one colour has faded away.</summary>
    [Fact]
    public void What_has_faded_takes_no_other_triangles_with_it()
    {
        Vector2[] corners = [new(0, 0), new(100, 0), new(100, 100), new(0, 100)];
        surface.Draw(painter =>
        {
            painter.Triangles(corners, [0, 0, 0, 0], [0, 1, 2, 0, 2, 3]);
            painter.Picture(pictures.Halves, 200, 0, 32, 32);
            painter.Triangles(corners, [Red, Red, Red, Green], [0, 1, 2, 0, 2, 3]);
        });
        // This point lies in the first triangle, whose three corners are all red. The green corner
        // belongs to the second one only.
        AssertPixels((90, 10, Red));
    }

    /// <summary>Drawing the ground in rows is quicker, but it must hit the same points as exact perspective.</summary>
    [Fact]
    public void The_ground_lies_where_the_view_puts_it()
    {
        // The page's colours change at 32 and 48 of its 64 columns; the ground is 6400 x 3200.
        var view = new Matrix4x4(0.1f, 0, 0, 0, 0.02f, 0.16f, 0, 0.0001f, 0, 0, 1, 0, 200, 50, 0, 1);
        surface.Draw(painter => painter.Ground(pictures.Halves.Page, 0, 0, 6400, 3200, view));
        foreach (var (x, y, colour) in new[] { (3400f, 1000f, Blue), (4600f, 1000f, Blue), (5000f, 1000f, Red), (4600f, 3000f, Blue), (5000f, 3000f, Red), (6300f, 200f, Red) })
        {
            // For (5000, 1000) this gives X = 500 + 20 + 200 = 720, Y = 210 and W = 1.1, which is
            // pixel (654, 190). W depends on y alone, so all points in a row of the screen share
            // one divisor.
            var seen = Vector4.Transform(new Vector4(x, y, 0, 1), view);
            AssertPixels(((int)(seen.X / seen.W), (int)(seen.Y / seen.W), colour));
        }
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(7, 4000)]
    [InlineData(3840, 2160)]
    public void Every_size_of_window_shows_the_whole_screen(int width, int height)
    {
        using var other = new MemorySurface(width, height);
        // The screen is measured in the painter's units, not in pixels: even a window of one pixel
        // has room for 1280 x 720. The tenth allows for rounding.
        Assert.True(other.Screen.Width >= 1279.9f && other.Screen.Height >= 719.9f);
        other.Draw(painter => painter.Rectangle(0, 0, painter.Screen.Width, painter.Screen.Height, Blue));
        Assert.Equal(Blue, other.Pixel(0, 0));
        Assert.Equal(Blue, other.Pixel(width - 1, height - 1));
    }

    /// <summary>
    /// Compares all four channels, alpha included. Each may be off by 2, because blending rounds:
    /// 0x7F passes for 0x80.
    /// </summary>
    void AssertPixels(params (int X, int Y, uint Colour)[] expected)
    {
        foreach (var (x, y, colour) in expected)
        {
            var found = surface.Pixel(x, y);
            for (var shift = 0; shift < 32; shift += 8)
                Assert.True(Math.Abs((int)(found >> shift & 0xFF) - (int)(colour >> shift & 0xFF)) <= 2, $"{x}, {y}: {found:X8} instead of {colour:X8}");
        }
    }

    public void Dispose()
    {
        surface.Dispose();
        pictures.Dispose();
    }
}
