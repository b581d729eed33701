/// <summary>The counter of the player's awakening medals, on the pages of generals and troops.</summary>
static class AwakeningMedals
{
    /// <param name="counts">True when the shown general or troop can be awakened now or has been awakened. Otherwise the counter is hidden.</param>
    /// <param name="explainKey">The key of the text that says what an awakening does and costs.</param>
    public static void Show(SceneObject medals, bool counts, string explainKey, ScatterParamType cost)
    {
        medals.Active = counts;
        medals.GetUpwards<BaseUI>()?.Object.GetBelow<ui_topComp>()?.MakeRoomForThird(counts);
        if (!counts) return;
        medals.Get<Text>("bg_num/num").Content = NumberText.Grouped(PlayerData.ProMedal);
        medals.Get<HoverHint>()!.m_words = Msg.getMsgByKey(explainKey, Global.GetScatterParamWhole(cost));
        var more = medals.Get<Button>("btn_add");
        more.Object.Active = UIManager.hasView(View_Id.ui_buyProMedal);
        more.Click.Clear();
        more.Click.Add(static () =>
        {
            AudioManager.playAudio("click_button");
            UIManager.LoadDialg(View_Id.ui_buyProMedal);
        });
    }
}
