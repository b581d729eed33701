/// <summary>
/// A page on which the player chooses a general. It has a list, a sheet about the marked general, and a button that takes him. Generals who have not joined the
/// player can be bought here.
/// </summary>
public abstract class GeneralPicker : BaseUI
{
    static readonly string[] changes = [ConstantData.REFRESH_REFRESH_MONEY, ConstantData.BUY_SUCCESS, ConstantData.GAIN_WAR_PASS_GENERAL];

    [Control("Canvas/Panel/Box/generals")] CandidateList generals = null!;
    [Control("Canvas/Panel/Box/sheet")] GeneralSheet sheet = null!;
    [Control("Canvas/Panel/Box/nobody")] Text nobody = null!;
    [Control("Canvas/Panel/Box/btn_deploy")] PriceButton deploy = null!;

    protected CandidateList List => generals;
    protected PriceButton Deploy => deploy;
    protected SkillSlots Skills => sheet.Skills;

    pieces_type? wantedFor;

    /// <summary>The kind of unit that the chosen general will lead.</summary>
    protected pieces_type? WantedFor { set => sheet.WantedFor = wantedFor = value; }

    protected virtual List<int> Candidates => GeneralCandidates.All;

    /// <summary>True for generals whom the player can use. All others can only be bought here.</summary>
    protected virtual bool IsThere(int general) => GeneralManager.Instance.hasGeneral(general);

    /// <summary>Sets what the button does when one of the player's own generals is marked.</summary>
    protected abstract void OfferOwn(int general);

    /// <summary>Sets what the button does when the marked general has not joined the player yet.</summary>
    protected virtual void OfferOther(int general) => GeneralPurchase.Offer(deploy, this, GameConfigData.mGeneralDatas[general]);

    /// <param name="current">The general who is marked at first; -1 for the best one who is free.</param>
    /// <param name="also">Shows something more on each card; null if there is nothing.</param>
    protected void Begin(int current, Predicate<int> isFree, Action<SceneObject, int>? also = null)
    {
        GeneralCandidates.Prepare(generals, _ => updateDeatailPanel(), wantedFor, also);
        generals.Suggestion = shown => BestOf(shown, isFree);
        generals.Offer(Candidates, current);
        updateDeatailPanel();
        foreach (var name in changes) BroadcastCenter.addListener(name, Changed);
    }

    protected override void DestroyStep()
    {
        BroadcastCenter.removeAllListenersByActions(Changed);
        base.DestroyStep();
    }

    /// <summary>The first of the player's own generals in the list who is free, or -1.</summary>
    protected int FirstOf(Predicate<int> isFree) => generals.Shown.FirstOrDefault(id => IsThere(id) && isFree(id), Global.invalid);

    int BestOf(IEnumerable<int> shown, Predicate<int> isFree) =>
        shown.Where(id => IsThere(id) && isFree(id)).DefaultIfEmpty(Global.invalid).MaxBy(id => wantedFor is { } kind ? GeneralManager.Instance.getGeneralById(id)?.getCoeByType(kind) : 0);

    void Changed(string name, DataBundle? data)
    {
        generals.Offer(Candidates, GeneralPurchase.JoinedBy(name, data));
        updateDeatailPanel();
    }

    void updateDeatailPanel()
    {
        var general = generals.Current;
        sheet.Object.Active = deploy.Object.Active = general != Global.invalid;
        nobody.Content = generals.WhyNobody;
        if (!sheet.Object.Active) return;
        sheet.Show(general);
        if (IsThere(general)) OfferOwn(general);
        else OfferOther(general);
    }

    protected void Offer(string textKey, Action press) => deploy.Offer(Msg.getMsgByKey(textKey), RewardType.TYPE_MEDAL, 0, press, isPlain: textKey == "key_remove");

    protected void Refuse(string textKey, string reasonKey) => deploy.Refuse(this, textKey, reasonKey);
}
