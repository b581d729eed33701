/// <summary>In place of videos there is a storyteller, who is always there.</summary>
public sealed class StorytellerAds : IAds
{
    public bool Ready => UIManager.hasView(View_Id.Storyteller);

    public void Load() { }

    public void Show(int pays, Action rewarded, Action closed)
    {
        if (Storyteller.showDialog(pays, rewarded, closed) == null) World.Current.OnMainThread(closed);
    }
}
