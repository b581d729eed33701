/*
 * Decides whether a popup rule may be shown now, from the saved counters and the answers of the
 * game's callbacks. PassesConditions joins the results of Holds with "and" or "or", as the rule
 * asks; PassesLimits requires that no limit is used up. Both refuse a rule whose parameter list
 * differs in length from its conditions or limits. Neither changes the counters.
 */
using System.Globalization;

namespace vorn.popup;

public sealed partial class PopupManager
{
    /// <summary>The platform whose popup rules count on the desktop. The table has rules for two platforms.</summary>
    const int PlatformId = 8;

    bool PassesConditions(PopupConfigData rule)
    {
        // Zip stops at the shorter list, so without this check surplus conditions would be ignored
        // silently.
        if (rule.m_condition.Count != rule.m_conditionParams.Count)
        {
            World.Current.Log.Error("checkConditions error case conditions.Count != conditionParams.Count");
            return false;
        }
        var conditions = rule.m_condition.Zip(rule.m_conditionParams);
        // Evaluation stops as soon as the result is certain, so later callbacks may not be asked.
        // With no conditions, "or" fails and "and" passes.
        return rule.m_conditionUseType == popup_conditionUseType.conditionUseType_or
            ? conditions.Any(condition => Holds(condition.First, condition.Second))
            : conditions.All(condition => Holds(condition.First, condition.Second));
    }

    bool Holds(popup_condition condition, Dictionary<string, string> parameters)
    {
        switch (condition)
        {
            case popup_condition.popup_condition_openMission:
                // The callback's own result is compared with the wanted one. Without a callback
                // the result is null, which equals no number, so the condition fails.
                return MissionOpenDelegate?.Invoke(Given("missionid")) == Given("compareStyle");
            case popup_condition.condition_PaymentAmount:
                // The invariant culture makes "4.99" parse alike on systems that write a decimal
                // comma.
                return Compares(counters.PayAmount, float.Parse(parameters["amount"], CultureInfo.InvariantCulture), Given("compareStyle"));
            case popup_condition.condition_hasItem:
                return OnGetItemNumDelegate?.Invoke(Given("itemType"), Given("itemId")) is { } held && Compares(held, Given("count"), Given("countStyle"));
            case popup_condition.condition_notHaveItem:
                // A missing callback gives null, not 0, so it does not count as having no items.
                return OnGetItemNumDelegate?.Invoke(Given("itemType"), Given("itemId")) == 0;
            case popup_condition.condition_triggerNum:
                return Compares(Fired(), Given("count"), Given("compareStyle"));
            case popup_condition.condition_triggerDelta:
                // With delta 3 this holds at counts 0, 3, 6 and so on. Delta 0 has its own case
                // because a remainder by zero would throw; it holds only while the count is 0.
                return Given("delta") switch { 0 => Fired() == 0, -1 => true, var delta => Fired() % delta == 0 };
            case popup_condition.condition_rate:
                return Answers(HadRate?.Invoke(), "ifRate");
            case popup_condition.condition_Language:
                return parameters["lan"] == Language.OfSystem.ToString();
            case popup_condition.condition_platom:
                return Given("platomId") == PlatformId;
            case popup_condition.condition_checkin:
                return Answers(HadSign?.Invoke(), "ifCheckin");
            case popup_condition.condition_level_pass:
                return CompareFirstFlushLevel?.Invoke(Given("first")) == true && CompareLastFinishLevelState?.Invoke(Given("missionid"), Given("win")) == true;
            case popup_condition.condition_share_count:
                return Given("isShareCount") == 1 && counters.ReceivedShareCount < mShareCountConfig;
            case popup_condition.condition_need_sign:
                return Given("needCheckSign") == 1 && NeedCheckSign?.Invoke() == true;
            case popup_condition.condition_need_rate:
                return Given("needCheckRate") == 1 && NeedCheckRate?.Invoke() == true;
            default:
                // An unknown condition fails, which blocks an "and" rule but not an "or" rule that
                // has another match. Unknown limits, in contrast, pass.
                return false;
        }

        int Given(string key) => Number(parameters, key);
        // Without an answer the condition fails whichever value the rule wants, so unknown is not
        // treated as "no".
        bool Answers(bool? answer, string key) => answer is { } yes && Given(key) == (yes ? 1 : 0);

        int Fired()
        {
            var count = counters.Triggers.GetValueOrDefault((popup_trigger)Given("triggerId"));
            // The daily number goes back to 0 when RollDay finds a new day; the other one keeps
            // adding up.
            return Given("isDaily") == 1 ? count.m_dailyNum : count.m_allNum;
        }
    }

    /// <summary>Compares two numbers in the way that a rule asks for. 0: equal; 1: below; 2: above.</summary>
    static bool Compares(float value, float with, int style) => style switch { 0 => value == with, 1 => value < with, 2 => value > with, _ => false };

    bool PassesLimits(PopupConfigData rule)
    {
        if (rule.m_limit.Count != rule.m_limitParam.Count)
        {
            World.Current.Log.Error("checkLimit error case limits.Count != limitParams.Count");
            return false;
        }
        // Limits are checked in table order up to the first that fails, so the random draw happens
        // only if those before it passed.
        return rule.m_limit.Zip(rule.m_limitParam).All(limit => limit.First switch
        {
            popup_limit.limit_random => Dice.Within(1, 100) <= Number(limit.Second, "random"),
            popup_limit.limit_count => IsBelow(counters.Shown, limit.Second),
            popup_limit.limit_dailycount => IsBelow(counters.ShownToday, limit.Second),
            popup_limit.limit_weekcount => IsBelow(counters.ShownThisWeek, limit.Second),
            popup_limit.limit_afterday_count => counters.SustainDay >= Number(limit.Second, "day"),
            _ => true,
        });

        // A rule that was never shown counts as 0. With a count of 3 it passes at 0, 1 and 2 and
        // is blocked from 3 on.
        bool IsBelow(OrderedDictionary<int, int> shown, Dictionary<string, string> parameters) => shown.GetValueOrDefault(rule.mId) < Number(parameters, "count");
    }
}
