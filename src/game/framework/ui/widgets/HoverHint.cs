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
        var (own, around, size) = (Object.Box!, canvas.Box!, sheet.Box!.Size);
        var middle = canvas.Place.ToLocal(Object.Place.ToWorld(new(own.Corner + own.Size / 2, 0)));
        var (sideways, upwards) = ((own.Size.X + size.X) / 2 + Gap, (own.Size.Y + size.Y) / 2 + Gap);
        if (m_beside)
        {
            sheet.Place.LocalPosition = middle + new Vector3(middle.X > 0 ? -sideways : sideways, 0, 0);
            return;
        }
        // Above the control, or below it where the screen ends.
        var farthest = around.Size / 2 - size / 2 - new Vector2(Margin);
        sheet.Place.LocalPosition = new(Math.Clamp(middle.X, -farthest.X, farthest.X), middle.Y + (middle.Y + upwards < farthest.Y ? upwards : -upwards), 0);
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
