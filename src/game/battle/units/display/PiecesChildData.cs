/// <summary>One soldier of a unit, with the points where his weapon's effects appear.</summary>
[Outside]
public sealed class PiecesChildData : Component
{
    const float EffectHeight = -5;

    public SceneObject[] m_fireTransform = [];
    public FigureView[] m_spineAnimation = [];

    /// <summary>The name of the attack animation of each figure.</summary>
    public string[] m_atkAnimaName = [];

    readonly List<SceneObject> m_atkeftList = [];
    string m_atkEft = "";

    protected override void WakeStep()
    {
        foreach (var figure in m_spineAnimation) figure.Place.LocalPosition = figure.Place.LocalPosition with { Z = -0.01f };
    }

    /// <summary>Plays the soldier's attack, with an effect at each point of his weapon.</summary>
    public void showAtkEft(string effect, float scale)
    {
        m_atkEft = effect;
        foreach (var point in m_fireTransform)
        {
            if (GameobjectPool.getIntance().getObject(effect) is not { } shown) continue;
            shown.Place.Position = point.Place.Position with { Z = EffectHeight };
            shown.Place.LocalScale = Place.LocalScale;
            if (shown.Get<FigureView>() is { } figure)
            {
                figure.Player.Speed = scale * 2;
                figure.Player.Completed = TakeEffectsBack;
                figure.Player.StartingLoop = false;
                figure.Player.Initialise();
            }
            shown.Active = true;
            m_atkeftList.Add(shown);
        }
        for (var i = 0; i < m_spineAnimation.Length && i < m_atkAnimaName.Length; i++) m_spineAnimation[i].Player.Play(m_atkAnimaName[i]);
    }

    void TakeEffectsBack() => Markers.TakeBack(m_atkEft, m_atkeftList);
}
