using System.Numerics;

/// <summary>Says what lies under the resting pointer, and the key that does the same.</summary>
public sealed class HoverHint : Component, IHovered
{
    const string Sheet = "Prefabs/parts/hint";
    const float Pause = 0.4f, Gap = 8, Margin = 8, Widest = 440;

    /// <summary>The key of its words.</summary>
    public string m_msgTextKey = "";

    /// <summary>The words themselves, where they come from elsewhere.</summary>
    public string m_words = "";

    /// <summary>The key of the name of a key, if one does the same.</summary>
    public string m_key = "";

    /// <summary>Towards the middle of the screen, for controls that stand in a column at its edge.</summary>
    public bool m_beside;

    SceneObject? sheet;
    ResumableTask? rest;

    void IHovered.Hovered(bool over)
    {
        Hide();
        if (over) rest = After(Pause, Show);
    }

    protected override void FrameStep()
    {
        // Who has decided needs no hint.
        if (rest != null && World.Current.Input.PointerDown) Hide();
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
        // What explains itself has nothing to say.
        if (words.Length == 0) return;
        var canvas = Object.GetUpwards<Canvas>()!.Object;
        sheet = World.Current.Create(Sheet, canvas);
        if (sheet == null) return;
        sheet.Add<HintSheet>().About = Object;
        Write(sheet.Get<Text>("Text"), m_key.Length > 0 ? $"{words}  [{Msg.getMsgByKey(m_key)}]" : words);
        var (own, size) = (ScreenArea.Of(Object), sheet.Box!.Size);
        Vector2[] ways = m_beside ? [new(-1, 0), new(1, 0)] : [new(0, 1), new(0, -1), new(-1, 0), new(1, 0)];
        var within = new ScreenArea(new(Margin), World.Current.Screen.Size - new Vector2(Margin));
        var place = Room.Find(sheet, Rank.Passing, ways.Select(way => own.Beside(way, size, Gap)), within, new Shown(own, Rank.Fight));
        sheet.Place.LocalPosition = new(World.Current.ScreenToLocal(canvas, place.Middle), 0);
    }

    /// <summary>A long sentence is broken into lines of about the same length.</summary>
    static void Write(Text text, string words)
    {
        text.Content = words;
        var lines = (int)MathF.Ceiling(text.PreferredWidth / Widest);
        if (lines < 2) return;
        var width = text.PreferredWidth / lines + Widest / 10;
        text.Lines = 0;
        text.Object.Get<FitContent>()!.Width = false;
        text.Object.Box!.Width = width;
    }
}

/// <summary>A hint goes when what it explains goes or moves away.</summary>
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
