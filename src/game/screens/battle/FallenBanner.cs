/// <summary>
/// A banner that tells when one of the player's generals has fallen: who he was, who beat him, and what is lost with him. Several banners follow each other.
/// The battle goes on meanwhile. Any click closes the banner, and so does Tab, because the next unit needs its place.
/// </summary>
public sealed class FallenBanner : Component
{
    const float Seconds = 3, Fade = 0.2f;

    readonly Queue<Action> waiting = [];

    public bool IsShown => Object.Active;

    /// <param name="skill">The legion skill that is lost with the general; null if he had none, or if it was used before.</param>
    /// <param name="comesBack">True when the player keeps the general and his troop after the battle.</param>
    public void Tell(LostGeneralTroopInfo lost, SkillConfig? skill, bool comesBack)
    {
        waiting.Enqueue(() => Show(lost, skill, comesBack));
        if (!IsShown) Next();
    }

    void Show(LostGeneralTroopInfo lost, SkillConfig? skill, bool comesBack)
    {
        var words = Object.Find("words")!;
        Object.Get<Image>("card/Window/Portrait").Sprite = $"general/{lost.mGeneralId}";
        words.Get<Text>("name").Content = GameConfigData.mGeneralDatas[lost.mGeneralId].m_name;
        words.Get<Text>("how").Content = WordList.Parts(Msg.getMsgByKey("key_fallen_general"), lost.Killer.Length > 0 ? Msg.getMsgByKey("key_fallen_by", lost.Killer) : "");
        words.Find("skill")!.Active = skill != null;
        if (skill != null)
        {
            words.Get<Image>("skill/Icon").Sprite = skill.getIcon();
            words.Get<Text>("skill/Text").Content = Msg.getMsgByKey("key_fallen_skill", skill.m_name);
        }
        words.Find("back")!.Active = comesBack;
        // After a battle of the endless war the troop of a fallen general needs no healing.
        words.Get<Text>("back/Text").Content = Msg.getMsgByKey(Battles.Chosen.Mode == GameMode.GAME_MODE_ENDLESS ? "key_fallen_unhurt" : "key_fallen_back");
        Object.StopTweens();
        Object.Get<FadeGroup>()!.Alpha = 0;
        Object.Tween(Fade).Alpha(1).Then(() => Object.Tween(Fade).Delay(Seconds - 2 * Fade).Alpha(0).Then(Next));
        AudioManager.playAudio("morale_down");
    }

    /// <summary>Closes the banner and shows the next one, if there is one.</summary>
    public void Next()
    {
        Object.StopTweens();
        Object.Active = waiting.Count > 0;
        if (waiting.TryDequeue(out var show)) show();
    }

    /// <summary>Removes all banners. The player's turn has begun or the battle is over, and the cards in the lower bar or the results tell of all losses.</summary>
    public void Clear()
    {
        waiting.Clear();
        Next();
    }

    protected override void FrameStep()
    {
        if (World.Current.Input.Touches is [{ Phase: TouchPhase.Began }] || World.Current.Input.KeyDown(Key.Tab)) Next();
    }
}
