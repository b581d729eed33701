/// <summary>Shows a general or a troop that the player has received. The page fades in and out slowly.</summary>
public sealed class ui_generalTroopGet : BaseUI
{
    const float FadeSeconds = 1;

    [Control("Canvas/Panel/none")] SceneObject panel = null!;
    [Control("Canvas/Panel/none/card")] SceneObject card = null!;
    [Control("Canvas/Panel/none/Stage")] SceneObject stage = null!;
    [Control("Canvas/Panel/none/type")] Image type = null!;
    [Control("Canvas/Panel/none/name")] Text title = null!;

    [Outside] public static BaseUI? showView(View_Id id = View_Id.ui_generalTroopGet) => UIManager.loadView(id);
    [Outside] public static BaseUI? showDialog(uiParam param, View_Id id = View_Id.ui_generalTroopGet) => UIManager.LoadDialg(id, param);

    protected override void StartStep()
    {
        base.StartStep();
        // The third part of the record is not needed here. Missing values become TYPE_NONE and
        // Global.invalid, which match neither a general nor a troop.
        var (reward, id, _) = uiParam.Read(ParamSession, static words => new Somebody(words.getValue("rewardType", RewardType.TYPE_NONE), words.getValue("rewardId", Global.invalid)));
        // The panel is filled before the fade starts, so that the reward is already in place when
        // it becomes visible.
        updatePanel(reward, id);
        fadeIn(FadeSeconds, panel);
    }

    void updatePanel(RewardType reward, int id)
    {
        // A reward has one type, so at most one of general and troop is found. With an unknown
        // number both stay null, and card, stage, type and title are all hidden.
        var general = reward == RewardType.TYPE_GENERAL ? GameConfigData.mGeneralDatas.GetValueOrDefault(id) : null;
        var troop = reward == RewardType.TYPE_TROOP ? GameConfigData.mPiecesConfig.GetValueOrDefault(id) : null;
        card.Active = general != null;
        stage.Active = troop != null;
        type.Object.Active = title.Object.Active = general != null || troop != null;
        if (general != null)
        {
            GeneralCard.Show(card, id);
            type.Sprite = GameConfigData.mCountryConfig[general.m_countryId].mFlagTexture;
            // The short name stands in when the full name is empty.
            title.Content = general.m_fullName.Length > 0 ? general.m_fullName : general.m_name;
        }
        if (troop == null) return;
        stage.Get<Image>()!.Sprite = TroopCell.PlaceOf(troop);
        TroopCell.Pose(stage.Get<FigureGraphic>("Likeness"), troop, "troop1", moves: true);
        stage.Find("Likeness")!.FinishTweens();
        type.Sprite = TroopCell.IconOf(troop);
        title.Content = troop.mName;
    }

    public void closePanel()
    {
        AudioManager.playAudio("click_button");
        // The view is destroyed only in the callback, once the fade of one second is over;
        // destroying it at once would cut the fade off.
        fadeOut(FadeSeconds, () => UIManager.DestoryView(this));
    }
}
