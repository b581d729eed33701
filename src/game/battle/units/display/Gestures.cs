/// <summary>
/// Small movements of a unit's picture: standing before a gate, leaping at an enemy, being thrown back by a blow. They have no effect on the rules.
/// </summary>
sealed class Gestures(PiecesLogic unit)
{
    /// <summary>The shift of the picture from the middle of the tile: at rest, during a leap, and after being hit.</summary>
    Vector2 stance, leap, recoil;

    IEnumerable<BoardView> Pictures => unit.Bodies().Select(static body => body.Get<BoardView>()).OfType<BoardView>();

    /// <summary>Places a unit in front of the building that it is in, and moves the building back a little, so that both can be seen.</summary>
    public void TakeStance()
    {
        const float beforeGate = 0.16f, behindGuard = 0.2f;
        var isShared = unit.mBoardTileLogic is { PiecesCount: > 1 } tile && tile.mPiecesLogic.Exists(static other => other.isBuildPiece());
        Stand(!isShared ? default : new(0, unit.isBuildPiece() ? behindGuard : -beforeGate));
    }

    public void Stand(Vector2 at)
    {
        if (stance == at) return;
        stance = at;
        ShiftPicture();
    }

    /// <summary>Lets a unit that fights hand to hand leap at its enemy: a step back, the leap, and back again before the animation ends.</summary>
    public void LeapAt(PiecesLogic enemy, float clipLength, float blowFalls)
    {
        const float reach = 0.42f, runUp = 0.15f;
        if (unit.getAttackDistance() > 1 || clipLength <= 0) return;
        var way = enemy.Place.Position - unit.Place.Position;
        var direction = Vector2.Normalize(new(way.X, way.Z));
        if (!float.IsFinite(direction.X)) return;
        var falls = Math.Clamp(blowFalls / clipLength, 0.2f, 0.8f);
        unit.Tween(clipLength, Ease.Linear).Number(0, 1, part =>
        {
            leap = direction * (reach * Forward(part));
            ShiftPicture();
        });

        float Forward(float part)
        {
            var (begins, ends) = (falls * 0.6f, falls + 0.12f);
            return part < begins ? -runUp * Ease.SineInOut.At(part / begins)
                : part < falls ? float.Lerp(-runUp, 1, Ease.QuadIn.At((part - begins) / (falls - begins)))
                : part < ends ? 1
                : 1 - Ease.SineInOut.At((part - ends) / (1 - ends));
        }
    }

    /// <summary>Lets a unit that was hit flash red and move back a little.</summary>
    public void Shrink(PiecesLogic? dealer)
    {
        const float seconds = 0.35f, distance = 0.13f;
        var way = dealer == null ? Vector3.Zero : unit.Place.Position - dealer.Place.Position;
        var direction = unit.isBuildPiece() || way == Vector3.Zero ? default : Vector2.Normalize(new(way.X, way.Z)) * distance;
        unit.Tween(seconds, Ease.Linear).Number(1, 0, pain =>
        {
            recoil = direction * (pain * pain);
            ShiftPicture();
            foreach (var picture in Pictures) picture.Colour = new(1, 1 - 0.4f * pain, 1 - 0.45f * pain, picture.Alpha);
        });
    }

    /// <summary>Fades the picture of a unit that has fallen. A destroyed building sinks into a cloud of dust.</summary>
    /// <param name="delay">The seconds that the animation of its fall takes.</param>
    /// <returns>The seconds until the picture is gone.</returns>
    public float FadeAway(float delay)
    {
        const float seconds = 0.5f, sinks = 0.25f;
        if (!unit.IsWatched) return delay;
        var isBuilding = unit.isBuildPiece();
        if (isBuilding && unit.mBoardTileLogic is { } tile) Markers.Show(ConstantData.mCollapseEffect, tile.Object);
        unit.Tween(seconds, Ease.Linear).Delay(delay).Number(Pictures.FirstOrDefault()?.Alpha ?? 1, 0, left =>
        {
            ShowPresence(left);
            if (!isBuilding) return;
            recoil = new(0, (left - 1) * sinks);
            ShiftPicture();
        });
        return delay + seconds;
    }

    public void ShowPresence(float alpha)
    {
        foreach (var picture in Pictures) picture.Alpha = alpha;
    }

    void ShiftPicture()
    {
        foreach (var picture in Pictures) picture.Shift = stance + leap + recoil;
    }
}
