/// <summary>The player has said what he thinks of the game: that is worth something, once.</summary>
static class Opinion
{
    const int Reward = 20;

    public static void ShowReward(SceneObject mark)
    {
        mark.Active = !PlayerData.m_hasClickCommentNow && !PlayerData.m_hasClickNeverCom;
        mark.Get<Text>("num").Content = "+" + NumberText.Of(Reward);
    }

    /// <param name="reason">For the analysis.</param>
    public static void Given(string reason)
    {
        if (PlayerData.m_hasClickCommentNow) return;
        PlayerData.m_hasClickCommentNow = true;
        World.Current.Preferences.Set("m_hasClickCommentNow", 1);
        World.Current.Preferences.Save();
        CommunityReward.Give(Reward, reason);
    }
}
