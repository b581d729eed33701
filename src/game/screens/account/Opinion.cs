/// <summary>Gives gold to a player, once, for his opinion of the game.</summary>
static class Opinion
{
    const int Reward = 20;

    public static void ShowReward(SceneObject mark)
    {
        mark.Active = !PlayerData.m_hasClickCommentNow && !PlayerData.m_hasClickNeverCom;
        mark.Get<Text>("num").Content = "+" + NumberText.Of(Reward);
    }

    /// <param name="reason">The reason that is reported to the statistics.</param>
    public static void Given(string reason)
    {
        if (PlayerData.m_hasClickCommentNow) return;
        PlayerData.m_hasClickCommentNow = true;
        World.Current.Preferences.Set("m_hasClickCommentNow", 1);
        World.Current.Preferences.Save();
        CommunityReward.Give(Reward, reason);
    }
}
