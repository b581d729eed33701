/// <summary>The page after a defeat: the reason, the objective that was missed, the generals who fell, and ways to make the army stronger.</summary>
public sealed partial class ui_settlement
{
    /// <summary>The space between lines when there are few, and the room for the picture before each.</summary>
    const float Airy = 7, Sign = 23;

    [Control("Canvas/Panel/root/ways")] SceneObject mUpgradeSelect = null!;

    void ShowDefeat()
    {
        var defeat = result.Defeat ?? new("", StarTasks.HeadlineWords);
        Tell("reason", defeat.Reason);
        Tell("aim", WordList.Parts(defeat.Aim, defeat.HowFar));
        Tell("losses", defeat.Losses);
        if (defeat.Losses.Length == 0) mDefeat.Get<Column>()!.Spacing = Airy;
        ShowCounsel();
        mUpgradeSelect.Active = true;
        WireUpgrade("troop_btn", View_Id.ui_troop);
        WireUpgrade("genral_btn", View_Id.ui_general);
        WireUpgrade("legion_btn", View_Id.UI_Legion);
        WireUpgrade("tech_btn", View_Id.UI_TechnologyPanel);
        WireUpgrade("shop_btn", View_Id.ui_shop, new uiParam().setValue("pageIdx", 0));

        void Tell(string line, string words)
        {
            mDefeat.Find(line)!.Active = words.Length > 0;
            var text = mDefeat.Get<Text>(line + "/Text");
            text.Content = words;
            text.Object.Box!.Width = Math.Min(text.PreferredWidth, mDefeat.Find(line)!.Box!.Width - Sign);
        }
    }

    /// <summary>
    /// Connects a button with a screen where the army can become stronger. It is hidden if the player cannot open that screen yet. From there the way leads
    /// back to the battle.
    /// </summary>
    void WireUpgrade(string button, View_Id view, uiParam? param = null)
    {
        var way = mUpgradeSelect.Get<Button>(button);
        way.Object.Active = UIManager.hasView(view) && bigMap.IsOpen(view);
        way.Click.Add(() => LeaveToGrow(view, param));
    }

    void LeaveToGrow(View_Id view, uiParam? param = null)
    {
        AudioManager.playAudio("click_button");
        Battles.IsTriedAgain = true;
        Battles.LeaveTo(view, param);
    }
}
