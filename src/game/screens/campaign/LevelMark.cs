/// <summary>What the mark of a battle shows on the map.</summary>
/// <param name="Stars">The stars that were won; -1 if no stars are shown.</param>
/// <param name="OtherStars">The stars that were won when fighting for the other side; -1 if there is no other side.</param>
/// <param name="IsOpenToAll">True when the battle may be fought before those with lower numbers. Then it counts as won only when it has a star.</param>
/// <param name="NewIn">0 for a battle that was open before. If it has just become open, the seconds until its mark appears.</param>
public readonly record struct LevelState(int Number, string Name, int Stars, bool IsNext, bool IsSaved, int OtherStars = -1, bool IsOpenToAll = false, float NewIn = 0);

/// <summary>The mark of a battle on the map, with its name and stars. The mark of the next battle pulses now and then.</summary>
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

    /// <summary>True when a saved battle waits here, which a flame shows.</summary>
    public bool IsSaved { set => saved.Object.Active = value; }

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
        IsSaved = state.IsSaved;
        saved.Alpha = 0;
        wave.Alpha = 0;
        wave.Object.MovesAlone = true;
        if (state.IsNext) Run(Beckon());
    }

    /// <summary>Sets what happens when the player clicks the sign for the other side of this battle.</summary>
    public void LeadToOtherSide(Action lead) => otherSide.Click.Add(lead);

    void IHovered.Hovered(bool over) => icon.Object.Tween(HoverSeconds).Scale(over ? HoverSize : 1);

    /// <summary>Lets the mark fall into its place, and then shows whether the battle is saved.</summary>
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

    /// <summary>Lets the mark of a battle that has just become open grow, with a ring around it.</summary>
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
