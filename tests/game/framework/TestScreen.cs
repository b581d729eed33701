namespace Game.Tests.Framework;

/// <summary>A screen without a template that writes down what happens to it.</summary>
sealed class TestScreen : BaseUI
{
    public static readonly List<string> Steps = [];

    public int Started;

    /// <summary>From now on every view id that the game lacks opens one of these.</summary>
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
