namespace vorn.popup;

/// <summary>
/// Decides which popups open by themselves, such as offers and questions. At certain moments the rules are checked: their conditions, their limits, whether they
/// exclude each other, and their chance. What is left goes to <see cref="OnPopupTrigged"/>, which shows it and reports back with <see cref="increasePopupCount"/>.
/// Functions of the game answer what a rule has to know, such as whether a level is open.
/// </summary>
public sealed partial class PopupManager
{
    static PopupManager? mInstance;

    readonly OrderedDictionary<int, PopupConfigData> mConfigData = [];
    readonly int mShareCountConfig, mShareDayLimitConfig;

    PopupManager() => GameXmlLoader.ParserPopupConfig(mConfigData, out mShareCountConfig, out mShareDayLimitConfig);

    [Outside] public static PopupManager? Instance => mInstance;

    /// <summary>True when the popup counters have just been read. The world map then sets this back and reports that the game has loaded.</summary>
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

    /// <summary>Checks the popup rules for something that has happened. The bag of values still belongs to the caller afterwards.</summary>
    public static void onTrigger(popup_trigger trigger, DataBundle? values) => mInstance?.Run(trigger, values);

    /// <summary>Checks the popup rules for a screen that has just started.</summary>
    public static void onViewStart(BaseUI screen)
    {
        var values = DataBundle.getDefaultBundle().setValue("view", screen);
        onTrigger(popup_trigger.popup_trigger_onShowTaregtView, values);
        values.recovery();
    }

    /// <summary>Counts a popup that was shown. Code that shows one calls this once.</summary>
    public static void increasePopupCount(PopupConfigData rule)
    {
        if (mInstance is not { counters: var counters }) return;
        foreach (var shown in new[] { counters.Shown, counters.ShownToday, counters.ShownThisWeek })
            shown[rule.mId] = shown.GetValueOrDefault(rule.mId) + 1;
        if (rule.m_condition.Count == rule.m_conditionParams.Count && rule.m_condition.Contains(popup_condition.condition_share_count))
            counters.ReceivedShareCount++;
    }

    /// <summary>How often a popup was shown in all runs together, by the id of its rule.</summary>
    public static int GetPopCount(int id) => mInstance?.counters.Shown.GetValueOrDefault(id) ?? 0;

    void Run(popup_trigger trigger, DataBundle? values)
    {
        // The game may have been left open over midnight.
        RollDay();
        var due = mConfigData.Values.Where(rule => rule.m_trigger == trigger && Matches(rule, values)).ToList();
        if (trigger == popup_trigger.popup_trigger_transaction) counters.PayAmount += values?.getValue("amount", 0) ?? 0;
        // Counted before the conditions are checked: a rule may ask how often this has happened, and means the present time, too.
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

    /// <summary>The value in a popup rule that accepts both ends of a battle, victory and defeat.</summary>
    const int EitherOutcome = 2;

    /// <summary>Removes popups that exclude each other. One that excludes all others stays alone. Otherwise the first gift comes first, and other gifts may be dropped for it.</summary>
    static List<PopupConfigData> Compatible(List<PopupConfigData> rules)
    {
        if (rules.Find(static rule => rule.m_exclusive == popup_exclusive.exclusive_all) is { } only) return [only];
        if (rules.Find(static rule => rule.m_content == popup_content.content_gift) is not { } gift) return rules;
        if (gift.m_exclusive == popup_exclusive.exclusive_gift) return [gift];
        return [gift, .. rules.Where(rule => rule != gift && rule.m_exclusive != popup_exclusive.exclusive_gift)];
    }

    /// <summary>The dice for the chances of popups. They are not those of the rules, because a popup must not change how a battle goes.</summary>
    static Dice Dice => World.Current.LookDice;

    static int Number(Dictionary<string, string> parameters, string key) => int.Parse(parameters[key], System.Globalization.CultureInfo.InvariantCulture);
}
