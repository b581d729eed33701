using vorn.Common;

namespace Bake.Levels;

/// <summary>Reads a line of a level by the phrases that the game knows.</summary>
static class PhraseReader
{
    /// <summary>Finds the phrase that the line follows. Where several begin alike, the complaint is that of the one that came farthest.</summary>
    /// <param name="known">What can be written here.</param>
    /// <param name="begin">Makes what the places of the phrase fill.</param>
    /// <param name="fill">Reads a place, or takes what it fills in by itself.</param>
    /// <param name="ending">What may follow each of them.</param>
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

    /// <summary>Each at most once, in any order.</summary>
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
