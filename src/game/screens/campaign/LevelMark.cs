/// <summary>How a battle stands on the map.</summary>
/// <param name="Stars">-1 where none are shown.</param>
/// <param name="OtherStars">Those won from the other side; -1 without one.</param>
/// <param name="IsOpenToAll">It may be fought before those with lower numbers, so it is won only when it has a star.</param>
/// <param name="NewIn">It has just become open, and springs up in so many seconds.</param>
public readonly record struct LevelState(int Number, string Name, int Stars, bool IsNext, bool IsSaved, int OtherStars = -1, bool IsOpenToAll = false, float NewIn = 0);

/// <summary>A battle on the map: won with its stars, or the next one, which beckons now and then.</summary>
public sealed class LevelMark : Component, IHovered
{
    const string Won = "level.done", Next = "level.current", Open = "level", WonToo = "emblem-disc.support";
    const float DropSeconds = 0.5f, FadeSeconds = 0.5f, Rest = 7, WaveSeconds = 1.4f, PlateAir = 36, HoverSeconds = 0.12f, HoverSize = 1.12f;

    [Control("iconAnim")] Image icon = null!;
    [Control("wave")] Image wave = null!;
    [Control("txt_level")] Text number = null!;
    [Control("marked")] SceneObject plate = null!;
    [Control("marked/Text")] Text title = null!;
    [Control("stars")] SceneObject stars = null!;
    [Control("stars/star{0}")] Image[] star = null!;
    [Control("region")] Image saved = null!;
    [Control("reverseFlag")] Button otherSide = null!;

    float newIn;

    public void Show(in LevelState state)
    {
        newIn = state.NewIn;
        icon.Sprite = state.IsNext ? Next : state.Stars > 0 || !state.IsOpenToAll ? Won : Open;
        number.Content = state.Number.ToString("00", System.Globalization.CultureInfo.InvariantCulture);
        title.Content = state.Name;
        plate.Box!.Width = title.PreferredWidth + PlateAir;
        stars.Active = state.Stars >= 0;
        for (var i = 0; i < star.Length; i++) star[i].Sprite = i < state.Stars ? ConstantData.mUnlockStarImgRes : ConstantData.mLockedStarImgRes;
        otherSide.Object.Active = state.OtherStars >= 0;
        if (state.OtherStars > 0)
        {
            otherSide.Get<Image>()!.Sprite = WonToo;
            otherSide.Get<HoverHint>()!.m_words = Msg.getMsgByKey("key_otherSideWon", state.OtherStars, star.Length);
        }
        saved.Object.Active = state.IsSaved;
        saved.Alpha = 0;
        wave.Alpha = 0;
        if (state.IsNext) Run(Beckon());
    }

    /// <summary>A click on the sign of the other side leads to that one.</summary>
    public void LeadToOtherSide(Action lead) => otherSide.Click.Add(lead);

    void IHovered.Hovered(bool over) => icon.Object.Tween(HoverSeconds).Scale(over ? HoverSize : 1);

    /// <summary>Falls into its place, then shows what waits there.</summary>
    public void Drop(Action landed)
    {
        if (newIn > 0)
        {
            var size = Place.LocalScale;
            Place.LocalScale = default;
            After(newIn / 2, landed);
            After(newIn, () => Rejoice(size));
            return;
        }
        var rest = Place.LocalPosition;
        Place.LocalPosition = rest with { Y = 2 * rest.Y + 50 };
        Object.Tween(DropSeconds, Ease.SineOut).LocalY(rest.Y).Then(() =>
        {
            if (saved.Object.Active) saved.Object.Tween(FadeSeconds).Alpha(1);
            landed();
        });
    }

    /// <summary>The battle has just become open: it springs up, and a ring runs out from it.</summary>
    void Rejoice(Vector3 size)
    {
        AudioManager.playAudio("get_item");
        Object.Tween(0.45f, Ease.BackOut).Scale(size);
        Wave();
    }

    IEnumerator<Wait> Beckon()
    {
        yield return Wait.Seconds(1.2f);
        while (true)
        {
            Wave();
            yield return Wait.Seconds(Rest);
        }
    }

    void Wave()
    {
        wave.Place.LocalScale = new(0.9f, 0.9f, 1);
        wave.Alpha = 0.9f;
        wave.Object.Tween(WaveSeconds, Ease.SineOut).Scale(2.1f).Alpha(0);
    }
}
