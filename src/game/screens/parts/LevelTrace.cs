/// <summary>Tells the player in which saved battle a general or a troop is, and leads him there. Until that battle ends, it cannot be changed.</summary>
static class LevelTrace
{
    const int LastAnniversaryLevel = 2, LastChristmasLevel = 4;
    const float FadeSeconds = 0.3f;

    /// <param name="back">The screen to which the world map leads back.</param>
    public static void Ask(BaseUI screen, game_ChapterState chapter, int level, View_Id back)
    {
        if (NameOf(chapter, level) is not { } name || MsgDialog.showDialog() is not { } box) return;
        box.m_showMessage = $"{Msg.getMsgByKey("key_thislegionhasbeendeployedin")}\n{name}\n{new AwayIn(chapter, level).NumberLine}{Msg.getMsgByKey("key_legion_jumptolevel")}";
        box.m_dialogType = DialogType.ChooseChangePos;
        box.m_ClickYes = () => Go(screen, chapter, level, back);
    }

    /// <summary>Tells in which battle a troop is. It can only be there with its legion, so without a legion nothing is shown.</summary>
    public static void AskForTroop(BaseUI screen, SpecialTroop troop, View_Id back) => AskForLegion(screen, LegionManager.Instance.GetLegionIdByTroopData(troop), back);

    public static void AskForLegion(BaseUI screen, int legion, View_Id back)
    {
        if (LegionManager.Instance.GetAllUseLegion(legion) is { } used) Ask(screen, used.State, used.m_levelId, back);
    }

    /// <summary>The name of the battle; null if its level does not exist any more.</summary>
    static string? NameOf(game_ChapterState chapter, int level)
    {
        if (level == Global.invalid) return Msg.getMsgByKey("key_endless");
        if (Global.LevelOf(chapter, level) is not { } row) return null;
        return chapter == game_ChapterState.game_ChallengeChapter ? $"{Msg.getMsgByKey("key_challengeentrytitle")}-{row.mName}" : row.mName;
    }

    static void Go(BaseUI screen, game_ChapterState chapter, int level, View_Id back)
    {
        if (level == Global.invalid)
        {
            UIManager.loadViewWithFade(View_Id.bigMap, back, screen, FadeSeconds, uiParam.Of(new MapVisit(IsEndless: true)));
            return;
        }
        if (chapter != game_ChapterState.game_ActivityChapter)
        {
            Global.isNeedToJumpLevel = true;
            UIManager.loadViewWithFade(View_Id.bigMap, back, screen, FadeSeconds, uiParam.Of(new MapVisit(chapter, level)));
            return;
        }
        var view = level switch { <= LastAnniversaryLevel => View_Id.ui_Anniversary, <= LastChristmasLevel => View_Id.ui_ChristmasActivities2022, _ => View_Id.None };
        if (UIManager.hasView(view)) UIManager.LoadDialg(view, new uiParam().setValue("levelIdx", level));
    }
}
