/*
 * Gives faulty sound texts to their readers and checks that each mistake is reported with its
 * reason, file and line. Both theories hand AssertFault a way to read the text: effects go through
 * Patch, music through Score and Band. AssertFault writes the text into a temporary folder, runs
 * the reading and examines the ContentFault.
 */
using Bake.Sound;

namespace Bake.Tests.Sound;

public sealed class SoundTextTests : IDisposable
{
    readonly string content = Directory.CreateTempSubdirectory("bake-sound").FullName;

    public void Dispose() => Directory.Delete(content, recursive: true);

    [Theory]
    [InlineData("drum pitch=90", 1, "before the first sound")]
    [InlineData("sound tap\n\n# wood\ndrum pich=90", 4, "unknown setting 'pich'")]
    [InlineData("sound tap\ndrum pitch=h4", 2, "'h4' is not a note")]
    [InlineData("sound tap\nharp pitch=a4", 2, "unknown source 'harp'")]
    [InlineData("group board loud", 1, "'loud' is not a number")]
    public void Mistakes_in_effects(string text, int line, string reason) =>
        AssertFault(text, line, reason, file => Patch.Read(content, file));

    [Theory]
    [InlineData("metre 2+2\nform a\npart one plays=lyre\na: | d4:2 f4 |", 4, "a bar has 3 steps instead of 4")]
    [InlineData("mode d dorian\nform a\npart one plays=lyre\na: | f#4:4 |", 4, "f#4 is not in the mode")]
    [InlineData("form a\npart one plays=tuba", 2, "no instrument 'tuba'")]
    [InlineData("form a\npart one plays=lyre\na: mp |", 3, "neither notes nor rests")]
    [InlineData("part one plays=lyre\na: | d4:4 |\nform a b", 3, "no part plays section b")]
    [InlineData("part one plays=lyre\na: | d4:4 |", 1, "no 'form'")]
    public void Mistakes_in_music(string text, int line, string reason) =>
        AssertFault(text, line, reason, file =>
        {
            // The lyre is the one instrument that exists here, which makes "tuba" unknown. Play
            // belongs to the checked call, so a mistake counts whether it shows while the score is
            // read or while it is played.
            File.WriteAllText(Path.Combine(content, "instruments.txt"), "instrument lyre\npluck ring=1");
            new Band(new Score(content, file, Patch.Read(content, "instruments.txt").ToDictionary(patch => patch.Name))).Play();
        });

    void AssertFault(string text, int line, string reason, Action<string> read)
    {
        File.WriteAllText(Path.Combine(content, "text.txt"), text);
        // Throws accepts exactly ContentFault, so another exception, such as one from parsing a
        // number, fails the test.
        var fault = Assert.Throws<ContentFault>(() => read("text.txt"));
        Assert.Contains(reason, fault.Message);
        Assert.Equal(("text.txt", line), (fault.File, fault.Line));
    }
}
