/// <summary>The wheel of fortune. Its twenty fields show the real chances of the day: a more probable digit stands on more fields.</summary>
public sealed partial class ui_daily
{
    const int Fields = 20, Turns = 4;
    const float FieldAngle = 360f / Fields, DigitRadius = 152, SpinSeconds = 3.2f;

    [Control("Canvas/Panel/bg/rightcontent/roulette")] SceneObject mRouletteRoot = null!;
    [Control("Canvas/Panel/bg/rightcontent/roulette/spinBtn")] Button mSpinBtn = null!;
    [Control("Canvas/Panel/bg/rightcontent/roulette/stand/wheel")] SceneObject mWheel = null!;

    /// <summary>The digits on the wheel, in the order of its fields.</summary>
    int[] fields = [];

    /// <summary>The number of drawn digits that are not shown yet, because the wheel of fortune is still turning.</summary>
    int hidden;

    void RefreshWheel()
    {
        if (!FortuneWheel.IsThere || mMask.Active) return;
        LetterWheel(Math.Min(PlayerData.SpinRouletteCount, FortuneWheel.Days - 1));
        showRouletteDay();
        showSpinBtn();
    }

    /// <summary>Writes the digits of this day on the wheel.</summary>
    void LetterWheel(int day)
    {
        fields = FortuneWheel.FieldsOf(day, Fields);
        mWheel.DestroyChildren();
        for (var field = 0; field < Fields; field++)
        {
            var digit = World.Current.New("digit", mWheel);
            digit.AddBox().Size = new(44, 44);
            var text = digit.Add<Text>();
            (text.Role, text.Size, text.Align, text.Touch) = ("sheet-title", 34, TextAlign.Center, false);
            text.Colour = field % 2 == 0 ? ink : light;
            text.Content = NumberText.Of(fields[field]);
            var angle = field * FieldAngle * MathF.PI / 180;
            digit.Place.LocalPosition = new(MathF.Sin(angle) * DigitRadius, MathF.Cos(angle) * DigitRadius, 0);
            digit.Place.LocalTurn = new(0, 0, -field * FieldAngle);
        }
    }

    /// <summary>Shows the number that the player has drawn so far with the wheel of fortune. It grows by one digit a day, beginning with the last digit.</summary>
    public void showRouletteDay()
    {
        var places = mRouletteRoot.Find("slip/places")!;
        var drawn = PlayerData.SpinRouletteCount - hidden;
        for (var day = 0; day < FortuneWheel.Days; day++)
        {
            var place = Row(places, day, "Prefabs/daily/digit");
            place.Name = $"sp_day{day + 1}";
            var (isSilver, fromRight) = (day < FortuneWheel.DaysOfSilver, day < FortuneWheel.DaysOfSilver ? day : day - FortuneWheel.DaysOfSilver);
            var column = (isSilver ? FortuneWheel.DaysOfSilver : FortuneWheel.Days - FortuneWheel.DaysOfSilver) - 1 - fromRight;
            place.Place.LocalPosition = new(-places.Box!.Width / 2 + 62 + column * 62, places.Box.Height / 2 - (isSilver ? 204 : 354), 0);
            place.Find("img_day")!.Active = day >= drawn;
            place.Get<Text>("img_day/Text").Content = Msg.getMsgByKey("key_day", day + 1);
            place.Get<Text>("digit").Content = day < drawn ? NumberText.Of(PlayerData.RouletteNumList[day]) : "";
            place.Find("next")!.Active = day == drawn;
        }
        if (hidden == 0) UpdateRewardNumText();
    }

    public void UpdateRewardNumText()
    {
        mRouletteRoot.Get<Text>("slip/reward/rewardMoney").Content = NumberText.Grouped(FortuneWheel.Silver);
        mRouletteRoot.Get<Text>("slip/reward/rewardMedal").Content = NumberText.Grouped(FortuneWheel.Gold);
    }

    public void showSpinBtn()
    {
        var isTaken = PlayerData.IsGetRouletteReward;
        var calls = mSpinBtn.Enabled = FortuneWheel.CallsPlayer;
        mSpinBtn.Object.Get<Image>()!.Sprite = calls ? "button-primary" : "button-plain";
        mSpinBtn.Object.Get<Text>("Text").Colour = calls ? ink : light;
        mSpinBtn.Object.Get<Text>("Text").Content = Msg.getMsgByKey(WordsOfButton());
    }

    static string WordsOfButton()
    {
        if (PlayerData.IsGetRouletteReward) return "key_RouletteRecieved";
        if (FortuneWheel.IsComplete) return "key_RouletteGet";
        return FortuneWheel.CanSpin ? "key_RouletteSpin" : "key_RouletteTomorrow";
    }

    /// <summary>Turns the wheel, or collects the reward when the number is complete.</summary>
    public void keySpin()
    {
        if (FortuneWheel.IsComplete) keyGetSpinReward();
        else if (FortuneWheel.Spin() is { } digit) Turn(digit);
    }

    /// <summary>Turns the wheel to a digit. It has been saved before, so the player loses nothing if he leaves now.</summary>
    void Turn(int digit)
    {
        Global.OnEventTDU("rou_spin", "param,1");
        BroadcastCenter.BoradCast(ConstantData.REFRESH_ACTIVITY_REDDOT);
        (mMask.Active, hidden, mSpinBtn.Enabled) = (true, 1, false);
        // After midnight the wheel may still show the digits of the day before.
        LetterWheel(PlayerData.SpinRouletteCount - 1);
        showRouletteDay();
        var goals = Enumerable.Range(0, Fields).Where(field => fields[field] == digit).ToArray();
        var goal = World.Current.LookDice.Pick(goals) * FieldAngle;
        var passed = 0;
        mWheel.Tween(SpinSeconds, Ease.CircOut).Number(0, 360 * Turns + goal, angle =>
        {
            mWheel.Place.LocalTurn = new(0, 0, angle);
            if ((int)(angle / FieldAngle) == passed) return;
            passed = (int)(angle / FieldAngle);
            AudioManager.playAudio("spinact_roll");
        }).Then(() =>
        {
            (mMask.Active, hidden) = (false, 0);
            showRouletteDay();
            showSpinBtn();
            AudioManager.playAudio("spinact_getnum");
        });
    }

    public void keyGetSpinReward()
    {
        AudioManager.playAudio("click_button");
        Show(FortuneWheel.Claim());
        BroadcastCenter.BoradCast(ConstantData.REFRESH_ACTIVITY_REDDOT);
        showSpinBtn();
    }
}
