/*
 * Checks how sharing waits for the social network and for the player's sign-in. A fake network
 * stands in for the real one: the test decides when it is ready and how it answers, and reads from
 * it what was shared. The fake answers within the call, so no frames need to run.
 */
namespace Game.Tests.Services;

[Collection(Worlds.Name)]
public sealed class SocialTests : IDisposable
{
    sealed class Network : ISocialNetwork
    {
        public bool IsInitialised { get; private set; }
        public bool IsSignedIn { get; private set; }
        /// <summary>
        /// Stays null until Initialise is called, so a test must first have the player's side start
        /// the network.
        /// </summary>
        public Action? Ready;
        public SocialAnswer? Answer = new("{}", UserId: "42");
        public readonly List<string> Shared = [];

        public void Initialise(Action done) => Ready = () => { IsInitialised = true; done(); };
        public void SignIn(IReadOnlyList<string> permissions, Action<SocialAnswer?> answer)
        {
            // Set before the answer is passed on, so the callback already sees the new state. A
            // null answer counts as not signed in.
            IsSignedIn = Answer is { Fault: "", Cancelled: false };
            answer(Answer);
        }
        public void Share(SocialPost post, Action<SocialAnswer> answer)
        {
            Shared.Add(post.Address);
            answer(new("posted"));
        }
        public void Event(string name, float? value, IReadOnlyDictionary<string, object?> values) { }
    }

    readonly Network network = new();
    readonly string folder = Directory.CreateTempSubdirectory("vorn-test-").FullName;
    readonly World world;

    public SocialTests()
    {
        // Done before the world is made, so that it does not start with statics left by another
        // test.
        ComponentTypes.ResetStatics();
        world = new(new WorldSettings { Threads = false, Folders = new(Folders.OfThisMachine().Resources, folder), Host = new Host { Friends = network } });
    }

    /// <summary>
    /// The player shares a link while the network is still starting. He is signed in as soon as the network is there, and then the link is
    /// sent once.
    /// </summary>
    [Fact]
    public void What_is_shared_waits_for_the_network_and_for_the_player()
    {
        var player = FaceBookUtils.FaceBookInstance;
        var answers = new List<string?>();
        player.mLoginCallBack = answers.Add;
        player.shareLink("https://example.org/a", "", "", "");
        Assert.Empty(network.Shared);
        // Sets off the whole chain at once: sign-in, the callback, then the waiting link.
        network.Ready!();
        Assert.Equal(["Success{}"], answers);
        Assert.Equal(["https://example.org/a"], network.Shared);
        Assert.Equal(("42", "42"), (player.getFBuserId(), world.Preferences.Get("m_fbUserId", "")));
        // A second login must not send the link again.
        player.Login();
        Assert.Single(network.Shared);
    }

    [Theory]
    [InlineData("cancelled", "Cancelled:raw")]
    [InlineData("fault", null)]
    [InlineData("nothing", null)]
    public void Whoever_does_not_sign_in_shares_nothing(string how, string? told)
    {
        var player = FaceBookUtils.FaceBookInstance;
        network.Ready!();
        network.Answer = how switch { "cancelled" => new("raw", Cancelled: true), "fault" => new("raw", "no"), _ => null };
        // Differs from null, so a null afterwards proves that the callback was called.
        string? answer = "none";
        player.mLoginCallBack = text => answer = text;
        player.shareFeed("https://example.org/b", "", "", "", "");
        Assert.Equal(told, answer);
        Assert.True(network.Shared.Count == 0 && player.getFBuserId() == "");
    }

    public void Dispose()
    {
        // The world goes first, because it was given the folder that is deleted next.
        world.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
