namespace Game.Tests.Framework;

/// <summary>A screen without a template that writes down what happens to it.</summary>
sealed class TestScreen : BaseUI
{
    public static readonly List<string> Steps = [];

    public int Started;

    /// <summary>From now on every number of a screen that the game lacks opens a test screen.</summary>
    public static void Offer()
    {
        Steps.Clear();
        UIManager.addViewLoader(static id =>
        {
            var made = World.Current.New($"screen {(int)id}");
            World.Current.New("Canvas", made).Add<Canvas>();
            made.Add<TestScreen>();
            return made;
        });
    }

    protected override void StartStep()
    {
        base.StartStep();
        Started++;
    }

    protected override void onReAppear() => Steps.Add($"{(int)m_uiId} appears");
    protected override void onDisAppear() => Steps.Add($"{(int)m_uiId} disappears");
}
