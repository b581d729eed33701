/// <summary>Counts how often the player has listened to each storyteller in this run, by the storyteller's name. The preference "adsLimit" keeps the last state.</summary>
public static partial class AdsScript
{
    const string Kept = "adsLimit";

    /// <summary>The names whose counts are saved: storytellers whom the player asks for a story, and those who tell one unasked. There are none of the second kind.</summary>
    static readonly List<string> mVedioList = [Teller], mInstlList = [];

    static readonly Dictionary<string, int> mVideoShowNum = [], mVideoClickNum = [], mInterstitalShowNum = [], mInterstitalClickNum = [];

    public static void addVideoShowNum(string platom) => Count(mVideoShowNum, platom);
    [Outside] public static void addVideoClickNum(string platom) => Count(mVideoClickNum, platom);
    [Outside] public static void addInsterstitalShowNum(string platom) => Count(mInterstitalShowNum, platom);
    [Outside] public static void addInsterstitalClickNum(string platom) => Count(mInterstitalClickNum, platom);

    [Outside] public static int getVideoShowNum(string platom) => mVideoShowNum.GetValueOrDefault(platom);
    [Outside] public static int getVideoClickNum(string platom) => mVideoClickNum.GetValueOrDefault(platom);
    [Outside] public static int getInsterstitalShowNum(string platom) => mInterstitalShowNum.GetValueOrDefault(platom);
    [Outside] public static int getInsterstitalClickNum(string platom) => mInterstitalClickNum.GetValueOrDefault(platom);

    static void ForgetCounts()
    {
        foreach (var counts in new[] { mVideoShowNum, mVideoClickNum, mInterstitalShowNum, mInterstitalClickNum }) counts.Clear();
    }

    static void Count(Dictionary<string, int> counts, string platom)
    {
        counts[platom] = counts.GetValueOrDefault(platom) + 1;
        saveLimit();
    }

    /// <summary>Saves the counts as "name,shown-clicked", with ";" between the names. After the "|" come those who tell a story unasked.</summary>
    public static void saveLimit()
    {
        World.Current.Preferences.Set(Kept, $"{All(mVedioList, mVideoShowNum, mVideoClickNum)}|{All(mInstlList, mInterstitalShowNum, mInterstitalClickNum)}");
        World.Current.Preferences.Save();

        static string All(List<string> names, Dictionary<string, int> shown, Dictionary<string, int> clicked) =>
            string.Join(';', names.Select(name => $"{name},{NumberText.Of(shown.GetValueOrDefault(name))}-{NumberText.Of(clicked.GetValueOrDefault(name))}"));
    }
}
