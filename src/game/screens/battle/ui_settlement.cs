/// <summary>The end of a battle: who won, the stars, what it brought, and the way back. It shows what the battle has booked (<see cref="BattleResult"/>), and changes nothing.</summary>
public sealed partial class ui_settlement : BaseUI
{
    const float StarPause = 0.3f, StarSeconds = 0.35f, FirstStar = 0.8f;

    [Control("Canvas/Panel/root")] SceneObject mRoot = null!;
    [Control("Canvas/Panel/root/stars/star{0}")] Image[] mStarsBg = null!;
    [Control("Canvas/Panel/root/btnOK")] Button mConfirmBtn = null!;

    BattleResult result = new();

    public static ui_settlement? showDialog(bool isWin) => UIManager.LoadDialg(View_Id.ui_settlement, new uiParam().setValue("isWin", isWin)) as ui_settlement;

    protected override void initView(uiParam? param)
    {
        // A developer who looks at the screen alone sees one without results.
        var isWin = param?.getValue("isWin", false) ?? false;
        result = World.Current.Find<BoardLogic>()?.Result ?? new() { IsWon = isWin };
        mRoot.Get<CustomText>("title/Text").flushTextKey(isWin ? "key_victory" : "key_defeat");
        mRoot.Get<Text>("txt_level").Content = Battles.Chosen.Name;
        ShowRecord();
        StarTasks.Show(mRoot.Find("tasks")!, task => result.Tasks.Contains((task, true)) ? StarState.Won : StarState.Open);
        mRoot.Find("rewards")!.Active = result.Money > 0 || result.Medal > 0;
        mRoot.Get<Text>("rewards/bg_money/Text").Content = "x" + NumberText.Of(result.Money);
        mRoot.Get<Text>("rewards/bg_medal/Text").Content = "x" + NumberText.Of(result.Medal);
        mRoot.Find("txt_defeat")!.Active = !isWin;
        mStarsBg[0].Object.Parent!.Active = isWin;
        mConfirmBtn.Click.Add(keyReturn);
        if (isWin) Run(playStarAnime());
    }

    void ShowRecord()
    {
        mRoot.Get<Text>("record/record0/value").Content = NumberText.Of(result.Kills);
        mRoot.Get<Text>("record/record1/value").Content = NumberText.Of(result.Losses);
        mRoot.Get<Text>("record/record2/value").Content = NumberText.Of(result.Rounds);
    }

    /// <summary>One star after the other falls into its place.</summary>
    IEnumerator<Wait> playStarAnime()
    {
        yield return Wait.Seconds(FirstStar);
        foreach (var star in mStarsBg.Take(result.Stars))
        {
            AudioManager.playAudio("result_star");
            star.Sprite = "menu/star";
            star.Place.LocalScale = new(2.2f, 2.2f, 1);
            star.Object.Tween(StarSeconds, Ease.BackOut).Scale(1);
            yield return Wait.Seconds(StarPause);
        }
    }

    void keyReturn()
    {
        AudioManager.playAudio("click_button");
        Battles.Leave();
    }
}
