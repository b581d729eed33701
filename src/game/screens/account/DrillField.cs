/// <summary>A small field beside the settings that shows what they do: tiles, the ring of a click, and how the others march.</summary>
public sealed class DrillField : Component
{
    const int OwnTroop = 1001, OthersTroop = 1041;
    const string Stands = "standby3", Marches = "move3";

    /// <summary>How far the others go, and how long it takes when they are watched.</summary>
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

    /// <summary>There, a pause, and back where they came from. Whoever skips the others sees them here, then there.</summary>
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
