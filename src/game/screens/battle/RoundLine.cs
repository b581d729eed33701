using System.Globalization;

/// <summary>The player's turn begins, and there is no bad news: a line with what came in, which goes by itself. The board is free meanwhile.</summary>
public sealed class RoundLine : Component
{
    const float Seconds = 2.2f, Fade = 0.25f;

    /// <summary>Somebody may still be reading it.</summary>
    public bool IsShown { get; private set; }

    /// <param name="gains">By <see cref="materials"/>; empty where nothing is told of them.</param>
    public void Show(int[] gains)
    {
        Object.Get<Text>("words/title").Content = Msg.getMsgByKey("key_yourturn");
        Tell("gold", materials.materials_qian);
        Tell("oil", materials.materials_wood);
        Tell("steel", materials.materials_steel);
        IsShown = Object.Active = true;
        Object.StopTweens();
        var fade = Object.Get<FadeGroup>()!;
        fade.Alpha = 0;
        Object.Tween(Fade).Alpha(1).Then(() => Object.Tween(Fade).Delay(Seconds - 2 * Fade).Alpha(0).Then(PutAway));

        void Tell(string value, materials material)
        {
            var gain = gains.ElementAtOrDefault((int)material);
            Object.Find("words/" + value)!.Active = gain != 0;
            Object.Get<Text>($"words/{value}/Text").Content = gain.ToString("+0;-0", CultureInfo.InvariantCulture);
        }
    }

    public void PutAway()
    {
        Object.StopTweens();
        IsShown = Object.Active = false;
    }
}
