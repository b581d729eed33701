namespace vorn.Common;

/// <summary>A value of a skill's effect. It is a whole number, a fraction or a list of whole numbers.</summary>
public sealed class SkillValue
{
    readonly int whole;
    readonly float number;
    readonly int[]? list;

    public SkillValue(int whole) => (this.whole, number) = (whole, whole);
    public SkillValue(float number) => (whole, this.number) = ((int)number, number);
    public SkillValue(int[] list) => this.list = list;

    public int Int => list == null ? whole : throw NotOne;
    public float Float => list == null ? number : throw NotOne;
    public IReadOnlyList<int> Ints => list ?? throw new InvalidOperationException("the value is one number, not a list");

    public bool IsList => list != null;

    static InvalidOperationException NotOne => new("the value is a list, not one number");
}
