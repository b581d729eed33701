using System.Globalization;
using static FormulaType;
using static vorn.Common.Pfunction;

/// <summary>What a buff does, in as few words as possible: "defence -25%".</summary>
static class BuffWords
{
    const int Critical = HeldSkills.FirstAttribute + (int)Formula_CriticalRate, Dodging = HeldSkills.FirstAttribute + (int)Formula_MissRate;

    /// <param name="level">The level of the skill that gives the buff, counted from 0.</param>
    public static string Of(Buff buff, int level = 0) =>
        string.Join(", ", buff.BuffFramConfigList.Select(frame => Of(frame, level)).Where(static words => words.Length > 0));

    static string Of(BuffFramConfig frame, int level) => EffectOf(frame) is { } effect ? Msg.getMsgByKey(effect.Told, Amount(effect, frame, level)) : "";

    /// <summary>The description of an effect; null if there is no text for it.</summary>
    static SkillEffect? EffectOf(BuffFramConfig frame) => Array.Find(SkillEffect.All, effect => effect.Number == frame.Effect && effect.Told.Length > 0);

    static string Amount(SkillEffect effect, BuffFramConfig frame, int level) => effect.Number switch
    {
        (int)Pfunction_beBurn => PercentText.Of(frame.At(0)),
        (int)Pfunction_addSkillToSelf => GameConfigData.mSkillConfig.GetValueOrDefault((int)frame.At(0))?.m_name ?? "",
        Critical or Dodging => PercentText.Signed((int)frame.At(level)),
        _ when effect.IsPercent => PercentText.Signed((int)frame.At(level)),
        _ => frame.At(level).ToString("+0;-0;0", CultureInfo.InvariantCulture),
    };
}
