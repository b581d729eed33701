/// <summary>A troop seen from near. It breathes, and every few seconds it shows how it strikes.</summary>
public sealed class LargeTroop : Component
{
    const string Stance = "troop1";
    const float FirstPause = 1.2f, LeastPause = 4, LongestPause = 9, StepLength = 200, StepSeconds = 0.3f;

    [Control("")] FigureGraphic figure = null!;

    float untilBlow;

    /// <summary>In the view of its stance: ships are seen from the side.</summary>
    string blow = "";

    public void Show(PiecesConfig row)
    {
        // Shown anew after a change it goes on with what it does.
        if (figure.Troop == row.mIdx) return;
        TroopCell.Pose(figure, row, Stance, moves: true);
        blow = TroopCell.ClassOf(row) == pieces_type.pieces_type_navy ? "attack3" : "attack1";
        figure.Expect(blow);
        untilBlow = FirstPause + World.Current.LookDice.Within(0, FirstPause);
    }

    /// <summary>Another one takes the place of the last: it comes from the left.</summary>
    public void StepIn()
    {
        Object.FinishTweens();
        var rest = Object.Place.LocalPosition.X;
        Object.Place.LocalPosition -= new Vector3(StepLength, 0, 0);
        Object.Tween(StepSeconds, Ease.SineOut).LocalX(rest);
    }

    /// <summary>It is glad of something.</summary>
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
