/// <summary>A small field beside the settings that shows their effect: the tile grid, the ring around a click, and the speed of others.</summary>
public sealed class DrillField : Component
{
    const int OwnTroop = 1001, OthersTroop = 1041;
    const string Stands = "standby3", Marches = "move3";

    /// <summary>How far the other unit walks, how many seconds that takes, and the times and sizes of the ring.</summary>
    const float Way = -84, WatchedSeconds = 2.6f, Pause = 1.2f, RingSeconds = 0.5f, RingEvery = 2.4f, FullRing = 1, FirstRing = 0.4f;

    [Control("ground/grid")] SceneObject grid = null!;
    [Control("ground/own")] FigureGraphic own = null!;
    [Control("ground/enemy")] FigureGraphic others = null!;
    [Control("ground/ring")] Image ring = null!;

    Vector3 start;
    float march, rings;

    protected override void StartStep()
    {
        (own.Side, own.Troop, others.Side, others.Troop) = ("red", OwnTroop, "blue", OthersTroop);
        own.Player.Play(Stands, loop: true);
        others.Player.Play(Stands, loop: true);
        start = others.Place.LocalPosition;
    }

    protected override void FrameStep()
    {
        var seconds = World.Current.Clock.RealFrameSeconds;
        grid.Active = PlayerData.m_showGrid;
        ShowMarch(march += seconds * PlayerData.m_othersTurns switch { OthersTurns.Watch => 1, OthersTurns.Fast => AILogic.Haste(OthersTurns.Fast) / AILogic.Haste(OthersTurns.Watch), _ => 1 });
        rings = (rings + seconds) % RingEvery;
        var part = Math.Min(rings / RingSeconds, 1);
        ring.Place.LocalScale = new(FirstRing + (FullRing - FirstRing) * part, FirstRing + (FullRing - FirstRing) * part, 1);
        ring.Alpha = UIManager.m_ShowClickEff ? 1 - part : 0;
    }

    /// <summary>Lets the other unit walk there, pause and come back. If the player skips the turns of others, it jumps.</summary>
    void ShowMarch(float time)
    {
        const float leg = WatchedSeconds + Pause;
        var (step, isBack) = (time % leg / WatchedSeconds, (int)(time / leg) % 2 == 1);
        var part = PlayerData.m_othersTurns == OthersTurns.Skip ? 1 : Math.Min(step, 1);
        others.Place.LocalPosition = start + new Vector3(Way * (isBack ? 1 - part : part), 0, 0);
        others.Mirror = !isBack;
        var clip = part < 1 ? Marches : Stands;
        if (others.Player.Clip != clip) others.Player.Play(clip, loop: true);
    }
}
