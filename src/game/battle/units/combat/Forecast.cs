/// <summary>The attack that a click would begin, and what both units would lose by it.</summary>
/// <param name="From">The tile from which the unit would attack.</param>
sealed record Forecast(PiecesLogic Attacker, PiecesLogic Target, BoardTileLogic From)
{
    public BlowPreview Blow { get; } = Attacker.previewAttack(Target, From);
    public ForeseenLoss Damage => new(Target, Blow.Damage, MayFall: false);
    public ForeseenLoss Answer => new(Attacker, Blow.Answer, Blow.WorstAnswer >= Attacker.getCurHp());
}

/// <param name="MayFall">True when the player is warned that bad luck could cost him the unit.</param>
readonly record struct ForeseenLoss(PiecesLogic Unit, float Damage, bool MayFall)
{
    static readonly Colour gold = Colour.Parse("#FFD862"), red = Colour.Parse("#F4A08C");

    public bool IsDeadly => Damage >= Unit.getCurHp();
    public string Number => (Unit.ShownLoss(Damage) is > 0 and var loss ? $"-{loss}" : "0") + (MayFall ? "!" : "");
    public Colour Colour => Unit.IsAi() ? gold : red;
}
