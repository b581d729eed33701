/// <summary>
/// The short form, for rewards that the player has collected himself. Silver or gold alone appears only for a moment, and its coins fly to the counter. It is
/// no dialog, so the page below can be used at once.
/// </summary>
public sealed partial class ui_itemGet
{
    const string Template = "Prefabs/uiPrefab/ui_itemGet";
    const float Glance = 0.5f;

    bool isAlone;

    /// <param name="reasons">How many tasks or chests were collected, if one click collected several. Each key is a text with a number, such as "Tasks: {0}".</param>
    public static void Claimed(IReadOnlyList<RewardItemData> given, params (string Key, int Count)[] reasons)
    {
        if (given.Count == 0) return;
        // A single reward needs no explanation.
        string[] words = reasons.Sum(static reason => reason.Count) < 2 ? [] : [.. reasons.Where(static reason => reason.Count > 0).Select(static reason => Msg.getMsgByKey(reason.Key, reason.Count))];
        var isAlone = words.Length < 2 && RewardItemData.Together(given) is [{ m_rewardType: RewardType.TYPE_MONEY or RewardType.TYPE_MEDAL }];
        if ((isAlone ? World.Current.Create(Template)?.Get<ui_itemGet>() : showDialog(given)) is not { } box) return;
        (box.isAlone, box.Words) = (isAlone, WordList.Parts(words));
        if (isAlone) box.ParamSession = uiParam.Of(new Gifts(given));
    }

    void StandAlone()
    {
        WholeScreen.Touch = false;
        Object.Get<Image>("Canvas/Panel").Colour = mNone.Get<Image>()!.Colour = Colour.Clear;
        mNone.Find("title")!.Active = mNone.Find("words")!.Active = mGet.Object.Active = false;
        After(Glance, Collect);
    }
}
