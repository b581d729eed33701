/// <summary>Offers stories that bring a reward when the player listens to the end. A screen asks here for a story, and is told once whether he did.</summary>
public static partial class AdsScript
{
    /// <param name="issuccess">True when the player listened to the end, so that the caller gives him the reward.</param>
    /// <param name="paltom">The name of the storyteller.</param>
    public delegate void VideoComplete(bool issuccess, string paltom);

    const string Teller = "storyteller";

    /// <summary>Called at the end of the present story. The function that is called has to remove itself.</summary>
    public static VideoComplete? mVideoCallback;

    static bool m_hasVideo;

    static void Reset()
    {
        (mVideoCallback, m_hasVideo) = (null, false);
        ForgetCounts();
    }

    /// <summary>True when a new story can begin, and false while one is told. A callback that was never called is removed.</summary>
    public static bool canplayVideo()
    {
        if (m_hasVideo) return false;
        mVideoCallback = null;
        return true;
    }

    /// <param name="where">The screen that asks for the story, for the event log.</param>
    /// <param name="pays">The reward in gold medals, which the storyteller shows; 0 for any other reward.</param>
    public static void RequestVideo(string where, int pays = 0)
    {
        if (m_hasVideo) return;
        var id = NumberText.Of(World.Current.Clock.Now.Ticks);
        TAEvents.AdRequest("ad_request", where, id);
        if (!World.Current.Host.Ads.Ready)
        {
            World.Current.Host.Ads.Load();
            mVideoCallback?.Invoke(false, Teller);
            return;
        }
        var isHeard = false;
        m_hasVideo = true;
        TAEvents.AdRequest("ad_rquest_success", where, id);
        World.Current.Host.Ads.Show(pays, () => isHeard = true, () =>
        {
            m_hasVideo = false;
            if (isHeard) TAEvents.AdRequest("ad_exposure_success", where, id);
            addVideoShowNum(Teller);
            mVideoCallback?.Invoke(isHeard, Teller);
        });
    }

    /// <summary>Does nothing: the game never shows the player a story that he has not asked for.</summary>
    [Outside] public static void RequestInterstitial() { }
}
