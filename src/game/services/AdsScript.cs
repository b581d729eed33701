/// <summary>Who listens to a story to its end is paid. Whoever offers one asks here, and hears once how it went.</summary>
public static partial class AdsScript
{
    /// <param name="issuccess">Heard to the end: the asker pays.</param>
    /// <param name="paltom">Who told it.</param>
    public delegate void VideoComplete(bool issuccess, string paltom);

    const string Teller = "storyteller";

    /// <summary>Waits for the end of the present story. Whoever is called takes himself away.</summary>
    public static VideoComplete? mVideoCallback;

    static bool m_hasVideo;

    static void Reset()
    {
        (mVideoCallback, m_hasVideo) = (null, false);
        ForgetCounts();
    }

    /// <summary>False while a story is told. An asker who was never answered is forgotten.</summary>
    public static bool canplayVideo()
    {
        if (m_hasVideo) return false;
        mVideoCallback = null;
        return true;
    }

    /// <param name="where">The screen that asks, for the analysis.</param>
    /// <param name="pays">What the ring shows, in gold medals; 0 is something else.</param>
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

    /// <summary>Nobody is held up by a story that he has not asked for.</summary>
    [Outside] public static void RequestInterstitial() { }
}
