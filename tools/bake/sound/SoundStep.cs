namespace Bake.Sound;

/// <summary>
/// Makes every effect and every piece of music and writes each as "audios/NAME.ogg". A sound whose own text and instruments are unchanged
/// is not made again.
/// </summary>
sealed class SoundStep() : Step("sound")
{
    const string Folder = "sound";

    /// <summary>A sound that the build has to make, unless it has not changed.</summary>
    /// <param name="Line">The line where faults of the sound are shown.</param>
    /// <param name="Text">The text of everything that the sound is made from.</param>
    sealed record Order(string Name, SourceLine Line, string Text, float Quality, Func<Clip> Play);

    public override int Version => 2;

    public override IEnumerable<string> Sources => [Folder];

    public override void Make(Kitchen kitchen)
    {
        var orders = Orders(kitchen);
        CheckNames(kitchen, orders);
        // Music takes longest, so it comes first.
        kitchen.Hands.Each(orders, order => kitchen.Write($"audios/{order.Name}.ogg", $"{Version}\n{order.Text}", () => Record(kitchen, order)));
    }

    static List<Order> Orders(Kitchen kitchen)
    {
        var orders = new List<Order>();
        var instruments = new Dictionary<string, Patch>();
        kitchen.Try(() => instruments = Patch.Read(kitchen.Content, $"{Folder}/instruments.txt").ToDictionary(patch => patch.Name));
        foreach (var file in Texts(kitchen, "music"))
            kitchen.Try(() =>
            {
                var score = new Score(kitchen.Content, file, instruments);
                orders.Add(new Order(score.Name, score.FormLine, score.Text, 0.3f, () => new Band(score).Play()));
            });
        foreach (var file in Texts(kitchen, "effects"))
            kitchen.Try(() => orders.AddRange(Patch.Read(kitchen.Content, file).Select(patch => new Order(patch.Name, patch.Line, patch.Text, 0.5f, () => Studio.Effect(patch)))));
        return orders;
    }

    static IEnumerable<string> Texts(Kitchen kitchen, string kind) =>
        kitchen.FilesIn($"{Folder}/{kind}").Select(file => Path.GetRelativePath(kitchen.Content, file).Replace('\\', '/'));

    /// <summary>Makes the file of one sound and checks it. The finished file is measured, because that is what players will hear.</summary>
    static byte[]? Record(Kitchen kitchen, Order order)
    {
        byte[]? file = null;
        kitchen.Try(() =>
        {
            var clip = order.Play();
            var bytes = OggFile.Write(clip, order.Quality);
            var broken = ClipRules.Broken(clip with { Channels = OggFile.Read(new MemoryStream(bytes)) }).ToList();
            foreach (var rule in broken) kitchen.Fault(order.Line.File, order.Line.Number, $"'{order.Name}' {rule}");
            if (broken.Count == 0) file = bytes;
        });
        return file;
    }

    static void CheckNames(Kitchen kitchen, List<Order> orders)
    {
        // Some systems take names that differ only in upper and lower case for one file.
        foreach (var twice in orders.GroupBy(order => order.Name.ToLowerInvariant()).SelectMany(group => group.Skip(1)))
            kitchen.Fault(twice.Line.File, twice.Line.Number, $"a second clip of the name '{twice.Name}'");
        var listed = ClipTable.Read(kitchen.Content);
        foreach (var order in orders.Where(order => !listed.ContainsKey(order.Name)))
            kitchen.Fault(order.Line.File, order.Line.Number, $"'{order.Name}' is missing in {ClipTable.File}, which tells where each clip is played");
        foreach (var (name, line) in listed.Where(row => orders.All(order => order.Name != row.Key)))
            kitchen.Fault(ClipTable.File, line, $"no text makes the clip '{name}'");
    }
}
