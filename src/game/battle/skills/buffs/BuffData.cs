/// <summary>One effect of a buff that a unit has.</summary>
public sealed class BuffData
{
    internal const int FileSize = 24;

    public int Id;

    /// <summary>The id of the skill that gave the buff, or -1.</summary>
    public int skillID;

    /// <summary>The index of this effect among the effects of the buff.</summary>
    public int pos;

    /// <summary>How many turns of the unit's owner the effect still lasts.</summary>
    public float Turn;

    public int BuffLevel;
    public int BuffStack;

    /// <summary>The row of the buff in the tables; null if the tables no longer contain it.</summary>
    internal Buff? Buff => GameConfigData.mBuffConfig.GetValueOrDefault(Id);

    internal BuffFramConfig? Frame => Buff?.BuffFramConfigList.ElementAtOrDefault(pos);

    /// <summary>The amount that the effect adds to a value of the unit.</summary>
    internal float Value => (Frame?.At(BuffLevel) ?? 0) * BuffStack;

    public void Copy(BuffData destination)
    {
        destination.Id = Id;
        destination.skillID = skillID;
        destination.pos = pos;
        destination.Turn = Turn;
        destination.BuffLevel = BuffLevel;
        destination.BuffStack = BuffStack;
    }
}
