/// <summary>Shows a general or a troop that has joined the player. It was given to him before.</summary>
public sealed class UI_RewardMsg : BaseUI
{
    const float Appear = 0.2f, Pause = 0.3f, Widen = 0.33f, NameWidth = 360;

    [Control("Canvas/Panel/root")] SceneObject mRoot = null!;
    [Control("Canvas/Panel/root/rewardBg/troopReward")] SceneObject mTroopReward = null!;
    [Control("Canvas/Panel/root/general_Reward")] SceneObject mGeneralReward = null!;

    /// <summary>
    /// The starting type is neither general nor troop and has no callback, so keyConfirm can use
    /// this field even before StartStep fills it.
    /// </summary>
    Somebody joined = new(RewardType.TYPE_NONE, Global.invalid);

    public static UI_RewardMsg? showDialog(uiParam param, View_Id id = View_Id.UI_RewardMsg) => UIManager.LoadDialg(id, param) as UI_RewardMsg;
    public static UI_RewardMsg? showDialog(Somebody joined) => showDialog(uiParam.Of(joined));

    /// <summary>
    /// Builds the same record from separately named values. The type picks the key of the id:
    /// "generalId" for a general, "pieceId" for anything else. Without a type it falls back to
    /// money, which StartStep does not present.
    /// </summary>
    static Somebody FromWords(uiParam words)
    {
        var type = words.getValue("type", RewardType.TYPE_MONEY);
        return new(type, words.getValue(type == RewardType.TYPE_GENERAL ? "generalId" : "pieceId", 0), words.getValue<Action?>("callBack", null));
    }

    protected override void StartStep()
    {
        base.StartStep();
        joined = uiParam.Read(ParamSession, FromWords);
        var type = joined.Type;
        // Other types get no sound and no reveal, but keyConfirm still runs their callback and
        // closes the page.
        if (type is not (RewardType.TYPE_GENERAL or RewardType.TYPE_TROOP)) return;
        AudioManager.playAudio("get_item");
        Run(type == RewardType.TYPE_GENERAL ? showGeneralReward() : ShowTroop());
    }

    public void keyConfirm()
    {
        AudioManager.playAudio("click_button");
        // The callback runs while this page still exists. ui_itemGet uses it to drop the shown
        // reward and go on to the next, which may open another page of this kind before this one
        // is destroyed.
        joined.Closed?.Invoke();
        UIManager.DestoryView(this);
    }

    IEnumerator<Wait> ShowTroop()
    {
        // An id without a row ends the routine here, so the card and name are never revealed.
        if (GameConfigData.mPiecesConfig.GetValueOrDefault(joined.Id) is not { } row) yield break;
        mTroopReward.Active = true;
        UnitArt.Show(mTroopReward.Find("icon")!, row, (int)row.m_country);
        yield return Wait.For(Reveal(mTroopReward, row.mName, "key_newTroop"));
    }

    /// <summary>Shows the general's portrait first, then the frame for his quality, and last his name and flag.</summary>
    IEnumerator<Wait> showGeneralReward()
    {
        if (GameConfigData.mGeneralDatas.GetValueOrDefault(joined.Id) is not { } general) yield break;
        mGeneralReward.Active = true;
        mGeneralReward.Get<Image>("card/icon").Sprite = general.m_icon;
        mGeneralReward.Get<Text>("Level/Text").Content = NumberText.Of(GeneralManager.Instance.LevelOf(joined.Id));
        var quality = GeneralCard.LookOf(general.getQuality());
        mGeneralReward.Get<Image>("back").Sprite = "card-back" + quality;
        mGeneralReward.Get<Image>("frame").Sprite = "card-frame" + quality;
        var flag = mGeneralReward.Get<Image>("img_flag");
        flag.Sprite = GameConfigData.mCountryConfig[(int)general.m_countryId].mFlagTexture;
        // Hidden now, because the flag fades in only after the wait for Reveal below.
        flag.Alpha = 0;
        yield return Wait.For(Reveal(mGeneralReward, general.m_name, "key_newGeneral"));
        flag.Object.Tween(Pause).Alpha(1);
    }

    /// <summary>
    /// Starts the shared animation and returns the name plate's tween for the caller to wait on.
    /// The card grows for 0.2 s, then the wave spreads; the plate starts to widen at 0.5 s and
    /// takes 0.33 s, and then the name fades in.
    /// </summary>
    Tween Reveal(SceneObject card, string name, string newsKey)
    {
        mRoot.Find("news")!.Active = mRoot.Find("name")!.Active = true;
        mRoot.Get<CustomText>("news/Text").flushTextKey(newsKey);
        card.Place.LocalScale = default;
        card.Tween(Appear, Ease.BackOut).Scale(1);
        var wave = mRoot.Get<Image>("wave");
        wave.Alpha = 0.9f;
        wave.Object.Tween(1.2f, Ease.SineOut).Delay(Appear).Scale(5).Alpha(0);
        var plate = mRoot.Find("name")!;
        plate.Get<Text>("Text").Content = name;
        plate.Get<Text>("Text").Alpha = 0;
        plate.Box!.Width = 0;
        // The text must be set before this, as its width is measured here. A name 200 wide gives
        // 330, so the plate takes the minimum of 360; one 300 wide gives 430.
        return plate.Tween(Widen, Ease.SineOut).Delay(Appear + Pause).Width(Math.Max(NameWidth, plate.Get<Text>("Text").PreferredWidth + 130)).Then(() => plate.Find("Text")!.Tween(Pause).Alpha(1));
    }
}
