/// <summary>What a unit's picture does beside its place: it stands before a gate, leaps at an enemy, shrinks from a blow. No rule hears of it.</summary>
sealed class Gestures(PiecesLogic unit)
{
    /// <summary>Where the picture rests, and how far a leap and a blow carry it from there.</summary>
    Vector2 stance, leap, recoil;

    IEnumerable<BoardView> Pictures => unit.Bodies().Select(static body => body.Get<BoardView>()).OfType<BoardView>();

    /// <summary>Who stands in a building stands before its gate, and the building makes room: both can be read.</summary>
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

    /// <summary>Who fights hand to hand leaps at the enemy: a step back, the blow, and home again within the clip.</summary>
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

    /// <summary>Who is hit flashes and is thrown back a little.</summary>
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

    /// <summary>The fallen fade from the field; a building sinks into its own dust.</summary>
    /// <param name="delay">The clip of its fall takes so long.</param>
    /// <returns>Seconds until nothing is left to see.</returns>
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
