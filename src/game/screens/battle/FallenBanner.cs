/// <summary>
/// One of the player's generals has fallen: who, by whom, and what is gone with him. Several come one after the other.
/// It holds nothing up, and a click puts it away besides what it does on the board.
/// </summary>
public sealed class FallenBanner : Component
{
    const float Seconds = 3, Fade = 0.2f;

    readonly Queue<Action> waiting = [];

    /// <summary>What the new round brings up.</summary>
    Action? afterwards;

    readonly HashSet<int> told = [];

    public bool IsShown => Object.Active;

    /// <summary>Something comes up when the player has read of all who fell.</summary>
    public bool IsWaitedFor => afterwards != null;

    /// <summary>Who was told of here needs no report of the round. If one opens for others, also for generals whose turn had not come yet, it has all who fell.</summary>
    public LostGeneralTroopInfo[] HandOver(IReadOnlyCollection<LostGeneralTroopInfo> lost)
    {
        waiting.Clear();
        LostGeneralTroopInfo[] report = lost.All(unit => told.Contains(unit.Guid)) ? [] : [.. lost];
        told.Clear();
        return report;
    }

    /// <summary>At once, if nobody is told of.</summary>
    public void WhenRead(Action then)
    {
        if (IsShown) afterwards = then;
        else then();
    }

    /// <param name="skill">The legion skill that went with him, if it was still to be used.</param>
    /// <param name="comesBack">He belongs to the player for good.</param>
    public void Tell(LostGeneralTroopInfo lost, SkillConfig? skill, bool comesBack)
    {
        waiting.Enqueue(() => Show(lost, skill, comesBack));
        if (!IsShown) Next();
    }

    void Show(LostGeneralTroopInfo lost, SkillConfig? skill, bool comesBack)
    {
        told.Add(lost.Guid);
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
        // The endless war hurts nobody for good.
        words.Get<Text>("back/Text").Content = Msg.getMsgByKey(Battles.Chosen.Mode == GameMode.GAME_MODE_ENDLESS ? "key_fallen_unhurt" : "key_fallen_back");
        Object.StopTweens();
        Object.Get<FadeGroup>()!.Alpha = 0;
        Object.Tween(Fade).Alpha(1).Then(() => Object.Tween(Fade).Delay(Seconds - 2 * Fade).Alpha(0).Then(Next));
        AudioManager.playAudio("morale_down");
    }

    /// <summary>The next one, if there is one.</summary>
    public void Next()
    {
        Object.StopTweens();
        Object.Active = waiting.Count > 0;
        if (waiting.TryDequeue(out var show)) show();
        else if (afterwards is { } then)
        {
            afterwards = null;
            then();
        }
    }

    /// <summary>The battle is over, and its results say who fell.</summary>
    public void Clear()
    {
        waiting.Clear();
        afterwards = null;
        Next();
    }

    protected override void FrameStep()
    {
        if (World.Current.Input.Touches is [{ Phase: TouchPhase.Began }]) Next();
    }
}
