/// <summary>Reports to the statistics that the game ends, whatever has ended it. The object with this component lives as long as the game.</summary>
public sealed class AppEnd : Component
{
    protected override void DestroyStep() => TASDK.Instance.Track("app_end", new Dictionary<string, object?>());
}
