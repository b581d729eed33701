/// <summary>A troop drawn in large. It breathes, and every few seconds it shows its attack.</summary>
public sealed class LargeTroop : Component
{
    const string Stance = "troop1";
    const float FirstPause = 1.2f, LeastPause = 4, LongestPause = 9, StepLength = 200, StepSeconds = 0.3f;

    [Control("")] FigureGraphic figure = null!;

    float untilBlow;

    /// <summary>The attack that is seen from the same side as the resting troop. Ships are drawn from the side, all others from the front.</summary>
    string blow = "";

    public void Show(PiecesConfig row)
    {
        // If the same troop is shown again after a change, its animation goes on.
        if (figure.Troop == row.mIdx) return;
        TroopCell.Pose(figure, row, Stance, moves: true);
        blow = TroopCell.ClassOf(row) == pieces_type.pieces_type_navy ? "attack3" : "attack1";
        figure.Expect(blow);
        untilBlow = FirstPause + World.Current.LookDice.Within(0, FirstPause);
    }

    /// <summary>Lets the troop come in from the left, because it replaces another one.</summary>
    public void StepIn()
    {
        Object.FinishTweens();
        var rest = Object.Place.LocalPosition.X;
        Object.Place.LocalPosition -= new Vector3(StepLength, 0, 0);
        Object.Tween(StepSeconds, Ease.SineOut).LocalX(rest);
    }

    /// <summary>Lets the troop jump for a moment, because it has improved.</summary>
    public void Cheer()
    {
        Object.FinishTweens();
        Object.Tween(0.14f, Ease.SineOut).LocalYBy(18).ThereAndBack(2);
    }

    protected override void FrameStep()
    {
        if ((untilBlow -= World.Current.Clock.FrameSeconds) > 0) return;
        untilBlow = World.Current.LookDice.Within(LeastPause, LongestPause);
        if (figure.Player.Play(blow)) figure.Player.Queue(Stance, loop: true);
    }
}
