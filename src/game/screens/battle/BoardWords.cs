using System.Numerics;

/// <summary>
/// The line of words below the board: on the left who is under the pointer, then what is worth knowing, on the right what a click would do. It also has the
/// numbers of an attack, because the fighters' bars may be outside the picture.
/// </summary>
sealed class BoardWords(SceneObject line)
{
    /// <summary>The height of the line.</summary>
    public const float High = 26;

    const float Between = 24;

    /// <summary>The seconds in which the player can read a few words, though the pointer moves.</summary>
    const float Reading = 3;

    /// <summary>The seconds in which the player can read a rule of two sentences, after he has looked at the board.</summary>
    public const float ReadingRule = 8;

    string first = "";
    (Vector2 Pointer, double ReadAt) begun;

    /// <summary>Since when the order under the pointer covers the first words. Meanwhile nobody reads them. Null while they are seen.</summary>
    double? coveredSince;

    /// <summary>Lets these words stand alone in the line until the player has read them and moves the pointer. Only what an order would do covers them. Empty words end that.</summary>
    /// <param name="seconds">How long the player needs to read them.</param>
    public void BeginWith(string words, float seconds = Reading) => (first, begun, coveredSince) = (words, (World.Current.Input.Pointer, Now + seconds), null);

    public bool IsBeginning => first.Length > 0 && (coveredSince != null || Now < begun.ReadAt || World.Current.Input.Pointer == begun.Pointer);

    static double Now => World.Current.Clock.RealTime;

    public bool IsSeen => line.ActiveInScene;
    public bool IsEmpty => line.Get<Text>("who/Text").Content.Length == 0;

    /// <param name="about">The most important first. What finds no room is left out, from the end.</param>
    /// <param name="isOrder">True when a click would give an order. Other clicks can wait for their words until the first ones are read.</param>
    public void Tell(string who, IEnumerable<string> about, string click, bool isOrder = false, Forecast? blow = null)
    {
        if (!IsBeginning) first = "";
        else if (isOrder) coveredSince ??= Now;
        else (who, about, click, begun.ReadAt, coveredSince) = (first, [], "", begun.ReadAt + (Now - coveredSince ?? 0), null);
        var (left, right) = (Fill("who", who, blow?.Damage), Fill("click", click, blow?.Answer));
        var (text, all) = (line.Get<Text>("about"), about.ToArray());
        text.Object.Box!.Position = text.Object.Box.Position with { X = left + Between };
        text.Object.Box.Width = line.Box!.Width - left - right - 2 * Between;
        var shown = all.Length;
        do text.Content = WordList.Parts(all[..shown]); while (--shown > 0 && text.PreferredWidth > text.Object.Box.Width);
    }

    /// <returns>How far the words and the number reach from their end of the line.</returns>
    float Fill(string end, string words, ForeseenLoss? loss)
    {
        var part = line.Find(end)!;
        part.Get<Text>("Text").Content = words;
        var number = part.Get<Text>("number");
        part.Find("skull")!.Active = loss is { IsDeadly: true };
        number.Object.Active = loss is { IsDeadly: false, Number: not "0" };
        if (loss is { } told) (number.Content, number.Colour) = (told.Number, told.Colour);
        return Math.Abs(part.Box!.Position.X) + part.Box.Width;
    }

    public bool Contains(Vector2 point) => line.Box!.Contains(World.Current.ScreenToLocal(line, point));

    /// <summary>Lets the line lie on a bar of this height.</summary>
    public void LieOn(float height) => (line.Active, line.Box!.Position) = (true, new(0, height));
}
