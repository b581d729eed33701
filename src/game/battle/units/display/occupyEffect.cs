/// <summary>The flag that appears above a unit that has just captured a building.</summary>
public sealed class occupyEffect : Component
{
    /// <summary>
    /// Takes a flag from the pool; if the pool gives none, nothing is shown.
    /// </summary>
    public static void showEffect(PiecesLogic unit)
    {
        if (GameobjectPool.getIntance().getObject(ConstantData.m_occupyEffect) is not { } effect) return;
        effect.Active = true;
        effect.Get<occupyEffect>()?.show(unit);
    }

    void show(PiecesLogic unit)
    {
        // A flag from the pool still has the state of its last use, so colour, place and size are
        // set anew.
        if (Get<ThingView>() is { } flag) flag.Side = UnitArt.ClothOf(unit.CountryIdx);
        (Place.Position, Place.Turn, Place.LocalScale) = (unit.Place.Position, unit.Place.Turn, Vector3.Zero);
        // The flag fades in and reaches full size after 0.233 seconds, first narrow, then wide. It
        // fades out from 0.667 to 1 second and only then returns to the pool.
        this.Tween(0.233f).Number(0, 1, Fade);
        this.Tween(0.1f).Scale(new Vector3(0.2f, 0.6f, 1));
        this.Tween(0.133f).Scale(1).Delay(0.1f);
        this.Tween(0.233f).LocalZBy(0.7f);
        this.Tween(0.333f).Number(1, 0, Fade).Delay(0.667f).Then(() => GameobjectPool.getIntance().recleObject(ConstantData.m_occupyEffect, Object));
    }

    void Fade(float alpha)
    {
        if (Get<BoardView>() is { } view) view.Alpha = alpha;
    }
}
