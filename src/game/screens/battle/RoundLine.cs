using System.Globalization;

/// <summary>
/// A line below the counter that goes by itself, while the board is free: the player's turn begins without bad news, and what came in;
/// or a star is won, which he would otherwise see only with nobody chosen.
/// </summary>
public sealed class RoundLine : Component
{
    const float Seconds = 2.2f, Fade = 0.25f;

    /// <summary>What a star is for takes more words than the turn.</summary>
    static readonly (int Letters, float Width) turn = (24, 760), star = (19, 900);

    /// <summary>The first one is read now, or again after the new round.</summary>
    readonly Queue<string> stars = [];

    /// <summary>Its position below the counter of rounds. The line stands there unless something else does.</summary>
    Vector2 usual;

    protected override void WakeStep() => usual = Object.Box!.Position;

    /// <summary>Somebody may still be reading of his turn.</summary>
    public bool IsShown { get; private set; }

    /// <param name="gains">By <see cref="materials"/>; empty where nothing is told of them.</param>
    public void Show(int[] gains)
    {
        IsShown = true;
        Appear(Msg.getMsgByKey("key_yourturn"), gains, PutAway);
    }

    public void TellStar(string words)
    {
        stars.Enqueue(words);
        if (!Object.Active) Next();
    }

    /// <summary>Goes on with the next star, if there is one.</summary>
    public void PutAway()
    {
        if (IsShown) IsShown = false;
        else stars.TryDequeue(out _);
        Next();
    }

    void Next()
    {
        Object.StopTweens();
        Object.Active = stars.Count > 0;
        if (stars.TryPeek(out var words)) Appear(words, [], PutAway);
    }

    void Appear(string title, int[] gains, Action then)
    {
        var words = Object.Get<Text>("words/title");
        words.Content = title;
        (words.Size, Object.Box!.Width) = IsShown ? turn : star;
        Object.Find("words/star")!.Active = !IsShown;
        Tell("gold", materials.materials_qian);
        Tell("oil", materials.materials_wood);
        Tell("steel", materials.materials_steel);
        Object.Active = true;
        Room.Put(Object, Rank.Reading, usual);
        Object.StopTweens();
        var fade = Object.Get<FadeGroup>()!;
        fade.Alpha = 0;
        Object.Tween(Fade).Alpha(1).Then(() => Object.Tween(Fade).Delay(Seconds - 2 * Fade).Alpha(0).Then(then));

        void Tell(string value, materials material)
        {
            var gain = gains.ElementAtOrDefault((int)material);
            Object.Find("words/" + value)!.Active = gain != 0;
            Object.Get<Text>($"words/{value}/Text").Content = gain.ToString("+0;-0", CultureInfo.InvariantCulture);
        }
    }
}
