/// <summary>The monthly card increases the rewards of a challenge. Players without the card see by how much, and still get it if they buy the card here.</summary>
public sealed partial class ui_settlement
{
    [Control("Canvas/Panel/root/btn_card")] SceneObject mCardOffer = null!;

    /// <summary>The further rewards of the monthly card, after it was bought on this page; null before.</summary>
    IReadOnlyList<RewardItemData>? ofCard;

    void OfferCard()
    {
        RewardItemData[] more = [.. result.CardRewards.Where(static reward => reward.m_rewardNum > 0)];
        mCardOffer.Active = more.Length > 0 && !PlayerData.isBuyMonthlyCard();
        if (!mCardOffer.Active) return;
        foreach (var reward in more)
        {
            var gain = World.Current.Create("Prefabs/results/gain", mCardOffer.Find("gains"))!;
            gain.Get<Image>("Icon").Sprite = IconOf(reward);
            gain.Get<Text>("Text").Content = "+" + NumberText.Grouped(reward.m_rewardNum);
        }
        mCardOffer.Get<Button>()!.Click.Add(() =>
        {
            AudioManager.playAudio("click_button");
            ui_weekvipDialog.showDialog(uiParam.Of(new PackPage(ShopEntries.MonthlyCard, Closed: ShowCardRewards, Granted: TakeCardRewards)));
        });
    }

    /// <summary>Gives the further rewards if the monthly card has just been bought. The purchase saves them when this returns. The weekly pass brings none.</summary>
    void TakeCardRewards()
    {
        if (ofCard == null && PlayerData.isBuyMonthlyCard()) ofCard = BattleEnd.GrantCardRewards(result);
    }

    void ShowCardRewards()
    {
        if (!this.Alive() || !mCardOffer.Active || ofCard == null) return;
        mCardOffer.Active = false;
        var shown = rewards.Count;
        foreach (var reward in ofCard) AddReward(reward, isOfCard: true);
        foreach (var (number, amount) in rewards.Skip(shown)) number.Content = "+" + NumberText.Grouped(amount);
        ShowNews();
        FitRewards();
    }
}
