/// <summary>Reports that the game ends, whoever ends it. Its object lives as long as the game.</summary>
public sealed class AppEnd : Component
{
    protected override void DestroyStep() => TASDK.Instance.Track("app_end", new Dictionary<string, object?>());
}
