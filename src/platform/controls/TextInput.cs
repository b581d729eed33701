using System.Text;

namespace Platform;

/// <summary>A field to type into. The object "Text" below it shows the text; "Placeholder", if there is one, is seen while the field is empty.</summary>
public sealed partial class TextInput : Component, IClicked, IHovered
{
    string text = "", composition = "";
    int cursor;
    float blink;
    bool over;

    /// <summary>True when all of the text is selected, so that the next letter replaces it.</summary>
    bool whole;

    [Control("Text")] Text shown = null!;
    [Control("Placeholder", Optional = true)] SceneObject? placeholder = null;

    /// <summary>The most letters that the player can type; 0 is no limit.</summary>
    public int Limit { get; set; }

    public bool Interactable { get; set; } = true;

    public ControlEvent<string> Change { get; set; } = new();

    /// <summary>Raised when Enter was pressed or the field lost the focus.</summary>
    public ControlEvent<string> End { get; set; } = new();

    /// <summary>Called when Enter or Escape left the field; true for Enter. <see cref="End"/> is raised before.</summary>
    public Action<bool>? Finished { private get; set; }

    /// <summary>The text of the field, exactly as it was typed.</summary>
    public string Value
    {
        get => text;
        set
        {
            value ??= "";
            if (text == value) return;
            text = value;
            cursor = text.Length;
            whole = false;
            Show();
            Change.Invoke(Object, text);
        }
    }

    public bool Focused => Object.World?.FocusedInput == this;

    public void Focus()
    {
        if (!Interactable || Focused || !FadeGroup.LetsUse(Object)) return;
        Object.World!.FocusedInput?.Blur();
        Object.World!.FocusedInput = this;
        cursor = text.Length;
        Show();
    }

    /// <summary>Focuses the field and selects its text, so that typing replaces it.</summary>
    public void FocusWhole()
    {
        Focus();
        if (Focused) MarkWhole();
    }

    void MarkWhole()
    {
        (whole, cursor) = (text.Length > 0, text.Length);
        Show();
    }

    public void Blur()
    {
        if (!Focused) return;
        whole = false;
        composition = "";
        Object.World!.FocusedInput = null;
        Show();
        End.Invoke(Object, text);
    }

    protected override void WakeStep() => shown.Field = this;

    protected override void EnableStep()
    {
        composition = "";
        Show();
    }

    protected override void FrameStep()
    {
        if (!Focused) return;
        var before = (int)(blink * 2) % 2;
        blink += Object.World!.Clock.RealFrameSeconds;
        if ((int)(blink * 2) % 2 != before) Object.World!.Changed();
    }

    void IClicked.Clicked(PointerAt pointer)
    {
        Focus();
        if (Focused && composition.Length == 0) MoveTo(CharacterAt(Object.World!.ScreenToLocal(shown.Object, pointer.Position).X));
    }

    void IHovered.Hovered(bool isOver)
    {
        over = isOver;
        Show();
    }

    internal void Type(InputEvent typed)
    {
        blink = 0;
        switch (typed.Kind)
        {
            case InputKind.Composition:
                composition = typed.Text;
                Show();
                return;
            case InputKind.Text:
                composition = "";
                Insert(typed.Text);
                return;
        }
        switch (typed.Key)
        {
            // While a word is being composed, the keys belong to the input method.
            case not Key.None when composition.Length > 0: break;
            case Key.A when typed.Control: MarkWhole(); break;
            case Key.Backspace or Key.Delete when whole: Cut(0, text.Length); break;
            case Key.Backspace when cursor > 0: Cut(Before(cursor), cursor); break;
            case Key.Delete when cursor < text.Length: Cut(cursor, After(cursor)); break;
            case Key.Left when whole: MoveTo(0); break;
            case Key.Right when whole: MoveTo(text.Length); break;
            case Key.Left when cursor > 0: MoveTo(Before(cursor)); break;
            case Key.Right when cursor < text.Length: MoveTo(After(cursor)); break;
            case Key.Home: MoveTo(0); break;
            case Key.End: MoveTo(text.Length); break;
            case Key.Enter or Key.Escape:
                Blur();
                Finished?.Invoke(typed.Key == Key.Enter);
                break;
            case Key.V when typed.Control: Insert(Object.World!.Host.PasteText()); break;
            case Key.C when typed.Control: Object.World!.Host.CopyText(text); break;
        }
    }

    void Insert(string typed)
    {
        var (before, place) = whole ? ("", 0) : (text, cursor);
        var builder = new StringBuilder();
        foreach (var rune in typed.EnumerateRunes())
            if (!Rune.IsControl(rune)) builder.Append(rune.ToString());
        var next = before.Insert(place, builder.ToString());
        if (Limit > 0 && next.EnumerateRunes().Count() > Limit) return;
        text = next;
        cursor = place + builder.Length;
        whole = false;
        Show();
        Change.Invoke(Object, text);
    }

    void Cut(int from, int to)
    {
        text = text.Remove(from, to - from);
        cursor = from;
        whole = false;
        Show();
        Change.Invoke(Object, text);
    }

    void MoveTo(int place)
    {
        cursor = place;
        whole = false;
        Show();
    }

    int Before(int index) => index > 1 && char.IsLowSurrogate(text[index - 1]) ? index - 2 : index - 1;
    int After(int index) => char.IsHighSurrogate(text[index]) && index + 1 < text.Length ? index + 2 : index + 1;

    void Show()
    {
        if (shown == null) return;
        Object.World?.Changed();
        if (placeholder != null) placeholder.Active = text.Length == 0 && !Focused;
        shown.Content = text.Insert(cursor, composition);
        if (Object.Get<Image>() is { } image) image.State = !Interactable ? ControlState.Disabled : Focused ? ControlState.Selected : over ? ControlState.Hover : ControlState.Normal;
    }
}
