namespace Bake;

/// <summary>A fault in the content, with its file and line. The build shows it as an error there.</summary>
sealed class ContentFault(string file, int line, string reason) : Exception(reason)
{
    public string File => file;
    public int Line => line;
}

/// <summary>A fault in the content, thrown by code that does not know which file it reads. Its caller adds the file and the line.</summary>
sealed class BakeException(string message) : Exception(message);
