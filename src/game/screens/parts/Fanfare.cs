/*
 * Shows a full-page celebration of one awakening or advance, then hands control back to the
 * caller. A static entry method loads the page through Open, which stores a closure that fills it
 * and the caller's follow-up action. When initView runs, it invokes that closure, and one of the
 * Honour methods switches on its picture, writes the texts and adds a line for each value that has
 * risen. The page turns its rays until the timer or a call of Skip closes it, and then the
 * follow-up action runs.
 */
using System.Globalization;

/// <summary>
/// A celebration when a general or a troop has been awakened or has become a better kind. It shows only what has improved, and ends after some seconds or with
/// a click.
/// </summary>
public sealed class Fanfare : BaseUI
{
    const string Gain = "Prefabs/moments/gain";
    const float Seconds = 5, Turn = 14, GrowSeconds = 0.35f, From = 0.6f;

    [Control("Canvas/Panel/rays")] SceneObject rays = null!;
    [Control("Canvas/Panel/card")] SceneObject card = null!;
    [Control("Canvas/Panel/troop")] SceneObject troop = null!;
    [Control("Canvas/Panel/medal")] SceneObject medal = null!;
    [Control("Canvas/Panel/title")] Text title = null!;
    [Control("Canvas/Panel/subtitle")] Text subtitle = null!;
    [Control("Canvas/Panel/brought/gains")] SceneObject gains = null!;
    [Control("Canvas/Panel/brought/gift")] SceneObject gift = null!;

    /// <summary>
    /// Both must be set before initView runs; a null fill leaves the page as the template has it.
    /// </summary>
    Action? fill, done;

    /// <summary>Celebrates the awakening of a general.</summary>
    public static void OfGeneral(General general, Action done) => Open(screen => screen.HonourGeneral(general), done);

    /// <summary>Celebrates the awakening of a troop, which gives it a trait of its own.</summary>
    public static void OfTroop(SpecialTroop awakened, Action done) => Open(screen => screen.HonourTroop(awakened), done);

    /// <summary>Celebrates that a troop has become the next better kind.</summary>
    public static void OfAdvance(SpecialTroop advanced, PiecesConfig before, Action? done) => Open(screen => screen.HonourAdvance(advanced, before), done);

    /// <summary>Shows the page with an example, for developers and pictures.</summary>
    internal void FillSample(string form)
    {
        // Both troop samples need a troop that some other kind advances to. Without one, they fall
        // through to the first general, and without a general nothing is filled in.
        var troop = SpecialTroopManager.Instance.getAllTroopList().FirstOrDefault(static troop => RankBelow(troop) != null);
        fill = form switch
        {
            "Troop" when troop != null => () => HonourTroop(troop),
            "Advance" when troop != null => () => HonourAdvance(troop, RankBelow(troop)!),
            _ when GeneralManager.Instance.getGeneralLsit() is [var first, ..] => () => HonourGeneral(GeneralManager.Instance.getGeneralById(first)!),
            _ => null,
        };

        static PiecesConfig? RankBelow(SpecialTroop troop) => GameConfigData.mPiecesConfig.Values.FirstOrDefault(row => row.mRankupPieceId == troop.PiecesId);
    }

    /// <summary>
    /// If the page can't be loaded, done runs at once, so the caller's next step is not lost.
    /// </summary>
    static void Open(Action<Fanfare> fill, Action? done)
    {
        if (UIManager.LoadDialg(View_Id.Fanfare) is Fanfare screen) (screen.fill, screen.done) = (() => fill(screen), done);
        else done?.Invoke();
    }

    protected override void initView(uiParam? param)
    {
        fill?.Invoke();
        AudioManager.playAudio("general_levelup");
        // Runs after fill and takes the template's own scale as the goal: a card of scale 1 starts
        // at 0.6 and grows back to 1, slightly overshooting on the way.
        foreach (var honoured in new[] { card, troop })
        {
            var size = honoured.Place.LocalScale;
            honoured.Place.LocalScale = size * From;
            honoured.Tween(GrowSeconds, Ease.BackOut).Scale(size);
        }
        After(Seconds, Skip);
    }

    /// <summary>
    /// Scaling by the frame time keeps the speed the same at any frame rate.
    /// </summary>
    protected override void FrameStep() => rays.Place.LocalTurn += new Vector3(0, 0, Turn * World.Current.Clock.FrameSeconds);

    void HonourGeneral(General general)
    {
        card.Active = true;
        GeneralCard.Show(card, general.m_idx);
        TellAwakening(general.Level, GameConfigData.maxGeneralLevel());
        Give("skill/eagle", Msg.getMsgByKey("key_fanfare_place"));
    }

    void HonourTroop(SpecialTroop awakened)
    {
        // No earlier kind is passed, since an awakening keeps the kind. The highest level is found
        // by testing levels upwards from 0: if 9 is the first to pass, 10 is shown.
        ShowTroop(awakened.Row, null);
        // Troops count their levels from 0, but players see them from 1.
        TellAwakening(awakened.getLevel() + 1, Enumerable.Range(0, GameConfigData.maxTroopLevel()).First(GameConfigData.isTroopLevelMax) + 1);
        Give("menu/star", awakened.GetDesByPromoteSkill());
    }

    void HonourAdvance(SpecialTroop advanced, PiecesConfig before)
    {
        const int thePlayer = -1;
        // The troop must already have advanced, because its present row counts as the new kind.
        // Both kinds are measured at the same level, so the gains come from the kind alone.
        var (now, level) = (advanced.Row, advanced.getLevel());
        ShowTroop(now, before);
        (title.Content, subtitle.Content) = (now.mName, Msg.getMsgByKey("key_fanfare_rank", before.mName));
        Grow("value/attack", "key_attack", SpecialTroop.getAtkOfConfigData(before, level, thePlayer), SpecialTroop.getAtkOfConfigData(now, level, thePlayer));
        Grow("value/defence", "key_defend", SpecialTroop.getDefOnConfig(before, level, thePlayer), SpecialTroop.getDefOnConfig(now, level, thePlayer));
        Grow("value/hit-points", "key_hp", SpecialTroop.getHpOfConfigData(before, thePlayer), SpecialTroop.getHpOfConfigData(now, thePlayer));
        Grow("value/movement", "key_move", before.mMoveDistance, now.mMoveDistance);
        Grow("value/range", "key_AttackRange", before.mAttackDistance, now.mAttackDistance);
        Grow("value/sight", "key_View", before.mShiye, now.mShiye);
        gift.Active = false;
    }

    void ShowTroop(PiecesConfig now, PiecesConfig? before)
    {
        troop.Active = true;
        troop.Get<LargeTroop>("Likeness").Show(now);
        troop.Find("before")!.Active = before != null;
        if (before != null) TroopCell.Pose(troop.Get<FigureGraphic>("before"), before, "troop1", moves: false);
    }

    /// <summary>
    /// Expects the level after the awakening, counted from 1: 5 is shown as a change from 4 to 5.
    /// </summary>
    void TellAwakening(int level, int most)
    {
        medal.Active = true;
        title.Content = Msg.getMsgByKey("key_promote");
        subtitle.Content = $"{Msg.getMsgByKey("key_LV")} {ValueNow.Compare(NumberText.Of(level - 1), NumberText.Of(level))}";
        Grow("value/rank", "key_levelMax", PlayerData.mPromoteLevel, most);
    }

    /// <summary>
    /// Rounds both values up before comparing, so the gain matches whole numbers: 10.2 to 12.5
    /// gives 13 and +2, while 10.2 to 10.9 is 11 both times and adds no line.
    /// </summary>
    void Grow(string sprite, string nameKey, float before, float now)
    {
        var (old, value) = ((int)MathF.Ceiling(before), (int)MathF.Ceiling(now));
        if (value <= old || World.Current.Create(Gain, gains) is not { } line) return;
        line.Get<Image>("Icon").Sprite = sprite;
        line.Get<Text>("name").Content = Msg.getMsgByKey(nameKey);
        line.Get<Text>("value").Content = string.Create(CultureInfo.InvariantCulture, $"{value} <color=#A9CF7C>+{value - old}</color>");
    }

    /// <summary>
    /// An empty text hides the whole gift.
    /// </summary>
    void Give(string sprite, string words)
    {
        gift.Active = words.Length > 0;
        gift.Get<Image>("Icon").Sprite = sprite;
        gift.Get<Text>("Text").Content = words;
    }

    /// <summary>
    /// Reached by the timer as well as by a click, so a call while the page is fading out must not
    /// run done a second time.
    /// </summary>
    public void Skip()
    {
        if (IsFadingOut) return;
        UIManager.DestoryView(this);
        done?.Invoke();
    }
}
