/// <summary>Stands for the service that shows videos. Here a storyteller tells stories instead, and is always ready.</summary>
public sealed class StorytellerAds : IAds
{
    public bool Ready => UIManager.hasView(View_Id.Storyteller);

    public void Load() { }

    public void Show(int pays, Action rewarded, Action closed)
    {
        if (Storyteller.showDialog(pays, rewarded, closed) == null) World.Current.OnMainThread(closed);
    }
}
