/// <summary>
/// Lets the arrow keys and Tab turn to the other answer of a question, which becomes golden so that Enter presses it. The answers are the two buttons with words on this
/// object, unless the screen names others.
/// </summary>
public sealed class ArrowAnswers : Component
{
    /// <summary>The picture that the golden answer has while the other one is golden. A dangerous answer becomes red again.</summary>
    string look = "button-plain";

    /// <summary>The two answers, the left one first, if they do not lie on this object; otherwise null.</summary>
    public Button[]? Elsewhere { private get; set; }

    /// <summary>What Tab does instead of turning to the other answer; otherwise null.</summary>
    public Action? Tab { private get; set; }

    protected override void StartStep() => Explain();

    protected override void FrameStep()
    {
        var input = World.Current.Input;
        if (Object.GetUpwards<BaseUI>() is not { IsFocusView: true, IsFadingOut: false } || Answers is not [var left, var right]) return;
        if (input.KeyDown(Key.Left)) TurnTo(left, right);
        else if (input.KeyDown(Key.Right)) TurnTo(right, left);
        else if (!input.KeyDown(Key.Tab)) return;
        else if (Tab != null) Tab();
        else if (left.IsGolden()) TurnTo(right, left);
        else TurnTo(left, right);
    }

    /// <summary>The answers that are shown, from left to right.</summary>
    Button[] Answers => Elsewhere ??
    [
        .. Object.Children.Where(static child => child.Active && child.Find("Text") != null).Select(static child => child.Get<Button>()).OfType<Button>()
            .OrderBy(static answer => answer.Place.LocalPosition.X),
    ];

    void TurnTo(Button answer, Button other)
    {
        if (answer.IsGolden()) return;
        AudioManager.playAudio("click_select");
        var before = answer.Get<Image>()!.Sprite;
        if (other.IsGolden())
        {
            other.Gild(false);
            other.Get<Image>()!.Sprite = look;
        }
        answer.Gild(true);
        look = before;
        Explain();
    }

    /// <summary>Names the arrow key of each answer that is not golden in its hint.</summary>
    void Explain()
    {
        if (Answers is not [var left, var right]) return;
        Name(left, "key_arrowLeft");
        Name(right, "key_arrowRight");

        static void Name(Button answer, string arrow)
        {
            var hint = answer.Get<HoverHint>() ?? answer.Object.Add<HoverHint>();
            if (hint.m_msgTextKey.Length > 0) hint.m_key = answer.IsGolden() ? "" : arrow;
            else hint.m_words = answer.IsGolden() ? "" : Msg.getMsgByKey(arrow);
        }
    }
}
