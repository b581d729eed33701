/// <summary>What the player has chosen to make a challenge harder or easier, and what each of it does.</summary>
public sealed partial class GameUI
{
    const string BuffItem = "Prefabs/Item/Item_ChallengeBuff", BuffPictures = "UI/common/Challenge/";

    [Control("Canvas/Panel/challengePanel")] SceneObject challengePanel = null!;
    [Control("Canvas/Panel/buffInfoPanel")] SceneObject buffInfoPanel = null!;

    /// <summary>The effect that is explained.</summary>
    int shownBuff;

    void InitChallengeBuffUI()
    {
        if (mBoardLogic.Start.Mode != GameMode.GAME_MODE_CHALLENGE) return;
        foreach (var id in mBoardLogic.Start.Buffs.Take(mBoardLogic.Start.Difficulty))
        {
            if (!GameConfigData.mChallengeBuffData.TryGetValue(id, out var buff) || World.Current.Create(BuffItem, challengePanel) is not { } item) continue;
            item.Get<Image>()!.Sprite = BuffPictures + buff.mBottomBuffImg;
            item.Get<Image>("img_mark").Sprite = BuffPictures + buff.mMarkBuffImg;
            item.Get<HoverHint>()!.m_words = buff.mDesc;
            item.Get<Button>()!.Click.Add(() =>
            {
                AudioManager.playAudio("click_button");
                ShowBuffInfo(buff);
            });
        }
    }

    /// <summary>A second click on the same one closes it, and so does any on the board.</summary>
    void ShowBuffInfo(ChallengeBuff buff)
    {
        buffInfoPanel.Active = !buffInfoPanel.Active || shownBuff != buff.mId;
        shownBuff = buff.mId;
        buffInfoPanel.Get<Text>("img_buffInfo/sv_des/txt_buffDes").Content = buff.mDesc;
    }

    /// <returns>Whether it was open.</returns>
    bool CloseBuffInfo()
    {
        if (!buffInfoPanel.Active) return false;
        buffInfoPanel.Active = false;
        return true;
    }
}
