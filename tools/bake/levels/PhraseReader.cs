using vorn.Common;

namespace Bake.Levels;

/// <summary>Reads lines of a level by the phrases that the game defines.</summary>
static class PhraseReader
{
    /// <summary>
    /// Reads a line by the phrase that fits it. If none fits, the fault names what is wrong with the phrase that fitted the most words.
    /// </summary>
    /// <param name="known">All things that can be written here.</param>
    /// <param name="begin">Creates the object that the words of the phrase fill.</param>
    /// <param name="fill">Reads the words for one gap of the phrase, or sets a value that needs no words.</param>
    /// <param name="ending">Words that may follow after any of the phrases.</param>
    public static TMade Read<TKind, TMade>(IEnumerable<TKind> known, Func<TKind, Phrase> phraseOf, MapWords words, Func<TKind, TMade> begin, Action<TMade, Phrase.Place> fill, Phrase ending)
    {
        var (start, farthest, fault) = (words.At, -1, (ContentFault?)null);
        foreach (var kind in known)
        {
            var phrase = phraseOf(kind);
            if (phrase.Parts[0] is Phrase.Fixed first && !first.Words.Any(words.Is)) continue;
            try
            {
                var made = begin(kind);
                Read([.. phrase.Parts, .. ending.Parts], words, place => fill(made, place));
                words.End();
                return made;
            }
            catch (ContentFault missed)
            {
                if (words.At > farthest) (farthest, fault) = (words.At, missed);
                words.At = start;
            }
        }
        throw fault ?? words.Fault("nothing begins like this. There are: " + string.Join("; ", known.Select(kind => phraseOf(kind).ToString())));
    }

    static void Read(IReadOnlyList<Phrase.Part> parts, MapWords words, Action<Phrase.Place> fill)
    {
        var choices = new List<Phrase.Choice>();
        foreach (var part in parts)
        {
            if (part is Phrase.Choice choice)
            {
                choices.Add(choice);
                continue;
            }
            ReadChoices(choices, words, fill);
            if (part is Phrase.Place place) fill(place);
            else if (part is Phrase.Fixed { Words: var fixedWords } && !fixedWords.Any(words.Take)) throw words.Fault($"\"{fixedWords[^1]}\" is missing");
        }
        ReadChoices(choices, words, fill);
    }

    /// <summary>Reads the optional parts of a phrase: each at most once, in any order.</summary>
    static void ReadChoices(List<Phrase.Choice> choices, MapWords words, Action<Phrase.Place> fill)
    {
        while (choices.Find(choice => ((Phrase.Fixed)choice.Parts[0]).Words.Any(words.Is)) is { } taken)
        {
            choices.Remove(taken);
            Read(taken.Parts, words, fill);
        }
        choices.Clear();
    }
}
