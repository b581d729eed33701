namespace vorn.popup;

/// <summary>
/// Decides which offer or prompt is due. At each trigger the rules that match pass their conditions, their limits, each other and a last draw;
/// what is left goes to <see cref="OnPopupTrigged"/>, which shows it and reports back with <see cref="increasePopupCount"/>.
/// What a rule wants to know of the game it learns through the callbacks that the boot binds.
/// </summary>
public sealed partial class PopupManager
{
    static PopupManager? mInstance;

    readonly OrderedDictionary<int, PopupConfigData> mConfigData = [];
    readonly int mShareCountConfig, mShareDayLimitConfig;

    PopupManager() => GameXmlLoader.ParserPopupConfig(mConfigData, out mShareCountConfig, out mShareDayLimitConfig);

    [Outside] public static PopupManager? Instance => mInstance;

    /// <summary>Set when the counters are there; the world map takes it and tells that the game has loaded.</summary>
    public static bool mIsFirstLoad;

    /// <summary>Reads the rules and begins to load the counters.</summary>
    public static void init()
    {
        if (mInstance != null) return;
        mInstance = new();
        mInstance.LoadCounters();
    }

    static void Reset()
    {
        mInstance = null;
        mIsFirstLoad = false;
        ResetCallbacks();
    }

    /// <summary>Something happened for which rules may wait. The bag stays the caller's.</summary>
    public static void onTrigger(popup_trigger trigger, DataBundle? values) => mInstance?.Run(trigger, values);

    /// <summary>A screen has started.</summary>
    public static void onViewStart(BaseUI screen)
    {
        var values = DataBundle.getDefaultBundle().setValue("view", screen);
        onTrigger(popup_trigger.popup_trigger_onShowTaregtView, values);
        values.recovery();
    }

    /// <summary>Called by whoever shows a popup, once for each.</summary>
    public static void increasePopupCount(PopupConfigData rule)
    {
        if (mInstance is not { counters: var counters }) return;
        foreach (var shown in new[] { counters.Shown, counters.ShownToday, counters.ShownThisWeek })
            shown[rule.mId] = shown.GetValueOrDefault(rule.mId) + 1;
        if (rule.m_condition.Count == rule.m_conditionParams.Count && rule.m_condition.Contains(popup_condition.condition_share_count))
            counters.ReceivedShareCount++;
    }

    /// <summary>How often a rule was shown in all.</summary>
    public static int GetPopCount(int id) => mInstance?.counters.Shown.GetValueOrDefault(id) ?? 0;

    void Run(popup_trigger trigger, DataBundle? values)
    {
        var due = mConfigData.Values.Where(rule => rule.m_trigger == trigger && Matches(rule, values)).ToList();
        if (trigger == popup_trigger.popup_trigger_transaction) counters.PayAmount += values?.getValue("amount", 0) ?? 0;
        // Counted before the conditions are asked: a rule on this trigger's count sees the new one.
        counters.Triggers[trigger] = counters.Triggers.GetValueOrDefault(trigger).Increased();

        due = Compatible([.. due.Where(PassesConditions).Where(PassesLimits)]);
        due.RemoveAll(rule => Dice.Within(1, 99) >= rule.mRate);
        if (due.Count > 0) mOnPopupTrigged?.Invoke(due);
        SaveCounters();
        mClearAfterTrigger?.Invoke();
    }

    static bool Matches(PopupConfigData rule, DataBundle? values)
    {
        switch (rule.m_trigger)
        {
            case popup_trigger.popup_trigger_onGameLoaded or popup_trigger.popup_trigger_transaction:
                return true;
            case popup_trigger.popup_trigger_onShowTaregtView:
                return values?.getValue<BaseUI?>("view", null) is { } screen && (int)screen.m_uiId == Number(rule.m_triggerParam, "viewId");
            case popup_trigger.popup_trigger_onMissionWin or popup_trigger.popup_trigger_omMissionFailed:
                return IsLevel();
            case popup_trigger.popup_trigger_gameEvent:
                return Number(rule.m_triggerParam, "eventType") == Given("eventType");
            case popup_trigger.popup_trigger_finishMission:
                return IsLevel() && Number(rule.m_triggerParam, "win") is var win && (win == EitherOutcome || win == Given("win"));
            default:
                return false;
        }

        bool IsLevel() => Number(rule.m_triggerParam, "targetLevel") is var level && (level == Global.invalid || level == Given("missionId"));
        int Given(string key) => values?.getValue(key, Global.invalid) ?? Global.invalid;
    }

    /// <summary>In a rule about the end of a battle: won or lost.</summary>
    const int EitherOutcome = 2;

    /// <summary>One rule that excludes all others stands alone. Else the first gift leads, alone if it wants to be, and others that want to be the only gift give way.</summary>
    static List<PopupConfigData> Compatible(List<PopupConfigData> rules)
    {
        if (rules.Find(static rule => rule.m_exclusive == popup_exclusive.exclusive_all) is { } only) return [only];
        if (rules.Find(static rule => rule.m_content == popup_content.content_gift) is not { } gift) return rules;
        if (gift.m_exclusive == popup_exclusive.exclusive_gift) return [gift];
        return [gift, .. rules.Where(rule => rule != gift && rule.m_exclusive != popup_exclusive.exclusive_gift)];
    }

    /// <summary>Popups are no part of a battle, so they leave its dice alone.</summary>
    static Dice Dice => World.Current.LookDice;

    static int Number(Dictionary<string, string> parameters, string key) => int.Parse(parameters[key], System.Globalization.CultureInfo.InvariantCulture);
}
