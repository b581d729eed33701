using System.Globalization;

/// <summary>
/// A line of news below the number of the round, which disappears by itself. It says that the player's turn begins and what that brings in, or that he has won
/// a star.
/// </summary>
public sealed class RoundLine : Component
{
    const float Seconds = 2.2f, Fade = 0.25f;

    /// <summary>The size of the letters and the width of the line. The task of a star needs more words than the beginning of a turn.</summary>
    static readonly (int Letters, float Width) turn = (24, 760), star = (19, 900);

    /// <summary>The texts of the stars that were won. The first one is being shown, and is shown again if the news of a new turn replaces it.</summary>
    readonly Queue<string> stars = [];

    /// <summary>The position of the line below the counter of rounds. It stands there unless something else does.</summary>
    Vector2 usual;

    protected override void WakeStep() => usual = Object.Box!.Position;

    /// <summary>True while the line says that the player's turn has begun.</summary>
    public bool IsShown { get; private set; }

    /// <param name="gains">What the turn has brought in, indexed by <see cref="materials"/>; empty to show none of it.</param>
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

    /// <summary>Closes the present news and shows the next star, if there is one.</summary>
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
