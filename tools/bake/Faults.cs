namespace Bake;

/// <summary>Something in the content that cannot be baked, with its place below the content folder. Whatever throws it, the kitchen reports it.</summary>
sealed class ContentFault(string file, int line, string reason) : Exception(reason)
{
    public string File => file;
    public int Line => line;
}

/// <summary>The same from code that does not know what file it reads; whoever does adds the place.</summary>
sealed class BakeException(string message) : Exception(message);
