/// <summary>Lists of numbers in files: first how many numbers there are, then each of them.</summary>
public static class NumberLists
{
    public static int[] ReadNumbers(this BinaryReader reader)
    {
        var numbers = new int[reader.ReadCount(sizeof(int))];
        for (var i = 0; i < numbers.Length; i++) numbers[i] = reader.ReadInt32();
        return numbers;
    }

    public static void WriteNumbers(this BinaryWriter writer, IReadOnlyCollection<int> numbers)
    {
        writer.Write(numbers.Count);
        foreach (var number in numbers) writer.Write(number);
    }
}
