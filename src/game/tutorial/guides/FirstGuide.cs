using static GuideManager;

/// <summary>
/// A guide that explains a screen to a new player, once, when he first needs it, with the gift that belongs to it. To add a guide, add an entry here; its steps
/// stand in "guides.tsv".
/// </summary>
/// <param name="Where">The screen on which the guide begins by itself.</param>
/// <param name="Won">How many battles of the first chapter the player must have won.</param>
/// <param name="Start">The first step of the guide.</param>
/// <param name="End">The last step. When it is remembered as seen, the guide does not begin again.</param>
public sealed record FirstGuide(View_Id Where, int Won, int Start, int End)
{
    public static readonly FirstGuide
        Generals = new(View_Id.bigMap, 1, General_Teach_Start, General_Teach_End) { Gifts = FirstArmy.General },
        Troops = new(View_Id.ui_troop, 2, Troop_Teach_Start, Troop_Teach_End) { Gifts = FirstArmy.Infantry, CanWait = true },
        Legions = new(View_Id.bigMap, 2, Legion_Teach_Start, Legion_Teach_End) { Gifts = FirstArmy.Legion },
        March = new(View_Id.ui_MissionDetail, 2, LegionOn_Teach_Start, LegionOn_Teach_End) { Only = static screen => screen is ui_missionDetail { IsNewest: true } },
        Science = new(View_Id.bigMap, 3, Technology_Teach_Start, Technology_Teach_End),
        Tasks = new(View_Id.bigMap, MapSign.Tasks.Since, 205, 205);

    public static readonly FirstGuide[] All = [Generals, Troops, Legions, March, Science, Tasks];

    /// <summary>Receipts for gifts stand in the same list as the steps that were seen, so their numbers begin here.</summary>
    const int Receipts = 10000;

    static int WonNow => PlayerData.getOpenLevel(game_ChapterState.game_ChapterOne);

    /// <summary>The generals and troops that this guide brings. Each player gets them once.</summary>
    public RewardItemData[] Gifts { get; init; } = [];

    /// <summary>True when the gifts are still to come. In older saves a finished guide is the receipt.</summary>
    public bool HasGifts => Gifts.Length > 0 && !IsPassed && !PlayerData.isTeachPointChecked(Receipts + End);

    /// <summary>True when the guide also begins later, whenever its screen is first opened. Otherwise it begins only right after the battle.</summary>
    public bool CanWait { get; init; }

    /// <summary>Tells whether the guide fits what the screen shows now; null if it always does.</summary>
    public Predicate<BaseUI>? Only { get; init; }

    public bool IsPassed => PlayerData.isTeachPointChecked(End);

    /// <summary>True right after the battle that must be won for this guide.</summary>
    public bool IsNew => WonNow == Won;

    public bool IsDueOn(BaseUI screen) => screen.m_uiId == Where && !IsPassed && (CanWait ? WonNow >= Won : IsNew) && Only?.Invoke(screen) != false;

    /// <summary>
    /// Reports to the statistics how far new players get. With <paramref name="isPassed"/> it reports only those who have finished this guide (true) or have
    /// not (false).
    /// </summary>
    public void Tell(string mark, bool? isPassed = null)
    {
        if (IsNew && isPassed != !IsPassed) Global.OnEventTDU(mark, "param,1");
    }

    /// <summary>Notes that the player gets the gifts of this guide now.</summary>
    /// <returns>False when he has had them, or has not won enough battles yet.</returns>
    public bool TakesGifts()
    {
        if (WonNow < Won || !HasGifts) return false;
        PlayerData.addTeachPoint(Receipts + End);
        return true;
    }
}
