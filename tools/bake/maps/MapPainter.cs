/*
 * Lays the layers of a map over one another on a canvas. The first call of Paint makes the plan
 * with land, ground, rivers and things; later calls reuse it until Forget drops it. The ornaments
 * and letters are made anew in each call, from the same inputs.
 */
using System.Numerics;
using SkiaSharp;

namespace Bake;

/// <summary>
/// Paints a chapter's map as a geographer of the age would have. From below to above: the ground with its light, rivers, woods and fields,
/// then names, compass and frame. Everything is calculated once, and both densities are painted from it.
/// </summary>
sealed class MapPainter(Relief relief, ChapterMap map, MapNames names, IReadOnlyList<SKPoint> battles)
{
    readonly SKRect whole = SKRect.Create(ChapterMap.Size);
    Plan? plan;

    sealed record Plan(SKPath Land, MapGround Ground, MapRivers Rivers, MapThings Things);

    public void Paint(SKCanvas canvas)
    {
        plan ??= MakePlan();
        canvas.ClipRect(whole);
        plan.Ground.Paint(canvas);
        using var ornaments = new MapOrnaments(map, names, plan.Land, battles);
        canvas.Save();
        // PaintSea draws its lines right across the map, so the land is cut out of the canvas
        // here. The clip for the rivers is the reverse.
        canvas.ClipPath(plan.Land, SKClipOperation.Difference, antialias: true);
        ornaments.PaintSea(canvas);
        canvas.Restore();
        canvas.Save();
        canvas.ClipPath(plan.Land, antialias: true);
        plan.Rivers.Paint(canvas);
        canvas.Restore();
        using var shore = MapInk.Line(MapInk.Ink, 2);
        // Follows sea and rivers, so that it covers the edges where both were clipped.
        canvas.DrawPath(plan.Land, shore);
        plan.Things.Paint(canvas);
        ornaments.PaintFigures(canvas);
        new MapLetters(map, names, plan.Ground, plan.Rivers, battles).Paint(canvas);
        ornaments.PaintFrame(canvas);
    }

    public void Forget() => plan = null;

    Plan MakePlan()
    {
        var land = Area([.. relief.Shores]);
        var ground = new MapGround(relief, map, land, battles);
        var rivers = new MapRivers(relief, map, ground);
        // Needed only to keep trees and fields off the marches, so it is gone once the covered
        // area is drawn.
        using var marches = new MapMarches(map, battles, ground);
        var covered = MapField.Drawn(canvas =>
        {
            rivers.Cover(canvas);
            marches.Cover(canvas);
            using var mark = MapInk.Fill(SKColors.White);
            // The oval lies 12 below the battle's point and so frees more room beneath it, 58,
            // than above it, 34.
            foreach (var battle in battles) canvas.DrawOval(battle.X, battle.Y + 12, 38, 46, mark);
        });
        return new(land, ground, rivers, new(relief, map, ground, covered));
    }

    SKPath Area(Vector2[][] rings)
    {
        // With this rule a ring inside another one cuts a hole, so a sea enclosed by land stays
        // sea.
        using var path = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        foreach (var ring in rings)
        {
            path.MoveTo(map.Point(ring[0]));
            foreach (var point in ring.Skip(1)) path.LineTo(map.Point(point));
            path.Close();
        }
        return path.Detach();
    }
}
