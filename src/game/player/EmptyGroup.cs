/// <summary>The place in the player's file of something that nobody can have yet: numbers that are all 0.</summary>
static class EmptyGroup
{
    public static void Write(BinaryWriter writer, int numbers)
    {
        for (; numbers > 0; numbers--) writer.Write(0);
    }

    public static void Read(BinaryReader reader, int numbers)
    {
        for (; numbers > 0; numbers--)
            if (reader.ReadInt32() != 0) throw new InvalidDataException("this game knows nothing yet of what stands there");
    }
}
