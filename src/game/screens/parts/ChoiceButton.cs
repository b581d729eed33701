/// <summary>A button that shows the present one of several choices. A click opens the list of all.</summary>
public sealed class ChoiceButton : Component
{
    [Control("")] Button button = null!;
    [Control("Text")] Text text = null!;

    IReadOnlyList<string> names = [];
    int current;
    Action<int>? choose;

    /// <summary>Asked before the list opens. If it returns false, the list stays closed, and the player has been told why.</summary>
    public Func<bool>? MayOpen { private get; set; }

    protected override void WakeStep() => button.Click.Add(Open);

    public void Offer(IReadOnlyList<string> choices, int now, Action<int> chosen)
    {
        (names, current, choose) = (choices, now, chosen);
        text.Content = names.ElementAtOrDefault(now) ?? "";
    }

    void Open()
    {
        AudioManager.playAudio("click_button");
        if (MayOpen?.Invoke() == false) return;
        ChoiceMenu.showDialog(Object, names, current, index =>
        {
            current = index;
            text.Content = names[index];
            choose?.Invoke(index);
        });
    }
}
