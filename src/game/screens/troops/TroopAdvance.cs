/// <summary>Compares a troop with the next better kind, which it can become.</summary>
public sealed class TroopAdvance : BaseUI
{
    [Control("Canvas/Panel/Box/now")] SceneObject now = null!;
    [Control("Canvas/Panel/Box/then")] SceneObject then = null!;
    [Control("Canvas/Panel/Box/values")] SceneObject values = null!;
    [Control("Canvas/Panel/Box/skill")] Text skill = null!;
    [Control("Canvas/Panel/Box/words")] Text words = null!;
    [Control("Canvas/Panel/Box/btn_advance")] PriceButton advance = null!;

    SpecialTroop? troop;
    Action? done;

    /// <param name="done">Called when the troop has become the better kind.</param>
    public static void showDialog(SpecialTroop troop, Action done)
    {
        AudioManager.playAudio("click_button");
        if (UIManager.LoadDialg(View_Id.TroopAdvance) is TroopAdvance dialog) (dialog.troop, dialog.done) = (troop, done);
    }

    protected override void initView(uiParam? param)
    {
        // A developer can open this page without a troop. Then it shows the first one that can become a better kind.
        troop ??= SpecialTroopManager.Instance.getAllTroopList().FirstOrDefault(static troop => troop.Row.mRankupPieceId != -1);
        if (troop == null) return;
        var next = GameConfigData.mPiecesConfig[troop.Row.mRankupPieceId];
        ShowKind(now, troop.Row);
        ShowKind(then, next);
        ValueNow.ShowAll(values, troop.Row, troop.getLevel(), otherRow: next);
        if (next.skillIdxs is [var first, ..] && GameConfigData.mSkillConfig[first] is var known) skill.Content = $"<color=#E2BE74>{known.m_name}:</color> {SkillWords.Of(known, 0)}";
        if (ScienceManager.IsUnlocked(next.mIdx)) words.Content = Msg.getMsgByKey("key_advanceKeeps");
        else TroopCell.TellScience(words, next);
        advance.Offer(Msg.getMsgByKey("key_MoveForward"), TroopOffers.Advance(troop), MoveFOrward, keepsPrice: true);
    }

    static void ShowKind(SceneObject side, PiecesConfig row)
    {
        side.Get<Text>("name").Content = row.mName;
        side.Get<Image>()!.Sprite = TroopCell.PlaceOf(row);
        side.Get<LargeTroop>("Likeness").Show(row);
    }

    void MoveFOrward()
    {
        var row = troop!.Row;
        if (!Selling.Take(this, TroopOffers.Advance(troop))) return;
        UIManager.DestoryView(this);
        Fanfare.OfAdvance(troop, row, done);
    }
}
