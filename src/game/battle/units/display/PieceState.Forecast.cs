/// <summary>What a coming blow would take from the unit: that part of its bar turns pale, and a number or a skull stands in the place of the level.</summary>
public sealed partial class PieceState
{
    ForeseenLoss? coming;

    /// <param name="loss">Null when no blow is coming any more.</param>
    internal void Foretell(ForeseenLoss? loss)
    {
        const float letter = 0.105f, skullWidth = 0.37f, beside = 0.06f;
        const int mostLetters = 4; // beside the sign of the next unit
        (coming, var sign) = (loss, Object.Find("forecast")!);
        updateHpPecent();
        setLevelFlagVisiable(mPl?.WearsLevel == true);
        sign.Active = loss != null;
        if (loss is not { } told) return;
        // From far away all displays are enlarged. The number is not, because it would cover the next unit's sign.
        sign.Place.LocalScale = new(1 / Place.LocalScale.X);
        var (plate, number) = (sign.Find("plate")!.Place, sign.Get<WorldText>("text"));
        sign.Find("skull")!.Active = told.IsDeadly;
        (number.Content, number.Colour) = (told.IsDeadly ? "" : told.Number, told.Colour);
        number.Place.LocalScale = new(Math.Min(1, (float)mostLetters / told.Number.Length), 1, 1);
        var width = told.IsDeadly ? skullWidth : 2 * beside + letter * Math.Min(mostLetters, told.Number.Length);
        (plate.LocalPosition, plate.LocalScale) = (new(width / 2, 0, 0), plate.LocalScale with { X = width / sign.Get<SpriteView>("plate").Size.X });
    }
}
