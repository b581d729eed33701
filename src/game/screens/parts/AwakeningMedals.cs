/// <summary>The player's awakening medals, on screens of generals and troops.</summary>
static class AwakeningMedals
{
    /// <param name="counts">Only for who is about to be awakened or was.</param>
    /// <param name="explainKey">Tells what an awakening does and costs.</param>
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
