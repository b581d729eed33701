namespace Native;

/// <summary>Reads files that ship with the game. If one is missing or damaged, the error names it.</summary>
static class OwnFile
{
    /// <exception cref="InvalidDataException">The file is missing or damaged.</exception>
    public static T Read<T>(string file, Func<string, T> read)
    {
        try
        {
            return read(file);
        }
        catch (Exception exception)
        {
            throw new InvalidDataException($"{file} is damaged: {exception.Message}", exception);
        }
    }
}
