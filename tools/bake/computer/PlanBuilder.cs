using System.Globalization;
using System.Xml;
using System.Xml.Linq;
using vorn.ai;

namespace Bake;

/// <summary>Turns one plan of the computer player from questions into numbered steps. The first step is that of the outermost question.</summary>
sealed class PlanBuilder(XElement plan)
{
    readonly AI built = new() { mName = plan.Attribute("name")?.Value ?? throw Fault(plan, "a plan needs a name") };

    /// <summary>The plans that have led to the present question, so that no plan leads back to itself.</summary>
    readonly Stack<XElement> followed = [];

    public AI Build()
    {
        built.mFirstData = built.mAiDatas[StepFor(plan)];
        built.mFirstData.isFirst = true;
        return built;
    }

    /// <summary>The number of the first step for an element. An element holds an action, names another plan, or holds the next question.</summary>
    int StepFor(XElement way)
    {
        if (way.Attribute("plan") is { } other) return StepsOf(way, other.Value);
        if (way.Attribute("do") is { } action) return Add(new AiData { m_curaction = Word(PlanWords.Actions, action, action.Value) });
        if (way.Elements().ToArray() is not [{ Name.LocalName: "ask" } question]) throw Fault(way, $"\"{way.Name}\" needs something to do, or one question");
        // The question gets its number before the steps that follow it.
        AiData step = question.Attribute("enemies") != null ? Enemies(question) : Self(question);
        Add(step);
        step.mNextDataId = StepFor(Way(question, "yes"));
        step.mOtherDataId = StepFor(Way(question, "no"));
        return step.mId;
    }

    /// <summary>Adds the steps of another plan in the same file, and returns the number of its first one.</summary>
    int StepsOf(XElement way, string name)
    {
        var other = plan.Parent?.Elements("plan").FirstOrDefault(known => known.Attribute("name")?.Value == name) ?? throw Fault(way, $"there is no plan \"{name}\"");
        if (other == plan || followed.Contains(other)) throw Fault(way, $"the plan \"{name}\" would lead back to itself");
        followed.Push(other);
        var first = StepFor(other);
        followed.Pop();
        return first;
    }

    int Add(AiData step)
    {
        step.mId = built.mAiDatas.Count + 1;
        built.mAiDatas.Add(step.mId, step);
        return step.mId;
    }

    static AiStateData Self(XElement question)
    {
        var any = question.Attribute("any");
        var asked = any ?? question.Attribute("self") ?? throw Fault(question, "a question is about \"self\", \"any\" or \"enemies\"");
        var conditions = Words(asked).Select(word => new AiCondition(Word(PlanWords.Self, asked, word.Name), word.Number)).ToList();
        // A question with "any" works only for the words "in-town" and "near-recruiting": if one of them holds, the answer is yes. The
        // condition added here never holds, so that the answer is no otherwise.
        if (any != null) conditions.Add(new(ai_state.ai_state_canMoveAfterAtk, 0));
        return new AiStateData { m_curState = [.. conditions], mStateType = any != null ? ai_stateType.ai_stateType_or : ai_stateType.ai_stateType_and };
    }

    static AiFilterData Enemies(XElement question)
    {
        var (found, wishes, target) = (question.Attribute("enemies")!, question.Attribute("prefer"), question.Attribute("target"));
        var filters = Filters(PlanWords.Enemies, found).ToList();
        if (wishes != null) filters.AddRange(Filters(PlanWords.Wishes, wishes));
        return new AiFilterData { m_curFilter = [.. filters], mExtraAction = target == null ? ExtraAction.extraAction_none : Word(PlanWords.Targets, target, target.Value) };
    }

    static IEnumerable<AiFilter> Filters(Dictionary<string, ai_filter> words, XAttribute attribute) =>
        Words(attribute).Select(word => new AiFilter(Word(words, attribute, word.Name), PlanWords.Kinds.TryGetValue(word.Name, out var kind) ? (int)kind : word.Number));

    static XElement Way(XElement question, string answer) => question.Element(answer) ?? throw Fault(question, $"the question has no way for \"{answer}\"");

    static IEnumerable<(string Name, int Number)> Words(XAttribute attribute)
    {
        foreach (var word in attribute.Value.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = word.Split(':');
            if (parts.Length == 1) yield return (word, 0);
            else yield return (parts[0], int.TryParse(parts[1], CultureInfo.InvariantCulture, out var number) ? number : throw Fault(attribute, $"\"{parts[1]}\" is no number"));
        }
    }

    static T Word<T>(Dictionary<string, T> words, XObject at, string word) =>
        words.TryGetValue(word, out var meaning) ? meaning : throw Fault(at, $"\"{word}\" is none of {string.Join(", ", words.Keys)}");

    static ContentFault Fault(XObject at, string reason) => new(PlansStep.File, ((IXmlLineInfo)at).LineNumber, reason);
}
