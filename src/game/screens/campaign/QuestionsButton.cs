/// <summary>The button that leads to the developers' questionnaire. When the player has filled it in, he gets the promised reward and the button disappears.</summary>
sealed class QuestionsButton(bigMap map, Button button)
{
    const float NudgeEvery = 4, NudgeWay = 4;

    public void Open()
    {
        TAEvents.ButtonClick("buttton_click", "大地图，调查问卷按钮");
        AudioManager.playAudio("click_button");
        ui_Questionnaire.showDialog(new uiParam().setValue("closeCallback", (Action)ShowPay));
    }

    /// <summary>Moves the button a little now and then, so that the player notices it.</summary>
    public void Begin()
    {
        if (button.Object.Active) map.Run(Nudge(button.Object.Find("Icon")!));
    }

    void ShowPay()
    {
        if (!map.Alive() || !PlayerData.mHasFinishedQuestionnaire || !button.Object.Active) return;
        button.Object.Active = false;
        ui_itemGet.showDialog([new RewardItemData(RewardType.TYPE_MEDAL, Global.invalid, ui_Questionnaire.Reward)]);
    }

    static IEnumerator<Wait> Nudge(SceneObject icon)
    {
        icon.MovesAlone = true;
        while (true)
        {
            yield return Wait.Seconds(NudgeEvery);
            yield return Wait.For(icon.Tween(0.2f, Ease.BackOut).LocalYBy(NudgeWay));
            foreach (var angle in new[] { 12, -9, 5, 0 }) yield return Wait.For(icon.Tween(0.12f).Turn(angle));
            yield return Wait.Seconds(0.3f);
            yield return Wait.For(icon.Tween(0.2f).LocalYBy(-NudgeWay));
        }
    }
}
