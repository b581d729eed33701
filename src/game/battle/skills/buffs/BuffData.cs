/// <summary>One effect of a buff that a unit has.</summary>
public sealed class BuffData
{
    internal const int FileSize = 24;

    public int Id;

    /// <summary>The skill that gave it, or -1.</summary>
    public int skillID;

    /// <summary>Which of the buff's effects it is.</summary>
    public int pos;

    /// <summary>What is left of it, in turns of the unit's owner.</summary>
    public float Turn;

    public int BuffLevel;
    public int BuffStack;

    /// <summary>Its row; none when the tables have it no longer.</summary>
    internal Buff? Buff => GameConfigData.mBuffConfig.GetValueOrDefault(Id);

    internal BuffFramConfig? Frame => Buff?.BuffFramConfigList.ElementAtOrDefault(pos);

    /// <summary>What it adds to the value that it changes.</summary>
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
