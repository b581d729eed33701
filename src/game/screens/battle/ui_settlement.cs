/// <summary>The end of a battle: who won, the stars, what it brought, and the way back.</summary>
public sealed partial class ui_settlement : BaseUI
{
    const float StarPause = 0.3f, StarSeconds = 0.35f, FirstStar = 0.8f;

    [Control("Canvas/Panel/root")] SceneObject mRoot = null!;
    [Control("Canvas/Panel/root/stars/star{0}")] Image[] mStarsBg = null!;
    [Control("Canvas/Panel/root/btnOK")] Button mConfirmBtn = null!;

    /// <summary>None when a developer looks at the screen alone.</summary>
    BoardLogic? mBoardLogic;
    bool isWin;

    public static ui_settlement? showDialog(bool isWin) => UIManager.LoadDialg(View_Id.ui_settlement, new uiParam().setValue("isWin", isWin)) as ui_settlement;

    protected override void initView(uiParam? param)
    {
        isWin = param?.getValue("isWin", false) ?? false;
        mBoardLogic = World.Current.Find<BoardLogic>();
        Settle();
        mRoot.Get<CustomText>("title/Text").flushTextKey(isWin ? "key_victory" : "key_defeat");
        mRoot.Get<Text>("txt_level").Content = Battles.Chosen.Name;
        ShowRecord();
        StarTasks.Show(mRoot.Find("tasks")!, task => isWin && IsMet(task) ? StarState.Won : StarState.Open);
        mRoot.Find("rewards")!.Active = addMoney > 0 || addMedal > 0;
        mRoot.Get<Text>("rewards/bg_money/Text").Content = "x" + NumberText.Of(addMoney);
        mRoot.Get<Text>("rewards/bg_medal/Text").Content = "x" + NumberText.Of(addMedal);
        mRoot.Find("txt_defeat")!.Active = !isWin;
        mStarsBg[0].Object.Parent!.Active = isWin;
        mConfirmBtn.Click.Add(keyReturn);
        if (isWin) Run(playStarAnime());
        if (mBoardLogic != null) ReportResult(mBoardLogic.mBoardData);
    }

    void ShowRecord()
    {
        var record = mBoardLogic?.mBoardData ?? new();
        mRoot.Get<Text>("record/record0/value").Content = NumberText.Of(record.mCurKillNum);
        mRoot.Get<Text>("record/record1/value").Content = NumberText.Of(record.mAllLost);
        mRoot.Get<Text>("record/record2/value").Content = NumberText.Of(record.RoundCount);
    }

    /// <summary>One star after the other falls into its place.</summary>
    IEnumerator<Wait> playStarAnime()
    {
        yield return Wait.Seconds(FirstStar);
        foreach (var star in mStarsBg.Take(mStarNum))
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
