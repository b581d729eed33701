/// <summary>Exchanges an effect of the weekly challenge for another one that is drawn by chance. A few draws a week are free, later ones cost gold.</summary>
public sealed partial class ui_missionDetail
{
    const string PoolItem = "Prefabs/Item/Item_ChallengeRandomBuff";

    [Control("Canvas/drawPanel")] SceneObject mDrawPanel = null!;
    [Control("Canvas/drawPanel/box")] SceneObject mDrawBox = null!;

    /// <summary>Called when the panel closes: shows the effects with their new prices. Null if nothing was drawn.</summary>
    Action? closeRandomBuffPanelCallback;
    int drawnPool, drawnSlot;

    /// <summary>The effect that the last draw replaced. The next draw does not bring it back.</summary>
    int drawnAway = Global.invalid;

    public void InitRandomBuffInfo(int buffPoolId, int buffIdx)
    {
        (drawnPool, drawnSlot, closeRandomBuffPanelCallback) = (buffPoolId, buffIdx, null);
        mDrawPanel.Active = true;
        mDrawBox.Place.LocalPosition = new(0, World.Current.Screen.Height * 2 / 3, 0);
        mDrawBox.Tween(0.5f, Ease.BackOut).LocalY(0);
        var list = mDrawBox.Find("list")!;
        list.DestroyChildren();
        var rows = 0f;
        foreach (var id in GameConfigData.mRandomBuffPoolData[buffPoolId].mBuffList)
        {
            var item = World.Current.Create(PoolItem, list)!;
            ShowBuff(item, id);
            rows += item.Box!.Height + list.Get<Column>()!.Spacing;
        }
        // The box is high enough for all effects that can be drawn.
        mDrawBox.Box!.Height += rows - list.Box!.Height;
        ShowDraw();
    }

    void ShowDraw()
    {
        var (current, used) = (Global.CurSelectBuffId[drawnSlot], PlayerData.GetRandomBuffCount(Level.mId));
        ShowBuff(mDrawBox.Find("current")!, current);
        mDrawBox.Get<Text>("txt_current").Content = Msg.getMsgByKey("key_challengecurrentbuff", GameConfigData.mChallengeBuffData[current].mDesc);
        mDrawBox.Get<Text>("txt_left").Content = Msg.getMsgByKey("key_challengerandomchanceleft", ChallengeOffers.FreeDraws - used, ChallengeOffers.FreeDraws);
        var draw = ChallengeOffers.Draw(Level.mId, drawnSlot, current);
        mDrawBox.Find("btn_draw/Text")!.Active = draw.Price == 0;
        ShowPrice(mDrawBox.Find("btn_draw")!, draw.Price);
    }

    /// <summary>Shows what a draw costs in gold, in red if the player has too little. A free one shows no price.</summary>
    static void ShowPrice(SceneObject draw, int price)
    {
        draw.Find("price")!.Active = price > 0;
        var words = draw.Get<Text>("price/Text");
        (words.Content, words.Colour) = (NumberText.Grouped(price), Selling.ColourOf(RewardType.TYPE_MEDAL, price));
    }

    public void keyDraw()
    {
        AudioManager.playAudio("click_button");
        // If there is no other effect to draw, the player pays nothing.
        var present = Global.CurSelectBuffId[drawnSlot];
        if (RandomChallengeBuff(GameConfigData.mRandomBuffPoolData[drawnPool], [.. Global.CurSelectBuffId, drawnAway]) is not { } drawn) return;
        Selling.AskForGold(this, ChallengeOffers.Draw(Level.mId, drawnSlot, drawn), Msg.getMsgByKey("key_otherEffect"), () =>
        {
            drawnAway = present;
            TakeBuffs();
            ShowDrawsLeft();
            // Show all effects of the challenge anew, because the next draw may cost gold.
            closeRandomBuffPanelCallback = ShowBuffs;
            ShowDraw();
        });
    }

    void ShowDrawsLeft() => mChallengePanel.Get<Text>("txt_draws").Content =
        Msg.getMsgByKey("key_challengerandomchanceleft", Math.Max(0, ChallengeOffers.FreeDraws - PlayerData.GetRandomBuffCount(Level.mId)), ChallengeOffers.FreeDraws);

    /// <summary>Draws an effect that the level does not have yet; null if there is none.</summary>
    static int? RandomChallengeBuff(ChallengeRandomBuffPool pool, IReadOnlyList<int> curBuffIds)
    {
        var others = pool.mBuffList.Where(buff => !curBuffIds.Contains(buff)).ToArray();
        return others.Length == 0 ? null : World.Current.Dice.Pick(others);
    }

    public void keyCloseDraw()
    {
        AudioManager.playAudio("click_off");
        mDrawPanel.Active = false;
        closeRandomBuffPanelCallback?.Invoke();
        closeRandomBuffPanelCallback = null;
    }
}
