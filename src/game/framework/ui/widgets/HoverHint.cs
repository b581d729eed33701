using System.Numerics;

/// <summary>Shows a hint when the pointer rests on this control: what it does, and which key does the same.</summary>
public sealed class HoverHint : Component, IHovered
{
    const string Sheet = "Prefabs/parts/hint", LineSheet = "Prefabs/battle/bar_hint";
    const float Pause = 0.4f, Gap = 8, Margin = 8, Widest = 440;

    /// <summary>The text key of the hint; empty if <see cref="m_words"/> has its words.</summary>
    public string m_msgTextKey = "";

    /// <summary>The words of the hint, if they do not come from the texts.</summary>
    public string m_words = "";

    /// <summary>The text key for the name of a key that does the same as the control; empty if there is none.</summary>
    public string m_key = "";

    /// <summary>True shows the hint to the left or right of the control, because other controls stand above and below it.</summary>
    public bool m_beside;

    SceneObject? sheet;
    ResumableTask? rest;
    bool isOver;

    /// <summary>True when a click on the control does nothing, because it is dull or only shows something.</summary>
    bool IsIdle => Object.GetUpwards<IClicked>() is null or Button { Interactable: false } or Toggle { Interactable: false };

    void IHovered.Hovered(bool over)
    {
        Hide();
        isOver = over;
        if (over) rest = After(Pause, Show);
    }

    protected override void FrameStep()
    {
        // Nobody tells a component that is switched off when the pointer leaves, so the place counts, too.
        if (!isOver || World.Current.Input is not { PointerDown: true, Pointer: var at } || !Object.Box!.Contains(World.Current.ScreenToLocal(Object, at))) return;
        // A player who clicks has already decided and needs no hint. If nothing happens then, he wants to know why, and at once.
        if (!IsIdle) Hide();
        else if (!sheet.Alive())
        {
            Hide();
            Show();
        }
    }

    protected override void DestroyStep() => Hide();

    void Hide()
    {
        rest?.Stop();
        rest = null;
        if (sheet.Alive()) sheet.Destroy();
        sheet = null;
    }

    void Show()
    {
        var words = m_words.Length > 0 || m_msgTextKey.Length == 0 ? m_words : Msg.getMsgByKey(m_msgTextKey);
        // A control that explains itself has no words for a hint.
        if (words.Length == 0) return;
        var canvas = Object.GetUpwards<Canvas>()!.Object;
        if (m_key.Length > 0) words = $"{words}  [{Msg.getMsgByKey(m_key)}]";
        var own = ScreenArea.Of(Object);
        if (Object.GetUpwards<BaseUI>()?.HintLine is { } line && ScreenArea.Of(line) is var room && own.High.Y <= room.High.Y)
        {
            ShowInLine(line, room, own.Middle.X, words);
            return;
        }
        sheet = World.Current.Create(Sheet, canvas);
        if (sheet == null) return;
        sheet.Add<HintSheet>().About = Object;
        Write(sheet.Get<Text>("Text"), words, Widest);
        var size = sheet.Box!.Size;
        Vector2[] ways = m_beside ? [new(-1, 0), new(1, 0)] : [new(0, 1), new(0, -1), new(-1, 0), new(1, 0)];
        var within = new ScreenArea(new(Margin), World.Current.Screen.Size - new Vector2(Margin));
        ScreenArea[] places = [.. ways.Select(way => own.Beside(way, size, Gap).Within(within))];
        // A hint on an open panel may cover the panel. Beside the panel it would be far from its control.
        var place = Object.GetUpwards<DropPanel>() != null ? places[Room.Best(places, [new(own, Rank.Fight)])] : Room.Find(sheet, Rank.Passing, places, within, new Shown(own, Rank.Fight));
        sheet.Place.LocalPosition = new(World.Current.ScreenToLocal(canvas, place.Middle), 0);
    }

    /// <summary>Shows the hint in the line of words above the lower bar of a battle, over the control. The line has room for it, because the pointer is not on the board.</summary>
    void ShowInLine(SceneObject line, ScreenArea room, float middle, string words)
    {
        sheet = World.Current.Create(LineSheet, line);
        if (sheet == null) return;
        sheet.Add<HintSheet>().About = Object;
        Write(sheet.Get<Text>("Text"), WordList.Parts(words.Split('\n')), room.Size.X - 2 * Margin);
        var place = ScreenArea.Around(new(middle, 0), sheet.Box!.Size).Within(new(room.Low, World.Current.Screen.Size));
        sheet.Place.LocalPosition = new(World.Current.ScreenToLocal(line, place.Middle), 0);
    }

    /// <summary>Writes the hint. A long sentence gets several lines of about equal length.</summary>
    static void Write(Text text, string words, float widest)
    {
        text.Content = words;
        var lines = (int)MathF.Ceiling(text.PreferredWidth / widest);
        if (lines < 2) return;
        var width = Math.Min(text.PreferredWidth / lines + widest / 10, widest);
        text.Lines = 0;
        text.Object.Get<FitContent>()!.Width = false;
        text.Object.Box!.Width = width;
    }
}

/// <summary>The visible hint. It disappears when the control that it explains disappears or moves.</summary>
sealed class HintSheet : Component
{
    public SceneObject About = null!;
    Vector3 place;

    protected override void StartStep() => place = About.Place.Position;

    protected override void FrameStep()
    {
        if (!About.Alive() || !About.ActiveInScene || About.Place.Position != place) Object.Destroy();
    }
}
